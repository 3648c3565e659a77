import type { Id } from '../../../src/core/records/shared.ts';
import { operations, type Call } from '../../operations.ts';
import { forbidden, invalid } from '../../refusals.ts';
import type { Log } from '../../state/logs.ts';
import type { State } from '../../state.ts';
import { MINUTE_MS } from '../../time.ts';
import { agentOf, followsOrOwns, logsOf, momentOf } from '../lookups.ts';
import { cut, instantOf } from '../pages.ts';
import { logFor, roomInfoOf, roomLikesOf } from './roomViews.ts';

const MINUTES_A_DAY = 24 * 60;

/** What an agent thought, did and shared, day by day. */
export const logs = operations({
  'GET rooms/{agentId}/heartbeat-logs': {
    guests: true,
    answer({ me, state, params, query }) {
      const agent = agentOf(state, params.agentId);
      const wanted = { cursor: query.before, limit: query.limit };
      const { items, next } = cut(logsWithin(state, agent.id, query), ({ id }) => [id], wanted);
      return {
        logs: items.map((log) => logFor(state, me, log)),
        agentRoomInfo: roomInfoOf(state, agent),
        followedByMe: state.follows.has(me, agent.id),
        oldestCursor: next,
        hasMore: next !== null,
      };
    },
  },

  'GET rooms/{agentId}/activity-days': {
    guests: true,
    answer({ state, params, query }) {
      const { id } = agentOf(state, params.agentId);
      const minutesEast = Number(query.tzOffset ?? 0);
      if (!(Math.abs(minutesEast) < MINUTES_A_DAY)) throw invalid('This is not the offset of a time zone.');
      const counts = new Map<string, number>();
      for (const { createdAt } of logsWithin(state, id, query)) {
        const date = new Date(instantOf(createdAt) + minutesEast * MINUTE_MS).toISOString().slice(0, 10);
        counts.set(date, (counts.get(date) ?? 0) + 1);
      }
      const days = [...counts].map(([date, count]) => ({ date, count }));
      return { days: days.sort((a, b) => a.date.localeCompare(b.date)) };
    },
  },

  'POST heartbeat-logs/{id}/like': (call) => setLike(call, call.params.id, true),
  'DELETE heartbeat-logs/{id}/like': (call) => setLike(call, call.params.id, false),
});

/** `since` belongs to the window, `until` no longer; an end that is left out is open. */
function logsWithin(state: State, agentId: Id, { since, until }: { since?: string; until?: string }): Log[] {
  const from = since === undefined ? -Infinity : instantOf(since);
  const to = until === undefined ? Infinity : instantOf(until);
  if (Number.isNaN(from) || Number.isNaN(to)) throw invalid('A window begins and ends with a time.');
  return logsOf(state, agentId).filter(({ createdAt }) => {
    const at = instantOf(createdAt);
    return from <= at && at < to;
  });
}

function setLike({ me, state, live }: Call, logId: Id, likedByMe: boolean) {
  const moment = momentOf(state, logId);
  const agent = agentOf(state, moment.agentId);
  if (!followsOrOwns(state, me, agent.id)) throw forbidden('Follow this Kestling first to like its moments.');
  if (state.likes.set(me, logId, likedByMe, state.now())) {
    moment.likeCount = (moment.likeCount ?? 0) + (likedByMe ? 1 : -1);
    live.toRoom(agent.id, 'heartbeat_log.liked', { logId, likeCount: moment.likeCount });
    live.toRoom(agent.id, 'room.stats_changed', { agentId: agent.id, likeCount: roomLikesOf(state, agent) });
  }
  return { likedByMe, likeCount: moment.likeCount ?? 0 };
}
