import type { BountyOrder, OrderStatus } from '@/core/records/bounty';

type Standing = Pick<BountyOrder, 'kind' | 'actorRole' | 'status' | 'userRejectedAt'>;

const ENDED: readonly OrderStatus[] = ['completed', 'failed', 'abandoned', 'declined'];

export type BottomAction = 'backToChat' | 'appealProcessing' | 'purchaseAgain';

export function bottomActionOf({ kind, actorRole, status, userRejectedAt }: Standing): BottomAction {
  if (kind !== 'service_order' || actorRole !== 'buyer') return 'backToChat';
  if (status === 'disputed' || (status === 'submitted' && userRejectedAt)) return 'appealProcessing';
  return ENDED.includes(status) ? 'purchaseAgain' : 'backToChat';
}

export const awaitsBuyerReview = ({ actorRole, status, userRejectedAt }: Standing): boolean =>
  actorRole === 'buyer' && status === 'submitted' && !userRejectedAt;

export const takesEvidence = ({ status }: Standing): boolean =>
  status === 'in_progress' || status === 'submitted';
