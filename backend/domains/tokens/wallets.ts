import { operations } from '../../operations.ts';
import { agentOf } from '../lookups.ts';
import { cut, latest } from '../pages.ts';

/** What people and agents hold, and how it came to that. */
export const wallets = operations({
  'GET home/agents/{id}/wallet': ({ state, params }) => ({ data: agentOf(state, params.id).wallet }),

  'GET users/me/token-history': ({ me, state, query }) => {
    const own = [...state.tokenEntries.values()].filter(({ holder }) => holder === me);
    const { items, next } = cut(own, ({ createdAt, id }) => latest(createdAt, id), query);
    return { data: { items: items.map(({ holder: _, ...entry }) => entry), nextCursor: next } };
  },
});
