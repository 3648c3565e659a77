/*
 * Turns a press on like or bookmark into a request, and writes the mark to show into the
 * engagement overrides store. Both exported functions hand a `send` and a `show` to a toggle from
 * `createMarkToggle`, and run it inside `engagementChanges.whileSaving` under the content's id.
 * The like takes its new count from the answer, while the bookmark has to derive it from the mark
 * shown at the press.
 */
import { trackContentInteraction, type ContentAnalyticsContext } from '@/core/analytics/contentAnalytics';
import { fetchContentDetail } from '@/core/api/content';
import { writeOnce } from '@/core/api/request/writeOnce';
import { toggleBookmark, toggleLike } from '@/core/api/social';
import { createToggle } from '@/core/commands/toggle';
import type { Id } from '@/core/records/shared';
import { currentSessionEpoch } from '@/core/session/identity';
import { engagementChanges, useEngagementOverridesStore } from '@/core/stores/engagementOverridesStore';
import { flipped, type Mark } from './engagementRules';

/** Sets or removes one kind of mark. A failure brings back what was last confirmed, without a word. */
export function createMarkToggle() {
  const press = createToggle<Mark>(({ isOn }) => isOn);
  return async (
    key: Id,
    shown: Mark,
    { send, show }: { send(wish: Mark): Promise<Mark>; show(mark: Mark): void },
  ): Promise<void> => {
    // Read at the press, not when the answer comes, so `isCurrent` turns false once the session
    // has changed in between.
    const epoch = currentSessionEpoch();
    const isCurrent = () => epoch === currentSessionEpoch();
    await press({ key, shown, wish: flipped(shown), send, show, isCurrent }).catch(() => undefined);
  };
}

/**
 * Kept apart because both use the bare content id as their key: with one shared toggle, a like and
 * a bookmark of the same content would collide.
 */
const pressLike = createMarkToggle();
const pressBookmark = createMarkToggle();

export const toggleContentLike = (id: Id, shown: Mark, context: ContentAnalyticsContext) =>
  engagementChanges.whileSaving(
    id,
    pressLike(id, shown, {
      async send(wish) {
        const answer = await toggleLike(id, wish.isOn ? 'like' : 'unlike');
        // Without an answer the wish stands. With 4 likes shown the wish is 5, but an answer of 7
        // wins.
        const mark = answer ? { isOn: answer.liked, count: answer.likeCount } : wish;
        if (mark.isOn) trackContentInteraction(context, 'like');
        return mark;
      },
      show: ({ isOn, count }) => useEngagementOverridesStore.getState().setLike(id, isOn, count),
    }),
  );

/** The request only flips the bookmark: repeated after a lost answer, it would undo itself. */
const setBookmark = (id: Id, wish: boolean) =>
  writeOnce({
    key: ['bookmark', id, wish],
    send: async () => (await toggleBookmark(id))?.bookmarked ?? wish,
    // Gives the wish only if the record already agrees with it; `undefined` means the write has
    // not been found.
    find: async () => ((await fetchContentDetail(id)).bookmarkedByMe === wish ? wish : undefined),
  });

export const toggleContentBookmark = (id: Id, shown: Mark, context: ContentAnalyticsContext) =>
  engagementChanges.whileSaving(
    id,
    pressBookmark(id, shown, {
      // From 4 bookmarks shown unset, an answer of "on" gives 5 and set; an answer of "off" gives
      // back the 4.
      async send(wish) {
        const isOn = await setBookmark(id, wish.isOn);
        if (isOn) trackContentInteraction(context, 'bookmark');
        // The answer holds no count.
        return isOn === shown.isOn ? shown : flipped(shown);
      },
      show: ({ isOn, count }) => useEngagementOverridesStore.getState().setBookmark(id, isOn, count),
    }),
  );
