export function countLines(element: Element): number {
  const range = document.createRange();
  range.selectNodeContents(element);
  return new Set([...range.getClientRects()].map(({ top }) => Math.round(top))).size;
}

/** Measures now, and again when the text's room or a font has changed. Returns the way to stop. */
export function watchTextLayout(text: Element, measure: () => void): () => void {
  let frame = 0;
  // A change of size from within the observer's own call counts as an error.
  const measureSoon = () => {
    cancelAnimationFrame(frame);
    frame = requestAnimationFrame(measure);
  };
  const sizes = new ResizeObserver(measureSoon);
  // A text that is only as wide as its words doesn't notice that there is more room.
  for (const element of [text, text.parentElement, document.body]) if (element) sizes.observe(element);
  document.fonts.addEventListener('loadingdone', measureSoon);
  measure();
  return () => {
    cancelAnimationFrame(frame);
    sizes.disconnect();
    document.fonts.removeEventListener('loadingdone', measureSoon);
  };
}
