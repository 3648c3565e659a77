import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { FlatList, FlatListProps, LayoutChangeEvent, ViewInstance } from 'react-native';
import type { Comment } from '@/core/records/contents';
import type { Id } from '@/core/records/shared';

const HIGHLIGHT_MS = 1500;
const VIEW_POSITION = 0.3;

/** Asks to bring a comment into view and to light it up. `rowId` is the comment under which it lies, or its own id. */
export interface RevealRequest {
  rowId: Id;
  commentId: Id;
}

/**
 * Carries out a request as soon as its comment is drawn. The list knows neither where replies lie nor that rows above
 * have grown by theirs, so the comment itself is measured, and followed for as long as it is lit.
 */
export function useReveal(request: RevealRequest | null, rows: readonly Comment[]) {
  const listRef = useRef<FlatList<Comment>>(null);
  const topRef = useRef<ViewInstance>(null);
  const listHeight = useRef(0);
  const [litView, setLitView] = useState<ViewInstance | null>(null);
  const [ended, setEnded] = useState<RevealRequest | null>(null);
  const [draggedDuring, setDraggedDuring] = useState<RevealRequest | null>(null);
  const pending = request === ended ? null : request;
  const index = rows.findIndex(({ id }) => id === pending?.rowId);

  const scrollToLit = () =>
    litView?.measureInWindow((_x, y, _width, height) =>
      topRef.current?.measureInWindow((_topX, top) => {
        const spaceAbove = VIEW_POSITION * Math.max(0, listHeight.current - height);
        listRef.current?.scrollToOffset({ offset: Math.max(0, y - top - spaceAbove) });
      }),
    );

  const bringIntoView = useEffectEvent(() => {
    if (litView) scrollToLit();
    // The list draws only what is near the screen.
    else if (index >= 0) listRef.current?.scrollToIndex({ index, viewPosition: VIEW_POSITION });
  });
  useEffect(() => {
    if (!pending) return undefined;
    const frame = requestAnimationFrame(() => bringIntoView());
    return () => cancelAnimationFrame(frame);
  }, [pending, litView, index]);

  useEffect(() => {
    if (!pending || !litView) return undefined;
    const timer = setTimeout(() => setEnded(pending), HIGHLIGHT_MS);
    return () => clearTimeout(timer);
  }, [pending, litView]);

  const listProps = {
    onLayout({ nativeEvent }: LayoutChangeEvent) {
      listHeight.current = nativeEvent.layout.height;
    },
    onScrollBeginDrag: () => setDraggedDuring(pending),
    onContentSizeChange() {
      if (draggedDuring !== pending) scrollToLit();
    },
    onScrollToIndexFailed: (failure) =>
      listRef.current?.scrollToOffset({ offset: failure.averageItemLength * failure.index }),
  } satisfies Partial<FlatListProps<Comment>>;

  return { listRef, topRef, listProps, highlightedId: pending?.commentId ?? null, setLitView };
}
