import { HOUR_MS, MINUTE_MS, parseServerTimestampMs } from '@/core/format/time';
import type { BountyOrder } from '@/core/records/bounty';

/** What the reviewing side may do besides accepting: send the work back, or appeal. */
export type Objection = 'revision' | 'appeal';

/** Null when the order waits for somebody else; it can't be accepted then either. */
export function openObjection(
  order: Pick<BountyOrder, 'reviewStage' | 'status' | 'canAppeal'>,
): Objection | null {
  if (order.reviewStage === 'appeal_window' && order.canAppeal) return 'appeal';
  return order.reviewStage === 'awaiting_buyer' && order.status === 'submitted' ? 'revision' : null;
}

/** An order is in the first stage of its review from the start, before there is anything to review. */
export const awaitsFirstDelivery = (order: Pick<BountyOrder, 'reviewStage' | 'status'>): boolean =>
  order.reviewStage === 'awaiting_buyer' && order.status === 'in_progress';

/** When the order completes unless the reviewing side acts. */
export function reviewDeadlineMs(order: BountyOrder): number | null {
  const objection = openObjection(order);
  if (!objection) return null;
  return parseServerTimestampMs(objection === 'appeal' ? order.appealExpiresAt : order.autoConfirmAt);
}

export type Countdown =
  | { kind: 'expired' }
  | { kind: 'daysHours'; days: number; hours: number }
  | { kind: 'hoursMinutes'; hours: number; minutes: number };

export function countdownOf(remainingMs: number): Countdown {
  if (remainingMs <= 0) return { kind: 'expired' };
  const hours = Math.floor(remainingMs / HOUR_MS);
  if (hours >= 24) return { kind: 'daysHours', days: Math.floor(hours / 24), hours: hours % 24 };
  return {
    kind: 'hoursMinutes',
    hours,
    minutes: Math.max(1, Math.floor((remainingMs % HOUR_MS) / MINUTE_MS)),
  };
}
