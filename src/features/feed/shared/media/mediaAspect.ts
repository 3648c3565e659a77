/** Width divided by height. No media in a feed is taller than this. */
const TALLEST_ASPECT = 3 / 4;
const USUAL_ASPECT = 16 / 9;

export const clampFeedMediaAspect = (ratio: number): number =>
  Number.isFinite(ratio) && ratio > 0 ? Math.max(ratio, TALLEST_ASPECT) : USUAL_ASPECT;

/** Reads "16:9". */
export function tryParseFrameRatio(text?: string | null): number | null {
  const [, width = 0, height = 0] = /^(\d+):(\d+)$/.exec(text ?? '')?.map(Number) ?? [];
  return width > 0 && height > 0 ? width / height : null;
}

export function resolveFeedMediaAspect(frameRatio?: string | null, { clamp = true } = {}): number {
  const ratio = tryParseFrameRatio(frameRatio) ?? USUAL_ASPECT;
  return clamp ? clampFeedMediaAspect(ratio) : ratio;
}
