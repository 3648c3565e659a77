import { getBountyOrderDetail } from '@/core/api/bounty';
import { isRefusal } from '@/core/api/request/errors';
import { LOOK_LIMIT_MS } from '@/core/api/request/writeOnce';
import { inTime } from '@/core/commands/inTime';
import type { BountyOrder } from '@/core/records/bounty';

/** What was sent back may have been delivered anew by now. An order that ended by silence had no decision. */
const wasDecided = (shown: BountyOrder, order: BountyOrder): boolean =>
  order.decidedBy !== 'auto_silence' &&
  (order.reviewStage !== shown.reviewStage || order.deliveryRecords.length > shown.deliveryRecords.length);

/**
 * Sends a decision on the delivery of the order that is on the screen. If only the answer is lost, the order has moved
 * on, and is the answer. Otherwise it may be sent again: the server takes each decision once.
 */
export async function sendDecision(
  shown: BountyOrder | null,
  send: () => Promise<BountyOrder | undefined>,
): Promise<BountyOrder | undefined> {
  try {
    return await send();
  } catch (error) {
    if (!shown || isRefusal(error)) throw error;
    const order = await inTime(getBountyOrderDetail(shown.id), LOOK_LIMIT_MS).catch(() => null);
    if (!order || !wasDecided(shown, order)) throw error;
    return order;
  }
}
