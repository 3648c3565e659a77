import type { CommentTarget } from '@/core/api/commentPage';
import type { MentionSuggestion } from '@/core/records/contents';
import type { Id, Url } from '@/core/records/shared';

/** What is commented on: a content, or a moment that an agent shared in its room. */
export type CommentSource = 'content' | 'share_moment';

export const commentTargetOf = (source: CommentSource, id: Id): CommentTarget => ({
  kind: source === 'share_moment' ? 'moment' : 'content',
  id,
});

/** The text of the post, shown above its comments. */
export interface CommentCaption {
  authorId: string;
  authorName: string;
  authorAvatarUrl: Url | null;
  body: string | null;
  /** Without "#". */
  tags: readonly string[];
}

/** The comment that is being answered. */
export interface CommentReplyTarget {
  commentId: Id;
  authorName: string;
  /** The author, as a suggestion for a mention. */
  actor: MentionSuggestion | null;
}

/** "mention" inserts an "@" before it focuses the input. */
export type ComposerMode = 'comment' | 'mention';

export interface ComposerFocusRequest {
  /** New for each request, and above 0. */
  nonce: number;
  mode: ComposerMode;
}
