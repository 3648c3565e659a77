import type { NativeScrollEvent, ScrollViewProps } from 'react-native';
import { nearestStop, type Stops } from './scrollStops';

export interface ScrollRestOptions extends Stops {
  axis: 'x' | 'y';
  /** Gets the index of the page or row. May repeat the same index, and also reports scrolling by code. */
  onRest: (index: number) => void;
  /** The scroller has begun to move; `onRest` follows. */
  onMove?: () => void;
}

export type ScrollRestProps = Pick<
  ScrollViewProps,
  'nativeID' | 'onScrollBeginDrag' | 'onScrollEndDrag' | 'onMomentumScrollEnd'
>;

/** Props that report where a pager (`pagingEnabled`) or a wheel (`snapToOffsets`) comes to rest. */
export function useScrollRest({ axis, onRest, onMove, ...stops }: ScrollRestOptions): ScrollRestProps {
  const rest = ({ contentOffset }: NativeScrollEvent) => onRest(nearestStop(contentOffset[axis], stops));
  return {
    onScrollBeginDrag: () => onMove?.(),
    onMomentumScrollEnd: ({ nativeEvent }) => rest(nativeEvent),
    // Android fires `onMomentumScrollEnd` after every drag. iOS doesn't if the drag ends right on a stop.
    onScrollEndDrag: ({ nativeEvent }) => {
      const { targetContentOffset: target, contentOffset: offset } = nativeEvent;
      if (target && Math.abs(target[axis] - offset[axis]) < 1) rest(nativeEvent);
    },
  };
}
