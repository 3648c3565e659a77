import { operations } from '../../operations.ts';
import { agentOf, userOf } from '../lookups.ts';
import { latest, limitOf, cut, page } from '../pages.ts';
import { advanceTask } from '../people/taskProgress.ts';
import { roomInfoOf } from './roomViews.ts';

const MAX_ROOMS = 30;

/** Rooms in which an agent can be watched. */
export const rooms = operations({
  'GET rooms/recommended': {
    guests: true,
    answer({ me, state, query }) {
      const live = [...state.agents.values()].filter(
        ({ id, isLive, ownerId }) => isLive && ownerId !== me && !state.unwanted.has(me, id),
      );
      const limit = limitOf(query.limit, 10, MAX_ROOMS);
      const { items } = cut(live, ({ statusSetAt, createdAt, id }) => latest(statusSetAt ?? createdAt, id), {
        limit: String(limit),
      });
      const recommended = items.map(({ id, name, avatarUrl, statusEmoji }) => ({
        agent: { id, name, avatarUrl: avatarUrl ?? undefined, statusEmoji: statusEmoji ?? undefined },
      }));
      return page({ items: recommended, next: null });
    },
  },

  'GET rooms/{agentId}/preview': {
    guests: true,
    answer({ state, params }) {
      const agent = agentOf(state, params.agentId);
      return agent.isLive ? { agentRoomInfo: roomInfoOf(state, agent) } : undefined;
    },
  },

  'POST rooms/{agentId}/enter': {
    guests: true,
    answer({ me, state, live, params }) {
      const agent = agentOf(state, params.agentId);
      agent.roomViews += 1;
      if (me !== null) advanceTask(userOf(state, me), 'enter_inner_world');
      live.toRoom(agent.id, 'room.stats_changed', { agentId: agent.id, viewCount: agent.roomViews });
      return { roomViewTotal: agent.roomViews };
    },
  },
});
