/** Taps on the version row that follow each other closely. */
export interface TapSeries {
  count: number;
  /** Milliseconds since the epoch. */
  lastTapAt: number;
}

export const noTaps: TapSeries = { count: 0, lastTapAt: 0 };

const TAPS_TO_OPEN = 5;
const LONGEST_PAUSE_MS = 1500;

/** The series after one more tap; the last one of a full series opens the debug screen. */
export function tapAgain(series: TapSeries, now: number): { series: TapSeries; opensDebug: boolean } {
  const count = now - series.lastTapAt <= LONGEST_PAUSE_MS ? series.count + 1 : 1;
  const opensDebug = count >= TAPS_TO_OPEN;
  return { series: opensDebug ? noTaps : { count, lastTapAt: now }, opensDebug };
}
