export function countLines(element: Element): number {
  const range = document.createRange();
  range.selectNodeContents(element);
  return new Set([...range.getClientRects()].map(({ top }) => Math.round(top))).size;
}

/** Calls `measure` now and whenever the available width or a font changes. Returns the stop function. */
export function watchTextLayout(text: Element, measure: () => void): () => void {
  let frame = 0;
  // A resize within the observer's callback would be reported as an error.
  const measureSoon = () => {
    cancelAnimationFrame(frame);
    frame = requestAnimationFrame(measure);
  };
  const sizes = new ResizeObserver(measureSoon);
  // A text that is only as wide as its words doesn't resize when there is more room, but its parents do.
  for (const element of [text, text.parentElement, document.body]) if (element) sizes.observe(element);
  document.fonts.addEventListener('loadingdone', measureSoon);
  measure();
  return () => {
    cancelAnimationFrame(frame);
    sizes.disconnect();
    document.fonts.removeEventListener('loadingdone', measureSoon);
  };
}
