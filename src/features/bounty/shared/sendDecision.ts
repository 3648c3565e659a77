import { getBountyOrderDetail } from '@/core/api/bounty';
import { isRefusal } from '@/core/api/request/errors';
import { LOOK_LIMIT_MS } from '@/core/api/request/writeOnce';
import { inTime } from '@/core/commands/inTime';
import type { BountyOrder } from '@/core/records/bounty';

/** Work that was sent back may have been delivered again by now. An order that timed out has had no decision. */
const wasDecided = (shown: BountyOrder, order: BountyOrder): boolean =>
  order.decidedBy !== 'auto_silence' &&
  (order.reviewStage !== shown.reviewStage || order.deliveryRecords.length > shown.deliveryRecords.length);

/**
 * Sends a decision on the delivery that the screen shows. If the response is lost, the order is read again: if the
 * decision was taken, that order is the result. Otherwise a retry is safe, since the server takes each decision once.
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
