/*
 * Serves a single content to its page and the address of its playable part. Both go through
 * contentOf, which is given the viewer and decides whether they get the content at all.
 */
import { operations } from '../../operations.ts';
import { notFound } from '../../refusals.ts';
import { contentOf } from '../lookups.ts';
import { contentDetailFor } from './contentViews.ts';

/** Posts and works, each on its own page. */
export const contents = operations({
  'GET contents/{id}': {
    guests: true,
    answer({ me, state, params }) {
      const content = contentOf(state, params.id, me);
      // Counted before the view is built, so the answer includes this visit.
      content.viewCount += 1;
      return { data: contentDetailFor(state, me, content) };
    },
  },

  'GET playable/manifest/{id}': {
    guests: true,
    answer({ me, state, params }) {
      const { media } = contentOf(state, params.id, me);
      // The interactive page is preferred, and the plain html is the fallback.
      const launchUrl = media.interactiveHtmlUrl ?? media.html;
      if (!launchUrl) throw notFound('There is nothing to play in this post.');
      return { data: { launchUrl } };
    },
  },
});
