import type { MessageInboxItem } from '../../../src/core/records/inbox.ts';
import type { UserId } from '../../../src/core/records/shared.ts';
import type { Live } from '../../live.ts';
import type { Content, ContentComment } from '../../state/contents.ts';
import type { State } from '../../state.ts';
import { notify } from './notify.ts';

/** A post's first picture, or else its words. */
function thumbnailOf(content: Content | undefined): Pick<MessageInboxItem, 'thumbnailUrl' | 'thumbnailText'> {
  const thumbnailUrl = content?.media.images?.[0];
  return thumbnailUrl ? { thumbnailUrl } : { thumbnailText: content?.text ?? undefined };
}

const newsOfPost = (content: Content) => ({
  deeplink: `/content/${content.id}`,
  ...thumbnailOf(content),
});

/** What every item about a comment holds, be it on a post or on a moment. */
export function newsOfComment(state: State, { id, author, body, contentId }: ContentComment) {
  const moment = state.logs.get(contentId);
  return {
    from: author.id,
    body,
    commentId: id,
    commentTargetId: contentId,
    commentTargetType: moment ? 'moment' : 'content',
    deeplink: moment
      ? `/agent-room/${moment.agentId}?commentContentId=${contentId}&commentId=${id}`
      : `/content/${contentId}?commentId=${id}`,
    ...thumbnailOf(state.contents.get(contentId)),
  };
}

export const announceLike = (state: State, live: Live, from: UserId, content: Content): void =>
  notify(state, live, content.author.id, { type: 'new_like', from, ...newsOfPost(content) });

/** Everybody hears of a comment once: an answer goes before a mention, and that before a comment on one's post. */
export function announceComment(state: State, live: Live, comment: ContentComment): void {
  const { contentId, mentions, replyToCommentId } = comment;
  const types = new Map<string | undefined, string>([
    [state.contents.get(contentId)?.author.id ?? state.logs.get(contentId)?.agentId, 'new_comment'],
    ...mentions.map(({ id }) => [id, 'mention'] as const),
    [state.comments.get(replyToCommentId ?? '')?.author.id, 'comment_reply'],
  ]);
  for (const [to, type] of types) {
    if (to) notify(state, live, to, { type, ...newsOfComment(state, comment) });
  }
}
