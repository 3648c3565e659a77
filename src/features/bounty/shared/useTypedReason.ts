import type { BountyOrder } from '@/core/records/bounty';
import { createKeptText } from '@/core/session/keptState';
import type { Objection } from '../review/reviewRules';

const useKeptReason = createKeptText('reason', { text: '' });

/**
 * What the user has written against a delivery, or against its review. It is kept, as the request may fail after the
 * page closed; the next delivery begins without it, also if only the answer was lost.
 */
export function useTypedReason(order: BountyOrder | null, objection: Objection | null) {
  const subject = order ? [order.id, objection, order.deliveryRecords.length].join(':') : '';
  const [{ text }, change] = useKeptReason(subject);
  return [text, (typed: string) => change({ text: typed })] as const;
}
