import { useEffect, useRef, useState, type RefObject } from 'react';
import type { FlatList, LayoutChangeEvent } from 'react-native';
import type { Comment } from '@/core/records/contents';

/** Scrolls to the first comment, once, when it is due and the header has its height. Gives the header's `onLayout`. */
export function useScrollPastHeader(list: RefObject<FlatList<Comment> | null>, isDue: boolean) {
  const [headerHeight, setHeaderHeight] = useState(0);
  const hasScrolled = useRef(false);
  useEffect(() => {
    if (!isDue || headerHeight <= 0 || hasScrolled.current) return undefined;
    const frame = requestAnimationFrame(() => {
      hasScrolled.current = true;
      list.current?.scrollToOffset({ offset: headerHeight });
    });
    return () => cancelAnimationFrame(frame);
  }, [isDue, headerHeight, list]);
  return ({ nativeEvent }: LayoutChangeEvent) => setHeaderHeight(nativeEvent.layout.height);
}
