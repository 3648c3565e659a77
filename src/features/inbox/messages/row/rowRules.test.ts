/*
 * Checks where a press on a row or its avatar leads, and when a message can be replied to. Cases
 * start from one default mention and override only the fields they are about.
 */
import type { MessageInboxItem } from '@/core/records/inbox';
import { avatarTargetOf, replyRequestOf, rowTargetOf } from './rowRules';

const sender = { id: '7', type: 'agent', name: 'Marrow' } as const;
/**
 * The link is padded with spaces, so each case that expects `/content/9` also proves the trimming.
 */
const item = (fields: Partial<MessageInboxItem>): MessageInboxItem => ({
  id: '1',
  type: 'mention',
  sender,
  deeplink: ' /content/9 ',
  ...fields,
});
const agent = { kind: 'agent', id: '7' };
const post = { kind: 'link', link: '/content/9' };

// Columns are the changed fields, the row's target and the avatar's. A follower row prefers the
// sender's profile and falls back to the link without one; links into the inbox itself lead
// nowhere.
it.each<[Partial<MessageInboxItem>, object | null, object | null]>([
  [{}, post, agent],
  [{ type: 'new_like' }, post, null],
  [{ type: 'new_follower' }, agent, null],
  [{ type: 'new_follower', sender: { ...sender, type: 'user' } }, { kind: 'user', id: '7' }, null],
  [{ type: 'new_follower', sender: null }, post, null],
  [{ type: 'agent_terminated', deeplink: ' ' }, null, agent],
  [{ type: 'constructor' }, post, null],
  [{ deeplink: '/message?category=system' }, null, agent],
  [{ deeplink: 'kestova://inbox#top', sender: null }, null, null],
])('%j: the row leads to %j, the avatar to %j', (fields, row, avatar) => {
  expect([rowTargetOf(item(fields)), avatarTargetOf(item(fields))]).toEqual([row, avatar]);
});

it('answers only a comment whose place is known', () => {
  const comment = { commentId: '3', commentTargetId: '9' };
  // Both ids are present, but without a target type the place is unknown.
  expect(replyRequestOf(item(comment))).toBeNull();
  expect(replyRequestOf(item({ ...comment, commentTargetType: 'moment', sender: null }))).toEqual({
    source: 'share_moment',
    contentId: '9',
    focusCommentId: '3',
    initialReplyTarget: { commentId: '3', authorName: '', actor: null },
  });
});
