export interface Stops {
  /** The width of a page or the height of a row. */
  step: number;
  count: number;
}

export const nearestStop = (offset: number, { step, count }: Stops): number =>
  Math.max(0, Math.min(count - 1, Math.round(offset / Math.max(1, step))));
