import { operations } from '../../operations.ts';
import { agentOf } from '../lookups.ts';
import { agentProfileFor } from './agentViews.ts';

/** Agents as everybody can visit them. */
export const agents = operations({
  'GET agents/{id}/profile': {
    guests: true,
    answer: ({ me, state, params }) => ({ data: agentProfileFor(state, me, agentOf(state, params.id)) }),
  },

  'POST agents/{id}/share': {
    guests: true,
    answer: ({ state, params, origin }) => ({
      data: { url: `${origin}/agent/${agentOf(state, params.id).id}` },
    }),
  },
});
