import type { FlashListRef, ViewToken } from '@shopify/flash-list';
import { useEffect, useRef } from 'react';
import type { MessageInboxItem } from '@/core/records/inbox';
import type { Id } from '@/core/records/shared';
import { useIsInSight } from '@/navigation/useIsInSight';

const SEEN = { itemVisiblePercentThreshold: 50, minimumViewTime: 300 };

/** Props for a list that reports the rows that the user sees: none while it is hidden, covered or in the background. */
export function useSeenRows(
  rows: readonly MessageInboxItem[],
  isShown: boolean,
  onSeen: (ids: Id[]) => void,
) {
  const ref = useRef<FlashListRef<MessageInboxItem>>(null);
  const isInSight = useIsInSight() && isShown;

  // The list reports changed positions only: a new row that takes the place of another would go unnoticed.
  useEffect(() => {
    if (isInSight) ref.current?.recomputeViewableItems();
  }, [isInSight, rows]);

  return {
    ref,
    viewabilityConfig: SEEN,
    onViewableItemsChanged({ viewableItems }: { viewableItems: ViewToken<MessageInboxItem>[] }) {
      if (isInSight) onSeen(viewableItems.map(({ key }) => key));
    },
  };
}
