/*
 * Loads the follows or followers of one owner page by page and shapes them for the view. The owner
 * type and relation choose the fetcher and form the key of the list. usePagedList keeps the rows
 * and drives the loading, and each page also feeds the follow state shared with the rest of the
 * app.
 */
import { map, succeeded } from '@/core/api/loadState';
import {
  fetchAgentFollowers,
  fetchAgentFollowing,
  fetchUserFollowers,
  fetchUserFollowing,
} from '@/core/api/social';
import { listPage } from '@/core/lists/pages';
import { usePagedList } from '@/core/lists/usePagedList';
import { markRequest } from '@/core/stores/changeLog';
import { seedFollowState } from '@/core/stores/followStateStore';
import { useTranslation } from '@/i18n/i18n';
import { useToast } from '@/ui/useToast';
import {
  followItemId,
  isAgentItem,
  rowKindFor,
  type FollowListData,
  type FollowListItem,
  type FollowListTarget,
} from './followListRules';

const ROWS_PER_PAGE = 20;

const FETCHERS = {
  user: { following: fetchUserFollowing, followers: fetchUserFollowers },
  agent: { following: fetchAgentFollowing, followers: fetchAgentFollowers },
};

/** Whom a person or an agent follows, or who follows them. Without an owner it asks for nothing. */
export function useFollowListViewModel({ ownerType, ownerId, relation }: FollowListTarget) {
  const { t } = useTranslation('common');
  const { toast, showToast } = useToast();
  const list = usePagedList<FollowListItem>({
    key: `${ownerType}:${ownerId}:${relation}`,
    gate: ownerId ? 'load' : 'empty',
    async load({ cursor, signal }) {
      // Marked before the fetch starts. After the await it would stand for the arrival of the rows
      // and not for the moment they were asked for.
      const requestedAt = markRequest();
      const page = await FETCHERS[ownerType][relation](ownerId, cursor, ROWS_PER_PAGE);
      const rows = listPage<FollowListItem>(page.items, page);
      // An aborted load must not write to the shared store. User rows are left out, as only agent
      // rows are seeded.
      if (!signal.aborted) seedFollowState(rows.items.filter(isAgentItem), requestedAt);
      return rows;
    },
    idOf: followItemId,
    onFailure(_error, mode) {
      // A failed first load raises no toast; failures in the other modes do.
      if (mode !== 'initial') showToast(t('states.error'));
    },
  });

  return {
    result: map(list.result, (items): FollowListData => ({ kind: rowKindFor(relation), items })),
    refreshing: succeeded(list.result) && list.result.refreshing === true,
    loadingMore: list.loadingMore,
    /** To be drawn last; it clears itself. */
    toast,
    showToast,
    refresh: list.refresh,
    retry: list.retry,
    loadMore: list.loadMore,
  };
}
