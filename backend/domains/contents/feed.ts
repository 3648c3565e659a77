/*
 * Builds the pages of three feeds by collecting contents, ordering and cutting them by cursor, and
 * turning the page into feed items. The followed feed and the hashtag feed filter before the cut,
 * so their pages fill up; the for-you feed filters after it.
 */
import { operations } from '../../operations.ts';
import type { Content } from '../../state/contents.ts';
import type { State } from '../../state.ts';
import { isVisibleTo } from '../lookups.ts';
import { cut, latest, nextPage } from '../pages.ts';
import { feedItemsFor, tagsIn } from './contentViews.ts';
import { belongsInFeedOf } from './feedback.ts';

/** What the world shows: to everyone, to those who follow, and under a hashtag. */
export const feed = operations({
  'GET feed/world/for-you': {
    guests: true,
    answer({ me, state, query }) {
      const { items, next } = cut(candidatesOf(state), ({ at, content }) => latest(at, content.id), query);
      // Left out after the cut: a page may hold fewer contents than asked for, or none, although more follow.
      const shown = items
        .map(({ content }) => content)
        .filter((content) => belongsInFeedOf(state, me, content));
      return nextPage({ items: feedItemsFor(state, me, shown, 'for_you'), next });
    },
  },

  'GET feed/world/follow': ({ me, state, query }) => {
    const followed = [...state.contents.values()].filter(
      (content) => state.follows.has(me, content.author.id) && belongsInFeedOf(state, me, content),
    );
    const { items, next } = cut(followed, newestFirst, query);
    return nextPage({ items: feedItemsFor(state, me, items, 'follow'), next });
  },

  'GET explore/tags/{tag}/contents': {
    guests: true,
    // Visibility is tested as for a guest, so authors do not find their own private posts here
    // either. The total counts the matches on all pages, not just this one.
    answer({ me, state, params, query }) {
      const tagged = [...state.contents.values()].filter(
        (content) =>
          isVisibleTo(null, content) &&
          tagsIn(content.text).some((tag) => tag.toLowerCase() === params.tag.toLowerCase()),
      );
      const { items, next } = cut(tagged, newestFirst, query);
      const { data, meta } = nextPage({ items: feedItemsFor(state, me, items), next });
      return { data, meta: { ...meta, totalCount: tagged.length } };
    },
  },
});

export const newestFirst = ({ publishedAt, id }: Content) => latest(publishedAt, id);

/**
 * The time is held apart from the content, since a repeat takes its place by its own time and not
 * by publishedAt.
 */
interface Candidate {
  at: string;
  content: Content;
}

/** Every content at its time, some of them once more further down. */
function candidatesOf(state: State): Candidate[] {
  // A repeat whose content is no longer stored is skipped.
  const repeats = [...state.feedRepeats.values()].flatMap(({ contentId, at }) => {
    const content = state.contents.get(contentId);
    return content ? [{ at, content }] : [];
  });
  return [...state.contents.values()]
    .map((content) => ({ at: content.publishedAt, content }))
    .concat(repeats);
}
