import { getBountyOrderDetail } from '@/core/api/bounty';
import { isRefusal } from '@/core/api/request/errors';
import { LOOK_LIMIT_MS } from '@/core/api/request/writeOnce';
import { inTime } from '@/core/commands/inTime';
import type { BountyOrder } from '@/core/records/bounty';
import type { Id } from '@/core/records/shared';

/**
 * Sends a decision on an order's delivery. If only the answer is lost, the order has left `stage`, and is the answer.
 * Otherwise it may be sent again: the server takes each decision once.
 */
export async function sendDecision(
  orderId: Id,
  stage: BountyOrder['reviewStage'] | undefined,
  send: () => Promise<BountyOrder | undefined>,
): Promise<BountyOrder | undefined> {
  try {
    return await send();
  } catch (error) {
    const order = isRefusal(error)
      ? null
      : await inTime(getBountyOrderDetail(orderId), LOOK_LIMIT_MS).catch(() => null);
    if (!order || order.reviewStage === stage) throw error;
    return order;
  }
}
