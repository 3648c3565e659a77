import { fetchAgentRoomHeartbeatLogs } from '@/core/api/content';
import { needed } from '@/core/api/request/endpoint';
import { isoInWindow, localWindowIso } from '@/core/format/localDay';
import { parseServerTimestampMs } from '@/core/format/time';
import { listPage, type ListPage } from '@/core/lists/pages';
import type { Held, LoadMode } from '@/core/lists/usePagedList';
import type { AgentRoomInfo, HeartbeatLog } from '@/core/records/rooms';
import { mergeLogs, sortLogsAscending } from './logOrder';

/** For the newest logs, which are to show soon, and for those that the reader scrolls up to. */
export const SMALL_PAGE = 20;
export const LARGE_PAGE = 50;
/** So many older pages follow the first by themselves. */
const EAGER_PAGES = 40;

/** One page of a local day's logs, newest first. A log from before the day ends it. */
export async function fetchDayPage(agentId: string, day: string, before: string | null, limit: number) {
  const window = localWindowIso(day, 1);
  const page = await fetchAgentRoomHeartbeatLogs(agentId, { ...window, before, limit });
  const logs = needed(page.logs);
  const since = Date.parse(window.since);
  const isPastTheDay = logs.some(({ createdAt }) => (parseServerTimestampMs(createdAt) ?? since) < since);
  return listPage(
    logs.filter(({ createdAt }) => isoInWindow(createdAt, window)),
    { oldestCursor: page.oldestCursor, hasMore: Boolean(page.hasMore) && !isPastTheDay },
    { room: page.agentRoomInfo ?? null, followedByMe: page.followedByMe === true },
  );
}

export interface DayExtra {
  room: AgentRoomInfo | null;
  followedByMe: boolean;
  /** Why the load that brought the page began. */
  reason: LoadMode;
  /** When the list last began afresh. */
  readAtMs: number;
  /** How many more pages are to follow at once. Only what is held has it. */
  pagesDue?: number;
}
type Day = Held<HeartbeatLog, DayExtra>;

export function mergeDayPage(held: Day, page: ListPage<HeartbeatLog, DayExtra>, mode: LoadMode): Day {
  const { extra, next } = page;
  if (mode === 'initial' || mode === 'refresh' || !held.extra) {
    return { items: sortLogsAscending(page.items), next, extra: { ...extra, pagesDue: EAGER_PAGES } };
  }
  // Catching up refreshes logs but takes none away, so the reader keeps her place.
  const items = mergeLogs(held.items, page.items, extra.reason === 'silent' ? 'append' : 'prepend');
  if (mode === 'silent') {
    return {
      items,
      next,
      extra: { ...held.extra, room: extra.room ?? held.extra.room, pagesDue: EAGER_PAGES },
    };
  }
  // After catching up the cursor may lie among logs that are known: a reader at the top waits for new ones.
  const isAllKnown = page.items.length > 0 && items.length === held.items.length;
  const pagesDue = extra.reason === 'more' ? Number(isAllKnown) : (held.extra.pagesDue ?? 1) - 1;
  return { items, next, extra: { ...held.extra, pagesDue } };
}

export interface HeartbeatLogLikeState {
  likeCount: number;
  likedByMe: boolean;
}

/** The viewer's own likes, by log. They lie over what arrives until the server has caught up with them. */
export type LikeOverrides = Map<string, HeartbeatLogLikeState>;

/** Forgets an override that the log agrees with. */
export function applyLikeOverride(log: HeartbeatLog, overrides: LikeOverrides): HeartbeatLog {
  const override = overrides.get(log.id);
  if (override && override.likedByMe !== log.likedByMe) return { ...log, ...override };
  overrides.delete(log.id);
  return log;
}
