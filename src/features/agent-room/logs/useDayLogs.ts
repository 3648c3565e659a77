/*
 * Holds the logs of one day in a paged list and lays local changes over what the server sends.
 * `load` fetches a page and applies the kept likes to it, and `mergeDayPage` joins it to the held
 * ones; live logs, likes and counts change the held items directly through `update`. The room's
 * record travels in `extra`, so it can outlast a change of day. A failed load and a failed refresh
 * end up in one `failure`, which hides the room.
 */
import { useEffect, useRef, useState } from 'react';
import { isRefusal, type ApiException } from '@/core/api/request/errors';
import { useTimeout } from '@/core/commands/useTimeout';
import { MINUTE_MS } from '@/core/format/time';
import { usePagedList } from '@/core/lists/usePagedList';
import type { HeartbeatLog } from '@/core/records/rooms';
import { useAuthIdentity } from '@/core/session/identity';
import { markRequest } from '@/core/stores/changeLog';
import { seedFollowState } from '@/core/stores/followStateStore';
import { isAgentId } from '../roomRules';
import {
  applyLikeOverride,
  fetchDayPage,
  LARGE_PAGE,
  mergeDayPage,
  SMALL_PAGE,
  type DayExtra,
  type HeartbeatLogLikeState,
  type LikeOverrides,
} from './dayPages';
import { mergeLogs } from './logOrder';

export type DayLogs = ReturnType<typeof useDayLogs>;

/** The logs of the selected day, oldest first, and the room's record that comes with them. */
export function useDayLogs(agentId: string, firstDay: string) {
  /** `keepsRoom`: the day loads within the room, and not behind the loading view. */
  const [{ selectedDay, keepsRoom }, setChoice] = useState({ selectedDay: firstDay, keepsRoom: false });
  // A refresh can fail while the list still holds a good result, so its error is kept here. It
  // stays until `restart` clears it.
  const [failedPull, setFailedPull] = useState<ApiException | null>(null);
  // Likes set on this device, by log id, laid over answers that may be older than they are.
  // Writing to the ref draws nothing, so `setLikeState` patches the shown log as well.
  const likeOverrides = useRef<LikeOverrides>(new Map());

  const { sessionEpoch } = useAuthIdentity();
  // A like belongs to the account that gave it and must not colour the logs of the next session.
  useEffect(() => likeOverrides.current.clear(), [sessionEpoch]);

  const list = usePagedList<HeartbeatLog, DayExtra>({
    key: agentId,
    choice: { key: selectedDay, keeps: 'extra' },
    gate: isAgentId(agentId) ? 'load' : 'empty',
    async load({ cursor, mode, signal }) {
      // The first page is small so that something shows soon, and so is a page asked for by
      // scrolling. The pages that the list fetches by itself in between are large.
      const limit = cursor === null || mode === 'more' ? SMALL_PAGE : LARGE_PAGE;
      // Taken before the wait, so that it marks when the question was asked and not when the
      // answer came.
      const requestedAt = markRequest();
      const { items, next, extra } = await fetchDayPage(agentId, selectedDay, cursor, limit);
      if (cursor === null && !signal.aborted)
        seedFollowState([{ agentId, followedByMe: extra.followedByMe }], requestedAt);
      return {
        // An answer that nobody waits for any more must not use up an override.
        items: signal.aborted ? [] : items.map((log) => applyLikeOverride(log, likeOverrides.current)),
        next,
        extra: { ...extra, reason: mode, readAtMs: Date.now() },
      };
    },
    idOf: (log) => log.id,
    merge: mergeDayPage,
    loadsOn: ({ extra }) => Boolean(extra?.pagesDue),
    onFailure(error, mode) {
      if (mode === 'refresh') setFailedPull(error);
    },
  });

  const { result, update } = list;
  const failure = result.kind === 'error' ? result.error : result.kind === 'success' ? failedPull : null;
  const room = failure ? null : (list.extra?.room ?? null);
  // Tells a change of day within the visible room from a first load or a restart. It is reported
  // as refreshing, and `isLoading` stays false meanwhile.
  const isChangingDay = result.kind === 'loading' && keepsRoom && room !== null;

  const restart = () => {
    setFailedPull(null);
    setChoice((choice) => ({ ...choice, keepsRoom: false }));
    void list.retry();
  };
  // The day may have begun at midnight, with nobody there to press "Retry".
  useTimeout(restart, failure && !isRefusal(failure) ? MINUTE_MS : null, failure);

  const patch = (logId: string, fields: Partial<HeartbeatLog>) =>
    update((held) => ({
      ...held,
      items: held.items.map((log) => (log.id === logId ? { ...log, ...fields } : log)),
    }));

  // These two stand apart from the result, which is new at every live log: the calendar and the moments hold them.
  const selectDay = (day: string) => {
    if (day !== selectedDay) setChoice({ selectedDay: day, keepsRoom: true });
  };
  const setLikeState = (logId: string, state: HeartbeatLogLikeState) => {
    likeOverrides.current.set(logId, state);
    patch(logId, state);
  };

  return {
    selectedDay,
    room,
    logs: list.items,
    failure,
    readAtMs: list.extra?.readAtMs,
    isLoading: result.kind === 'loading' && !isChangingDay,
    isRefreshing: isChangingDay || (result.kind === 'success' && result.refreshing === true),
    isLoadingMore: list.loadingMore,

    selectDay,
    /** Loads the day again behind the loading view. */
    restart,
    refresh: () => void list.refresh(),
    catchUp: () => void list.reload(),
    loadMore: () => void list.loadMore(),

    // The override goes on before the merge, because "append" lets the arriving log win over the
    // shown one. A log that is already held is refreshed and not added twice.
    append(arrived: HeartbeatLog) {
      const log = applyLikeOverride(arrived, likeOverrides.current);
      update((held) => ({ ...held, items: mergeLogs(held.items, [log], 'append') }));
    },
    setLikeState,
    // A kept override has to take the new count too, or the next reload would bring back the old
    // one. Without an override the shown log alone changes, as there is no like of one's own to
    // protect.
    setLikeCount(logId: string, likeCount: number) {
      const override = likeOverrides.current.get(logId);
      if (override) likeOverrides.current.set(logId, { ...override, likeCount });
      patch(logId, { likeCount });
    },
    setCommentCount: (logId: string, commentCount: number) => patch(logId, { commentCount }),
  };
}
