/** Cards get their width from an estimate, so that a row is right at its first layout and never moves the list. */
function widthOf(character: string): number {
  if (/\s/.test(character)) return 4;
  if (/[\u2E80-\u9FFF]/.test(character)) return 14;
  if (/[A-Z0-9]/.test(character)) return 8;
  return /[.,:;'"|/\\()[\]{}-]/.test(character) ? 5 : 7;
}

export const estimateTextWidth = (text: string): number =>
  [...text].reduce((width, character) => width + widthOf(character), 0);

export const estimateMultilineTextWidth = (text: string, lines: number): number =>
  Math.ceil(estimateTextWidth(text) / lines);
