import type { NativeScrollEvent, ScrollViewProps } from 'react-native';
import { nearestStop, type Stops } from './scrollStops';

export interface ScrollRestOptions extends Stops {
  axis: 'x' | 'y';
  /** Gets the page or row that the scroller stopped at. It may repeat itself, and may follow a scroll by code. */
  onRest: (index: number) => void;
  /** The scroller has begun to move; `onRest` follows. */
  onMove?: () => void;
}

export type ScrollRestProps = Pick<
  ScrollViewProps,
  'nativeID' | 'onScrollBeginDrag' | 'onScrollEndDrag' | 'onMomentumScrollEnd'
>;

/** Props for a pager (`pagingEnabled`) or a wheel (`snapToInterval`) that tell where it comes to rest. */
export function useScrollRest({ axis, onRest, onMove, ...stops }: ScrollRestOptions): ScrollRestProps {
  const rest = ({ contentOffset }: NativeScrollEvent) => onRest(nearestStop(contentOffset[axis], stops));
  return {
    onScrollBeginDrag: () => onMove?.(),
    onMomentumScrollEnd: ({ nativeEvent }) => rest(nativeEvent),
    // Android reports momentum after every drag. iOS doesn't when the finger lets go right on a stop.
    onScrollEndDrag: ({ nativeEvent }) => {
      const { targetContentOffset: target, contentOffset: offset } = nativeEvent;
      if (target && Math.abs(target[axis] - offset[axis]) < 1) rest(nativeEvent);
    },
  };
}
