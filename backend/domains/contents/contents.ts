import { operations } from '../../operations.ts';
import { contentOf } from '../lookups.ts';
import { contentDetailFor } from './contentViews.ts';

/** Posts and works, each on its own page. */
export const contents = operations({
  'GET contents/{id}': {
    guests: true,
    answer({ me, state, params }) {
      const content = contentOf(state, params.id, me);
      content.viewCount += 1;
      return { data: contentDetailFor(state, me, content) };
    },
  },
});
