import type { FlashListRef } from '@shopify/flash-list';
import { useRef, type RefObject } from 'react';
import type { NativeScrollEvent, ScrollViewProps } from 'react-native';

/** Within this many points of the end, nobody needs a button to get there. */
const NEAR_END = 120;
/** Offsets are rounded to pixels. */
const SLACK = 1;
/** Scroll views stop at their end. */
const BEYOND_THE_END = { viewOffset: 1_000_000 };

interface ListPlace {
  offset: number;
  /** Of all rows together. */
  height: number;
  /** What is left to scroll. */
  toEnd: number;
  /** The list is to stay at its end while its rows change their size. */
  isHeldAtEnd: boolean;
}

export const OPENING_PLACE: ListPlace = { offset: 0, height: 0, toEnd: 0, isHeldAtEnd: true };

type Scroll = Pick<NativeScrollEvent, 'contentOffset' | 'contentSize' | 'layoutMeasurement'>;

/**
 * Only a reader moves up while the rows keep their size. When rows above get shorter, the list itself does, and on
 * Android too far.
 */
export function placeAfter(
  before: ListPlace,
  { contentOffset, contentSize, layoutMeasurement }: Scroll,
): ListPlace {
  const offset = contentOffset.y;
  const { height } = contentSize;
  const toEnd = height - offset - layoutMeasurement.height;
  const isLeaving = offset < before.offset && height === before.height;
  return { offset, height, toEnd, isHeldAtEnd: toEnd <= SLACK || (before.isHeldAtEnd && !isLeaving) };
}

/**
 * For a list with the newest row at the bottom. Once at its end, it stays there while rows are added or change their
 * size, until the reader leaves.
 */
export function useListEnd<Row>(
  list: RefObject<FlashListRef<Row> | null>,
  onNearEndChange: (isNear: boolean) => void,
  staysAtEnd = true,
) {
  const place = useRef(OPENING_PLACE);

  const onScroll: ScrollViewProps['onScroll'] = ({ nativeEvent }) => {
    place.current = placeAfter(place.current, nativeEvent);
    onNearEndChange(place.current.toEnd < NEAR_END);
  };

  // The list's own `scrollToEnd` comes a frame too late: the last rows would jump down and back.
  const keepAtEnd = () => {
    // Its scroll view is missing while list and rows are drawn in one commit, and the responder is read from it.
    if (!list.current?.getNativeScrollRef()) return;
    if (staysAtEnd && place.current.isHeldAtEnd)
      list.current.getScrollResponder()?.scrollToEnd({ animated: false });
  };

  return {
    onScroll,
    scrollEventThrottle: 16,
    // The list opens at the top of its last row, whose place it first guesses: that would pass for a reader who leaves.
    initialScrollIndexParams: BEYOND_THE_END,
    onCommitLayoutEffect: keepAtEnd,
    // Android scrolls before it lays out what has just been committed, so it needs a second call.
    onContentSizeChange: keepAtEnd,
  };
}
