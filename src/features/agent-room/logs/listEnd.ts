import type { NativeScrollEvent } from 'react-native';

/** Within this many points of the end, nobody needs a button to get there. */
export const NEAR_END = 120;
/** Offsets are rounded to pixels. */
const SLACK = 1;

export interface ListPlace {
  offset: number;
  /** What is left to scroll. */
  toEnd: number;
  /** The list is to stay at its end while its rows change their size. */
  isHeldAtEnd: boolean;
}

export const OPENING_PLACE: ListPlace = { offset: 0, toEnd: 0, isHeldAtEnd: true };

type Scroll = Pick<NativeScrollEvent, 'contentOffset' | 'contentSize' | 'layoutMeasurement'>;

/** Rows that grow take the end away too, but only a reader moves up and away from it at once. */
export function placeAfter(
  before: ListPlace,
  { contentOffset, contentSize, layoutMeasurement }: Scroll,
): ListPlace {
  const offset = contentOffset.y;
  const toEnd = contentSize.height - offset - layoutMeasurement.height;
  const isLeaving = offset < before.offset && toEnd > before.toEnd;
  return { offset, toEnd, isHeldAtEnd: toEnd <= SLACK || (before.isHeldAtEnd && !isLeaving) };
}
