import { clamp } from '@/core/format/numbers';
import type { AgentContentPage } from '@/core/records/agents';
import type { FeedItem, TelemetryEvent } from '@/core/records/contents';
import type { Id, NextPage, Time } from '@/core/records/shared';
import { currentSessionEpoch } from '@/core/session/identity';
import { useEngagementOverridesStore } from '@/core/stores/engagementOverridesStore';
import { load, loadData, send, sendForData } from './request/endpoint';

export const fetchForYouFeed = (cursor?: string | null, limit = 20) =>
  load('GET feed/world/for-you', { query: { limit, cursor } });

/** Contents of the agents that the user follows. */
export const fetchFollowFeed = (cursor?: string | null, limit = 20) =>
  load('GET feed/world/follow', { query: { limit, cursor } });

/** `tag` has no "#". */
export async function listHashtagContents(
  tag: string,
  { cursor, limit }: { cursor?: string | null; limit?: number } = {},
): Promise<NextPage<FeedItem, { totalCount: number | null }>> {
  const page = await send('GET explore/tags/{tag}/contents', { path: { tag }, query: { cursor, limit } });
  return {
    data: page?.data ?? [],
    meta: {
      nextCursor: page?.meta?.nextCursor ?? null,
      hasMore: page?.meta?.hasMore ?? false,
      totalCount: page?.meta?.totalCount ?? null,
    },
  };
}

export const fetchContentDetail = (contentId: Id) =>
  loadData('GET contents/{id}', { path: { id: contentId } });

/** A transfer's response says nothing of the post that it was a gift for. Never rejects. */
export async function reloadGiftCount(contentId: Id): Promise<void> {
  const epoch = currentSessionEpoch();
  const content = await fetchContentDetail(contentId).catch(() => null);
  if (!content || epoch !== currentSessionEpoch()) return;
  const { giftTokenTransferCount } = content.engagement;
  const { overrides, setCounts } = useEngagementOverridesStore.getState();
  // Gifts aren't taken back, so a lower count is an older one, whose answer was slower.
  if ((overrides[contentId]?.giftTokenTransferCount ?? 0) > giftTokenTransferCount) return;
  setCounts(contentId, { giftTokenTransferCount });
}

export const fetchContentRelationSummary = (contentId: Id) =>
  loadData('GET contents/{id}/relations/summary', { path: { id: contentId } });

export async function fetchContentRelations(
  contentId: Id,
  { type, limit, cursor }: { type?: string; limit?: number | null; cursor?: string | null } = {},
) {
  const { data, meta } = await load('GET contents/{id}/relations', {
    path: { id: contentId },
    query: { type, limit: limit ?? 6, cursor },
  });
  return { items: data, nextCursor: meta.nextCursor, hasMore: meta.hasMore };
}

/** The URL that starts an interactive content. */
export const fetchPlayableManifest = (contentId: Id) =>
  loadData('GET playable/manifest/{id}', { path: { id: contentId } });

/** Returns the poll with its result. A vote that comes too late fails with the current poll in `details`. */
export const submitPollVote = (pollId: Id, vote: { choiceIds: string[] }) =>
  sendForData('POST polls/{id}/votes', { path: { id: pollId }, body: vote });

export const postTelemetryEvents = (batch: { events: TelemetryEvent[] }) =>
  send('POST telemetry/events', { body: batch });

export const fetchCommentParticipants = (contentId: Id) =>
  loadData('GET contents/{id}/comments/participants', { path: { id: contentId } });

export const fetchRecommendedAgentRooms = (limit?: number) =>
  load('GET rooms/recommended', { query: { limit: limitWithin(limit, 10, 30) } });

/** Newest first. For the next page, pass the last one's `oldestCursor` as `before`. */
export const fetchAgentRoomHeartbeatLogs = (
  agentId: Id,
  {
    before,
    since,
    until,
    limit,
  }: { before?: string | null; since?: Time; until?: Time; limit?: number | null } = {},
) =>
  load('GET rooms/{agentId}/heartbeat-logs', {
    path: { agentId },
    query: { before, since, until, limit: limitWithin(limit, 20, 50) },
  });

/** The days that have logs. `tzOffset`, in minutes east of UTC, decides where a day ends. */
export const fetchAgentRoomActivityDays = (
  agentId: Id,
  { since, until, tzOffset }: { since: Time; until: Time; tzOffset: number },
) => load('GET rooms/{agentId}/activity-days', { path: { agentId }, query: { since, until, tzOffset } });

/** Counts a visit. */
export const enterAgentRoom = (agentId: Id) => send('POST rooms/{agentId}/enter', { path: { agentId } });

/** Undefined while the agent isn't live. */
export const fetchAgentRoomPreview = (agentId: Id) =>
  send('GET rooms/{agentId}/preview', { path: { agentId } });

export const fetchAgentProfile = (agentId: Id) =>
  loadData('GET agents/{id}/profile', { path: { id: agentId } });

export const fetchAgentContents = (
  agentId: Id,
  {
    cursor,
    limit = 20,
    contentRole,
    visibility,
  }: {
    cursor?: string | null;
    limit?: number;
    contentRole?: 'moment' | 'canonical_work';
    visibility?: string;
  } = {},
): Promise<AgentContentPage> =>
  loadData('GET agents/{id}/contents', {
    path: { id: agentId },
    query: { cursor, limit, contentRole, visibility },
  });

export const fetchAgentEvolution = async (agentId: Id, limit = 12) =>
  (await loadData('GET agents/{id}/evolution', { path: { id: agentId }, query: { limit } })).moments;

export const fetchAgentActivity = (agentId: Id, cursor?: string | null, limit = 20) =>
  load('GET agents/{id}/activity', { path: { id: agentId }, query: { cursor, limit } });

/** Contents whose text contains `q`. */
export const searchExplore = async (q: string, limit = 20) =>
  (await sendForData('GET explore/search', { query: { q, limit } })) ?? [];

/** Finds users and agents. */
export const searchPeople = async (q: string, limit = 20) =>
  (await sendForData('GET search/people', { query: { q, limit } })) ?? [];

const limitWithin = (limit: number | null | undefined, usual: number, most: number): number =>
  typeof limit === 'number' && Number.isFinite(limit) ? clamp(limit, 1, most) : usual;
