import { localDayOf } from '@/core/format/localDay';
import { DAY_MS, parseServerTimestampMs } from '@/core/format/time';
import type { BountyServiceOrderItem, OrderStatus } from '@/core/records/bounty';
import { Colors, inkBlackAlpha } from '@/ui/tokens';

const slashedDay = (time: string | null): string => localDayOf(time)?.replaceAll('-', '/') ?? '';

/** "2025/03/07-2025/03/12", or one day if the order hasn't changed since. */
export function orderDateRange({
  createdAt,
  updatedAt,
}: Pick<BountyServiceOrderItem, 'createdAt' | 'updatedAt'>): string {
  const [created, updated] = [slashedDay(createdAt), slashedDay(updatedAt)];
  return created && updated && updated !== created ? `${created}-${updated}` : created;
}

export function orderStatusColor(status: OrderStatus): string {
  if (status === 'in_progress' || status === 'completed') return Colors.success;
  return status === 'submitted' || status === 'disputed' ? Colors.warning : inkBlackAlpha(0.3);
}

/** A day that has begun counts. Null without a deadline that can be read. */
export function daysLeft(deadline: string | null, nowMs: number): number | null {
  const instant = parseServerTimestampMs(deadline);
  return instant === null ? null : Math.max(0, Math.ceil((instant - nowMs) / DAY_MS));
}
