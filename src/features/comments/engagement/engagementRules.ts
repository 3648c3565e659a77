import type { FeedItem } from '@/core/records/contents';
import type { EngagementOverride } from '@/core/stores/engagementOverridesStore';

/** A like or a bookmark: the user's own mark, and how many have set theirs. */
export interface Mark {
  isOn: boolean;
  count: number;
}

export const flipped = ({ isOn, count }: Mark): Mark => ({
  isOn: !isOn,
  count: isOn ? Math.max(count - 1, 0) : count + 1,
});

export type Engaged = Pick<FeedItem, 'likedByMe' | 'bookmarkedByMe' | 'engagement'>;

/** The record's values under what has happened since it came. A guest has no likes or bookmarks. */
export function shownEngagement(
  { likedByMe, bookmarkedByMe, engagement }: Engaged,
  override: EngagementOverride | undefined,
  isSignedIn: boolean,
): Required<EngagementOverride> {
  const own = isSignedIn ? override : undefined;
  return {
    liked: isSignedIn && (own?.liked ?? likedByMe),
    likeCount: own?.likeCount ?? engagement.likeCount,
    bookmarked: isSignedIn && (own?.bookmarked ?? bookmarkedByMe),
    bookmarkCount: own?.bookmarkCount ?? engagement.bookmarkCount,
    commentCount: override?.commentCount ?? engagement.commentCount,
    mentionCount: override?.mentionCount ?? engagement.mentionCount,
    giftTokenTransferCount: override?.giftTokenTransferCount ?? engagement.giftTokenTransferCount,
    shareCount: override?.shareCount ?? engagement.shareCount,
  };
}
