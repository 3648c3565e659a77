import { useState } from 'react';
import { useLane } from '@/core/commands/commands';
import type { Id } from '@/core/records/shared';

/**
 * The order of a review sheet. The page may move on to the next one while the sheet is open or its decision is under
 * way, and whoever presses "Confirm" a second time must not pay for that one.
 */
export function useReviewedOrder(currentId: Id) {
  const decisions = useLane();
  const [isOpen, setIsOpen] = useState(false);
  const [orderId, setOrderId] = useState(currentId);
  if (orderId !== currentId && !isOpen && decisions.running.size === 0) setOrderId(currentId);
  return { orderId, decisions, isOpen, open: () => setIsOpen(true), close: () => setIsOpen(false) };
}
