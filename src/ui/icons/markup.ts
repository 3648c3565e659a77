/** Helpers for icons as SVG markup. Icons with few parts look best when small. */
export const svg = (width: number, height: number, body: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" fill="none">${body}</svg>`;

/**
 * Even-odd filling works within one path string: outlines joined in one string cut holes, while
 * separate strings paint over each other in order.
 */
export const fills = (colour: string, ...paths: string[]) =>
  paths.map((d) => `<path fill-rule="evenodd" d="${d}" fill="${colour}"/>`).join('');

/**
 * Two half arcs from the leftmost point: `oval(12, 12, 10, 10)` runs from 2,12 to 22,12 and back.
 */
export const oval = (x: number, y: number, rx: number, ry: number) =>
  `M${x - rx} ${y}a${rx} ${ry} 0 1 0 ${2 * rx} 0a${rx} ${ry} 0 1 0 ${-2 * rx} 0Z`;

export const smile = (x: number, y: number, half: number, colour: string, width: number) =>
  `<path d="M${x - half} ${y}q${half} ${half * 0.9} ${2 * half} 0" stroke="${colour}" stroke-width="${width}" stroke-linecap="round"/>`;
