import { rethrowAs } from '@/core/api/request/errors';
import { joinPage } from '@/core/lists/pagedList';
import { listPage } from '@/core/lists/pages';
import { usePagedList } from '@/core/lists/usePagedList';
import type { FeedItem, FeedPage, Poll } from '@/core/records/contents';
import { markRequest } from '@/core/stores/changeLog';
import { renewOverrides } from '@/core/stores/engagementOverridesStore';
import { useRemovalsStore } from '@/core/stores/removalsStore';
import i18n from '@/i18n/i18n';
import { useFeedVisibilityStore } from '../shared/feedback/feedVisibilityStore';

export interface PaginatedFeedOptions {
  /** Names what `fetcher` lists: a new key loads afresh. */
  key: string;
  fetcher: (
    cursor: string | null,
    limit: number,
  ) => Promise<FeedPage & { meta: { totalCount?: number | null } }>;
  limit?: number;
  enabled?: boolean;
  /** A refresh shows the page after the last one in place of the list, and starts over only at the end. */
  refreshKeepsCursor?: boolean;
  /** Leaves out more than what the user has blocked. */
  isListed?: (item: FeedItem) => boolean;
}

export type PaginatedFeed = ReturnType<typeof usePaginatedFeed>;

const withPoll = (item: FeedItem, poll: Poll): FeedItem =>
  item.pollList?.some(({ id }) => id === poll.id)
    ? { ...item, pollList: item.pollList.map((held) => (held.id === poll.id ? poll : held)) }
    : item;

/** A paged list of contents, less those that the user has blocked. */
export function usePaginatedFeed(options: PaginatedFeedOptions) {
  const { key, fetcher, limit = 20, enabled = true, refreshKeepsCursor = false, isListed } = options;
  const { hiddenContentIds, mutedAgentIds } = useFeedVisibilityStore();
  const { userIds: blockedUserIds, privatePostIds, setPrivate } = useRemovalsStore();
  const isBlocked = ({ id, agent, authorType, postAuthor }: FeedItem) =>
    hiddenContentIds[id] === true ||
    privatePostIds.includes(id) ||
    // Also of a person's post.
    (agent && mutedAgentIds[agent.id] === true) ||
    (authorType === 'user' && postAuthor && blockedUserIds.includes(postAuthor.id));

  const list = usePagedList<FeedItem, number | null>({
    key: `${key}:${limit}`,
    gate: enabled ? 'load' : 'empty',
    refreshFrom: refreshKeepsCursor ? 'next' : 'start',
    silentDepth: 'shown',
    async load({ cursor, signal }) {
      const requestedAt = markRequest();
      const { data, meta } = await fetcher(cursor, limit).catch(rethrowAs(i18n.t('world:errors.loadFailed')));
      if (!signal.aborted) {
        renewOverrides(data, requestedAt);
        // A post that was private before the request and is listed is public again, even if the answer to that change
        // was lost.
        for (const { id } of data) if (privatePostIds.includes(id)) setPrivate(id, false);
      }
      return listPage(data, meta, cursor === null ? (meta.totalCount ?? null) : null);
    },
    idOf: (item) => item.id,
    merge: (held, page, mode) => joinPage(held, { ...page, extra: page.extra ?? held.extra }, mode),
    isVisible: (item) => !isBlocked(item) && (isListed?.(item) ?? true),
  });

  // Apart from the list, which is new with every page: a new function would draw all cards anew.
  const { update } = list;
  const updatePollInItems = (poll: Poll) =>
    update((held) => ({ ...held, items: held.items.map((item) => withPoll(item, poll)) }));

  return {
    ...list,
    /** How many there are in all, where the first page tells. */
    totalCount: list.extra,
    updatePollInItems,
  };
}
