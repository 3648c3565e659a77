/*
 * Records likes, bookmarks and shares, and keeps the counters stored on the content in step with
 * them. Likes state what they want, while a bookmark request simply flips what is there.
 */
import { operations } from '../../operations.ts';
import { invalid } from '../../refusals.ts';
import { announceLike } from '../inbox/contentNews.ts';
import { approvedContentOf, contentOf, userOf } from '../lookups.ts';
import { countReaction } from '../people/taskProgress.ts';

/** Likes, bookmarks and shares of contents. */
export const engagement = operations({
  'POST likes': ({ me, state, live, body }) => {
    const liked = isLike(body.action);
    const content = approvedContentOf(state, body.contentId, me);
    const { id, counts } = content;
    if (state.likes.set(me, id, liked, state.now())) counts.likeCount += liked ? 1 : -1;
    // Remembers that a like was once given, even after it is withdrawn. Like, unlike and like
    // again moves the count each time, but counts as a reaction and is announced once.
    if (liked && state.everLiked.set(me, id, true, state.now())) {
      countReaction(userOf(state, me));
      announceLike(state, live, me, content);
    }
    return { data: { liked, likeCount: counts.likeCount } };
  },

  'POST bookmarks': ({ me, state, body }) => {
    const { id, counts } = contentOf(state, body.contentId, me);
    const bookmarked = !state.bookmarks.has(me, id);
    state.bookmarks.set(me, id, bookmarked, state.now());
    counts.bookmarkCount += bookmarked ? 1 : -1;
    return { data: { bookmarked } };
  },

  'POST contents/{id}/share': {
    guests: true,
    answer({ me, state, params, origin }) {
      const { id, counts } = contentOf(state, params.id, me);
      counts.shareCount += 1;
      return { data: { url: `${origin}/content/${encodeURIComponent(id)}` } };
    },
  },
});

/**
 * Throws on anything but the two known words, so callers may use the result without further
 * checks.
 */
export function isLike(action: unknown): boolean {
  if (action !== 'like' && action !== 'unlike') throw invalid('One likes or unlikes.');
  return action === 'like';
}
