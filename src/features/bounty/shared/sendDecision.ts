import {
  appealBountyOrder,
  confirmBountyOrder,
  getBountyOrderDetail,
  rejectBountyOrder,
} from '@/core/api/bounty';
import type { BountyOrder } from '@/core/records/bounty';
import { sendOrFind } from '../review/sendOrFind';

export type Decision = 'confirming' | 'rejecting' | 'appealing';

const REQUESTS: Record<Decision, (shown: BountyOrder, reason: string) => Promise<BountyOrder | undefined>> = {
  confirming: confirmShown,
  rejecting: ({ id }, reason) => rejectBountyOrder(id, reason),
  appealing: ({ id }, reason) => appealBountyOrder(id, reason),
};

/** The server pays for the latest delivery, which the buyer may not have seen yet, so the order is read first. */
async function confirmShown(shown: BountyOrder): Promise<BountyOrder | undefined> {
  const order = await getBountyOrderDetail(shown.id);
  // The buyer has confirmed it before, perhaps on another device.
  if (wasTaken('confirming', shown, order)) return order;
  if (order.deliveryRecords.length !== shown.deliveryRecords.length)
    throw new Error('The screen shows an earlier delivery');
  return confirmBountyOrder(shown.id);
}

/** Whether the order has moved on by this decision, and not by another one or by silence. */
function wasTaken(decision: Decision, shown: BountyOrder, order: BountyOrder): boolean {
  if (decision === 'confirming') return order.decidedBy === 'buyer';
  // Work that was sent back may have been delivered again by now.
  if (order.deliveryRecords.length > shown.deliveryRecords.length) return true;
  const wasAccepted = order.decidedBy === 'buyer' || order.decidedBy === 'auto_silence';
  return order.reviewStage !== shown.reviewStage && !wasAccepted;
}

/**
 * Sends a decision on the delivery that the screen shows. If the request fails although the decision was taken, the
 * order as it is now is the result.
 */
export const sendDecision = (shown: BountyOrder, decision: Decision, reason: string) =>
  sendOrFind({
    subject: [decision, shown.id, shown.reviewStage, shown.deliveryRecords.length],
    words: reason,
    send: () => REQUESTS[decision](shown, reason),
    async find() {
      const order = await getBountyOrderDetail(shown.id);
      return wasTaken(decision, shown, order) ? order : undefined;
    },
  });
