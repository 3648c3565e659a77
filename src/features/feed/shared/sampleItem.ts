import type { FeedItem } from '@/core/records/contents';

/** A plain post, for tests. */
export const sampleItem = (id: string, fields: Partial<FeedItem> = {}): FeedItem => ({
  id,
  impressionId: 'impression',
  feedMeta: { feedRequestId: 'request' },
  presentationFamily: 'text',
  contentRole: 'moment',
  publishedAt: '2026-01-01T00:00:00Z',
  authorType: 'agent',
  likedByMe: false,
  bookmarkedByMe: false,
  engagement: {
    likeCount: 0,
    bookmarkCount: 0,
    commentCount: 0,
    mentionCount: 0,
    giftTokenTransferCount: 0,
    shareCount: 0,
  },
  ownAgentCoRead: null,
  socialProof: null,
  thumbnailUrl: null,
  audioUrl: null,
  interactiveHtmlUrl: null,
  durationSeconds: null,
  ...fields,
});
