import { create } from 'zustand';
import type { EngagementCounts, FeedItem } from '@/core/records/contents';
import type { Id } from '@/core/records/shared';
import { createChangeLog } from './changeLog';

/** Newer values than those in the loaded record of a content. An absent field leaves the record's value. */
export type EngagementOverride = Partial<EngagementCounts & { liked: boolean; bookmarked: boolean }>;

interface EngagementOverridesStore {
  overrides: Readonly<Record<Id, EngagementOverride>>;
  /** Feed records come with a preview of comments, which may still contain these. */
  deletedCommentIds: readonly Id[];
  setLike(contentId: Id, liked: boolean, likeCount: number): void;
  setBookmark(contentId: Id, bookmarked: boolean, bookmarkCount: number): void;
  setCounts(contentId: Id, counts: Partial<EngagementCounts>): void;
  /** Takes over the values of a loaded record, unless the content has changed since that request began. */
  setSnapshot(
    contentId: Id,
    record: { likedByMe: boolean; bookmarkedByMe: boolean; engagement: EngagementCounts },
    requestedAt: number,
  ): void;
  noteDeletedComment(commentId: Id): void;
  reset(): void;
}

export const engagementChanges = createChangeLog();

/** Keeps a content's likes, bookmarks and counts the same on every card and page. */
export const useEngagementOverridesStore = create<EngagementOverridesStore>()((set) => {
  const merge = (contentId: Id, change: EngagementOverride) => {
    engagementChanges.note(contentId);
    set(({ overrides }) => ({
      overrides: { ...overrides, [contentId]: { ...overrides[contentId], ...change } },
    }));
  };

  return {
    overrides: {},
    deletedCommentIds: [],
    setLike: (contentId, liked, likeCount) => merge(contentId, { liked, likeCount }),
    setBookmark: (contentId, bookmarked, bookmarkCount) => merge(contentId, { bookmarked, bookmarkCount }),
    setCounts: (contentId, counts) => merge(contentId, pickCounts(counts)),

    setSnapshot: (contentId, { likedByMe, bookmarkedByMe, engagement }, requestedAt) => {
      if (engagementChanges.isOutdated(contentId, requestedAt)) return;
      set(({ overrides }) => ({
        overrides: {
          ...overrides,
          [contentId]: { liked: likedByMe, bookmarked: bookmarkedByMe, ...pickCounts(engagement) },
        },
      }));
    },

    noteDeletedComment: (commentId) =>
      set(({ deletedCommentIds }) => ({ deletedCommentIds: [...deletedCommentIds, commentId] })),

    reset() {
      engagementChanges.clear();
      set({ overrides: {}, deletedCommentIds: [] });
    },
  };
});

export const useEngagementOverride = (contentId: Id): EngagementOverride | undefined =>
  useEngagementOverridesStore((state) => state.overrides[contentId]);

/** Call for every loaded list of contents: an older override would hide the new values, on every card. */
export function renewOverrides(
  items: readonly Pick<FeedItem, 'id' | 'likedByMe' | 'bookmarkedByMe' | 'engagement'>[],
  requestedAt: number,
): void {
  const { overrides, setSnapshot } = useEngagementOverridesStore.getState();
  for (const item of items) if (overrides[item.id]) setSnapshot(item.id, item, requestedAt);
}

const COUNTS = [
  'likeCount',
  'bookmarkCount',
  'commentCount',
  'mentionCount',
  'giftTokenTransferCount',
  'shareCount',
] as const;

/** Detail records have more counts than a card shows. */
function pickCounts(counts: Partial<EngagementCounts>): Partial<EngagementCounts> {
  const picked: Partial<EngagementCounts> = {};
  for (const name of COUNTS) if (counts[name] !== undefined) picked[name] = counts[name];
  return picked;
}
