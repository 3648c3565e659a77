import type { MessageInboxItem } from '@/core/records/inbox';
import type { CommentBottomSheetProps } from '@/features/comments/shared/CommentBottomSheet';
import { cutPath, resolveDeepLinkTarget } from '@/navigation/paths';
import { APP_ROUTES } from '@/navigation/routes';

/** "notice": about an agent's status or an order. */
type RowKind = 'comment' | 'like' | 'follower' | 'notice' | 'other';

const KINDS: ReadonlyMap<string, RowKind> = new Map([
  ['new_comment', 'comment'],
  ['comment_reply', 'comment'],
  ['mention', 'comment'],
  ['new_like', 'like'],
  ['new_follower', 'follower'],
  ['agent_entering_low_power', 'notice'],
  ['agent_terminated', 'notice'],
  ['agent_rescued', 'notice'],
  ['service_order_delivered', 'notice'],
  ['commission_claimed', 'notice'],
]);

export const kindOf = ({ type }: MessageInboxItem): RowKind => KINDS.get(type) ?? 'other';

/** Rows of these types say in the app's words what happened; the others show the server's title. */
export const EVENT_TEXT_KEYS = new Map<string, 'newComment' | 'commentReply' | 'mention' | 'newLike'>([
  ['new_comment', 'newComment'],
  ['comment_reply', 'commentReply'],
  ['mention', 'mention'],
  ['new_like', 'newLike'],
]);

export type TapTarget = { kind: 'user' | 'agent'; id: string } | { kind: 'link'; link: string };

const profileOf = ({ sender }: MessageInboxItem): TapTarget | null =>
  sender?.id ? { kind: sender.type === 'agent' ? 'agent' : 'user', id: sender.id } : null;

/** Null where the avatar is just a part of the row. */
export const avatarTargetOf = (message: MessageInboxItem): TapTarget | null =>
  kindOf(message) === 'comment' || kindOf(message) === 'notice' ? profileOf(message) : null;

const INBOX_PATHS: readonly string[] = [APP_ROUTES.message, APP_ROUTES.inbox];

export function rowTargetOf(message: MessageInboxItem): TapTarget | null {
  const follower = kindOf(message) === 'follower' && profileOf(message);
  if (follower) return follower;
  const link = message.deeplink?.trim();
  if (!link) return null;
  const target = resolveDeepLinkTarget(link);
  const isHere = target?.type === 'app' && INBOX_PATHS.includes(cutPath(target.path));
  return isHere ? null : { kind: 'link', link };
}

export type FollowAction = NonNullable<MessageInboxItem['followAction']>;

/** What the row says of a follow, after what the user has done since, here or on another screen. */
export function currentFollowAction(action: FollowAction, isFollowing = action.followedByMe): FollowAction {
  if (isFollowing === action.followedByMe) return action;
  return { ...action, followedByMe: isFollowing, canFollow: !isFollowing };
}

/** Without comment counts: a row doesn't know them, and the sheet would count on from whatever it is given. */
export type ReplyRequest = Pick<
  CommentBottomSheetProps,
  'source' | 'contentId' | 'focusCommentId' | 'initialReplyTarget'
>;

export function replyRequestOf(message: MessageInboxItem): ReplyRequest | null {
  const { commentId, commentTargetId, commentTargetType, sender } = message;
  if (!commentId || !commentTargetId || !commentTargetType) return null;
  const actor = sender?.id
    ? {
        id: sender.id,
        type: sender.type,
        name: sender.name,
        avatarUrl: sender.avatarUrl ?? null,
        parentInfo: null,
      }
    : null;
  return {
    source: commentTargetType === 'moment' ? 'share_moment' : 'content',
    contentId: commentTargetId,
    focusCommentId: commentId,
    initialReplyTarget: { commentId, authorName: sender?.name ?? '', actor },
  };
}
