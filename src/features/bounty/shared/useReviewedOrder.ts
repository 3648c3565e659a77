import { useState } from 'react';
import type { Id } from '@/core/records/shared';

/**
 * The order of a review sheet, held from opening to closing. The page may move on to the next order meanwhile, and that
 * one must not appear under a finger that is about to accept the first.
 */
export function useReviewedOrder(currentId: Id) {
  const [openId, setOpenId] = useState<Id | null>(null);
  const orderId = openId ?? currentId;
  return {
    orderId,
    isOpen: openId !== null,
    open: () => setOpenId(currentId),
    /** An acceptance may end after its sheet was closed, and leaves another order's sheet open. */
    close: () => setOpenId((held) => (held === orderId ? null : held)),
  };
}
