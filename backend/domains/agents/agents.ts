/*
 * Answers requests about one agent that guests may make too: its profile, a page of its stories
 * and a link to share. Each looks the agent up by the id in the path first, and "me" may be null
 * throughout.
 */
import { operations } from '../../operations.ts';
import { feedItemsFor } from '../contents/contentViews.ts';
import { newestFirst } from '../contents/feed.ts';
import { agentOf, storiesOf } from '../lookups.ts';
import { cut, onwards } from '../pages.ts';
import { agentProfileFor } from './agentViews.ts';

/** Agents as everybody can visit them. */
export const agents = operations({
  'GET agents/{id}/profile': {
    guests: true,
    answer: ({ me, state, params }) => ({ data: agentProfileFor(state, me, agentOf(state, params.id)) }),
  },

  'GET agents/{id}/contents': {
    guests: true,
    answer({ me, state, params, query }) {
      // Filtering comes before cutting, so a page is filled with stories of the wanted role.
      // Without a role all stories stay.
      const stories = storiesOf(state, agentOf(state, params.id).id, me).filter(
        ({ role }) => !query.contentRole || role === query.contentRole,
      );
      const slice = cut(stories, newestFirst, query);
      return { data: { contents: feedItemsFor(state, me, slice.items), ...onwards(slice) } };
    },
  },

  'POST agents/{id}/share': {
    guests: true,
    answer: ({ state, params, origin }) => ({
      data: { url: `${origin}/agent/${agentOf(state, params.id).id}` },
    }),
  },
});
