import { isRecord } from '@/core/format/untyped';
import type { BountyOrder } from '@/core/records/bounty';
import type { BountyEvidenceRequestData, ChatMessage } from '@/core/records/chat';
import type { Id } from '@/core/records/shared';
import { Colors, inkBlackAlpha } from '@/ui/tokens';

export const isBountyEvidenceRequestData = (value: unknown): value is BountyEvidenceRequestData =>
  isRecord(value) &&
  typeof value.claimId === 'string' &&
  /^\d+$/.test(value.claimId) &&
  typeof value.uploadedCount === 'number' &&
  typeof value.requiredCount === 'number';

/** Null for any message but a valid delivery card. */
export function deliveredOrderIdOf({ messageType, data }: ChatMessage): Id | null {
  const orderId = messageType === 'service_delivery_card' && isRecord(data) ? data.orderId : null;
  return typeof orderId === 'string' && orderId !== '' ? orderId : null;
}

const NEUTRAL = inkBlackAlpha(0.3);
const DOT_COLORS = {
  underReview: Colors.warning,
  appealWindow: Colors.warning,
  submitted: Colors.success,
  completed: Colors.success,
  declined: NEUTRAL,
  disputed: Colors.warning,
  failed: Colors.error,
  rework: Colors.warning,
  reworkFinalRound: Colors.warning,
  fallback: NEUTRAL,
} as const;

export type OrderProgress = Pick<BountyOrder, 'status' | 'reviewStage' | 'revisionsRemaining'>;

function faceKeyOf({ status, reviewStage, revisionsRemaining }: OrderProgress): keyof typeof DOT_COLORS {
  if (reviewStage === 'llm_review') return 'underReview';
  if (reviewStage === 'appeal_window') return 'appealWindow';
  switch (status) {
    case 'submitted':
    case 'completed':
    case 'declined':
    case 'disputed':
    case 'failed':
      return status;
    case 'in_progress':
      return (revisionsRemaining ?? 1) > 0 ? 'rework' : 'reworkFinalRound';
    default:
      return 'fallback';
  }
}

/** What a delivery card says of its order; there is none until it has loaded. */
export function faceForStatus(order: OrderProgress | null) {
  const faceKey = order ? faceKeyOf(order) : 'fallback';
  return { faceKey, dotColor: DOT_COLORS[faceKey] };
}

export const awaitsBuyer = (order: OrderProgress | null): boolean =>
  order?.status === 'submitted' &&
  (order.reviewStage === 'awaiting_buyer' || order.reviewStage === 'revision');

/** An order that was accepted, for as long as the server has not sent it anew. */
export const asPaid = (order: BountyOrder | null): BountyOrder | null =>
  order && { ...order, status: 'completed', reviewStage: 'final' };
