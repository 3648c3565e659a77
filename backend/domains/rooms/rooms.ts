import { operations } from '../../operations.ts';
import { latest, limitOf, cut, page } from '../pages.ts';

const MAX_ROOMS = 30;

/** Rooms in which an agent can be watched. */
export const rooms = operations({
  'GET rooms/recommended': {
    guests: true,
    answer({ me, state, query }) {
      const live = [...state.agents.values()].filter(({ isLive, ownerId }) => isLive && ownerId !== me);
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
});
