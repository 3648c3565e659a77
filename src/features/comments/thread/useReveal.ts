import { useEffect, useRef, useState } from 'react';
import type { FlatList, FlatListProps } from 'react-native';
import type { Comment } from '@/core/records/contents';
import type { Id } from '@/core/records/shared';

const HIGHLIGHT_MS = 1500;
const VIEW_POSITION = 0.3;
/** Time for a list to draw the rows around a place that it has jumped to. */
const DRAWING_MS = 100;

/** Asks to bring a row into view and to light up a comment: that row's own, or a reply under it. */
export interface RevealRequest {
  rowId: Id;
  commentId: Id;
  /** The user has just written it. An answer to a reply has no row, and appears where the user is looking. */
  isPosted?: boolean;
}

interface Shown {
  rows: readonly Comment[];
  pinnedComment: Comment | null;
}

/** Carries out a request as soon as its row is there; `shown` is null while the thread loads. */
export function useReveal(request: RevealRequest | null, shown: Shown | null) {
  const listRef = useRef<FlatList<Comment>>(null);
  const headTop = useRef(0);
  const scrolledFor = useRef<RevealRequest | null>(null);
  const secondTry = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [ended, setEnded] = useState<RevealRequest | null>(null);

  const index = shown?.rows.findIndex(({ id }) => id === request?.rowId) ?? -1;
  const isPinned = request !== null && shown?.pinnedComment?.id === request.rowId;
  const isDue = shown !== null && request !== ended && (index >= 0 || isPinned || request?.isPosted);
  const due = isDue ? request : null;

  useEffect(() => {
    if (!due || scrolledFor.current === due) return undefined;
    const frame = requestAnimationFrame(() => {
      scrolledFor.current = due;
      if (isPinned) listRef.current?.scrollToOffset({ offset: headTop.current });
      else if (index >= 0) listRef.current?.scrollToIndex({ index, viewPosition: VIEW_POSITION });
    });
    return () => cancelAnimationFrame(frame);
  }, [due, index, isPinned]);

  useEffect(() => {
    if (!due) return undefined;
    const timer = setTimeout(() => setEnded(due), HIGHLIGHT_MS);
    return () => {
      clearTimeout(timer);
      clearTimeout(secondTry.current);
    };
  }, [due]);

  // The row hasn't been measured yet: go to where it should be, and ask again.
  const onScrollToIndexFailed: FlatListProps<Comment>['onScrollToIndexFailed'] = (failure) => {
    listRef.current?.scrollToOffset({ offset: failure.averageItemLength * failure.index, animated: false });
    secondTry.current = setTimeout(
      () => listRef.current?.scrollToIndex({ index: failure.index, viewPosition: VIEW_POSITION }),
      DRAWING_MS,
    );
  };

  return {
    listRef,
    highlightedId: due?.commentId ?? null,
    onScrollToIndexFailed,
    /** Where the thread begins, below what its host puts first. */
    setHeadTop(top: number) {
      headTop.current = top;
    },
  };
}
