import type { InboxUnreadSummary } from '@/core/records/inbox';
import { messageOf } from '@/core/session/authDiagnostics';
import { useInboxUnreadSummaryStore } from '@/core/stores/inboxUnreadSummaryStore';
import { onForeground } from '@/platform/app/onForeground';
import { badge } from '@/platform/notifications/badge';
import { logPush } from './pushReports';

const badgeCountOf = ({
  total,
  unreadHomeMessageCount,
}: Pick<InboxUnreadSummary, 'total' | 'unreadHomeMessageCount'>): number =>
  Math.max(0, Math.trunc((total || 0) + (unreadHomeMessageCount || 0)));

/** The last write. Its count is what the icon shows or is about to show; null once that write has failed. */
let latest: { count: number | null; ended: Promise<void> } = { count: null, ended: Promise.resolve() };

/** Writes run in order, so that a slow one never lands on top of a later one. Of those that wait, the last is enough. */
function writeBadge(count: number, reason: string): Promise<void> {
  const write: typeof latest = {
    count,
    ended: latest.ended.then(async () => {
      if (write === latest && !(await setAppBadgeCount(count, reason))) write.count = null;
    }),
  };
  latest = write;
  return write.ended;
}

/** Never skipped: a push in the background may have set a count that the app knows nothing of. */
export const clearNativeAppBadgeCount = (reason: string): Promise<void> => writeBadge(0, reason);

/** Keeps the count on the app's icon equal to the unread summary, until the returned function is called. */
export function startBadgeSync(): () => void {
  const show = (summary: InboxUnreadSummary | null) => {
    const count = summary && badgeCountOf(summary);
    if (count !== null && count !== latest.count) void writeBadge(count, 'inbox unread summary changed');
  };
  show(useInboxUnreadSummaryStore.getState().summary);
  const unsubscribe = useInboxUnreadSummaryStore.subscribe(({ summary }, former) => {
    if (summary !== former.summary) show(summary);
  });
  const stopWatching = onForeground(() => void noticeOtherCount());
  return () => {
    unsubscribe();
    stopWatching();
  };
}

/**
 * While the app was away, a push may have set the count of an iPhone's icon. The next summary corrects it. Android only
 * tells what the app has written itself, and isn't written to again: a 0 there also clears all notifications.
 */
async function noticeOtherCount(): Promise<void> {
  const written = latest;
  await written.ended;
  // After a count that a launcher has refused, the next one must be written: if it is 0, that empties the list of
  // notifications.
  if (written.count !== null) written.count = await badge.read().catch(() => written.count);
}

/** Tells whether the icon shows the count now. A launcher that can't tell its count is believed. */
async function setAppBadgeCount(count: number, reason: string): Promise<boolean> {
  const read = () => badge.read().catch(() => null);
  const previous = await read();
  try {
    const wasSet = await badge.set(count);
    const current = await read();
    const isInSync = wasSet && (current === null || current === count);
    logPush('app badge synced', { reason, count, wasSet, isInSync, previous, current });
    return isInSync;
  } catch (error) {
    logPush('app badge sync failed', { reason, count, previous, error: messageOf(error) });
    return false;
  }
}
