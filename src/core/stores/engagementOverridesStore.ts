import { create } from 'zustand';
import type { EngagementCounts, FeedItem } from '@/core/records/contents';
import type { Id } from '@/core/records/shared';
import { createChangeLog } from './changeLog';

/** What the user has done to a content since its record came. An absent field leaves the record's value. */
export type EngagementOverride = Partial<EngagementCounts & { liked: boolean; bookmarked: boolean }>;

interface EngagementOverridesStore {
  overrides: Readonly<Record<Id, EngagementOverride>>;
  /** Cards bring their first comments along, and may still hold these. */
  deletedCommentIds: readonly Id[];
  setLike(contentId: Id, liked: boolean, likeCount: number): void;
  setBookmark(contentId: Id, bookmarked: boolean, bookmarkCount: number): void;
  setCounts(contentId: Id, counts: Partial<EngagementCounts>): void;
  /** A fresh record replaces everything known of the content, unless that changed after the record was asked for. */
  setSnapshot(
    contentId: Id,
    record: { likedByMe: boolean; bookmarkedByMe: boolean; engagement: EngagementCounts },
    requestedAt: number,
  ): void;
  noteDeletedComment(commentId: Id): void;
  reset(): void;
}

export const engagementChanges = createChangeLog();

/** Shows the same likes, bookmarks and counts of a content on every card and page. */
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

/** For every loaded list of contents: an older override would cover its values, on its own cards and on older ones. */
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

/** The records of whole pages carry more counts than a card shows. */
function pickCounts(counts: Partial<EngagementCounts>): Partial<EngagementCounts> {
  const picked: Partial<EngagementCounts> = {};
  for (const name of COUNTS) if (counts[name] !== undefined) picked[name] = counts[name];
  return picked;
}
