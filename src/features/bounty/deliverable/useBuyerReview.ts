import { useState } from 'react';
import { getData } from '@/core/api/loadState';
import { useLane } from '@/core/commands/commands';
import type { OrderDetail } from '../order/useBountyOrderDetailViewModel';
import { useReviewCommands } from '../review/useReviewCommands';
import { useReviewQuestion } from '../shared/useReviewQuestion';
import { useTypedReason } from '../shared/useTypedReason';

/** The buyer's two decisions, each asked about first. The order that is read afterwards says what came of them. */
export function useBuyerReview(detail: OrderDetail) {
  const ask = useReviewQuestion();
  const [isEditorOpen, setIsEditorOpen] = useState(false);
  const order = getData(detail.result);
  const [reason, setReason] = useTypedReason(order, 'revision');
  const { action, hasFailed, confirm, reject } = useReviewCommands(detail, useLane(), () => {
    setIsEditorOpen(false);
    setReason('');
    return detail.retry();
  });
  const hasReason = reason.trim() !== '';
  return {
    action,
    hasFailed,
    isEditorOpen,
    setIsEditorOpen,
    reason,
    setReason,
    hasReason,
    /** The order has completed itself before the reason was sent. */
    isTooLate: order?.decidedBy === 'auto_silence' && isEditorOpen && hasReason,
    askToConfirm: () => ask('confirming', () => void confirm()),
    askToReject: () => ask('rejecting', () => void reject(reason.trim())),
  };
}

export type BuyerReview = ReturnType<typeof useBuyerReview>;
