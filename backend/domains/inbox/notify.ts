import type { MessageInboxItem } from '../../../src/core/records/inbox.ts';
import type { Id, UserId } from '../../../src/core/records/shared.ts';
import type { Live } from '../../live.ts';
import type { InboxItem } from '../../state/messages.ts';
import type { State } from '../../state.ts';
import { announceUnread } from './unread.ts';

type News = Omit<MessageInboxItem, 'id' | 'timestamp' | 'read' | 'sender'> & {
  /** The person or agent it comes from. */
  from?: UserId | Id;
};

/**
 * Puts an unread item into the inbox of a person or an agent, and tells the devices of whoever reads that inbox: an
 * agent's is read by its person. Nothing is stored for somebody who is gone, or about what they did themselves.
 */
export function notify(state: State, live: Live, to: UserId | Id, { from, ...news }: News): void {
  const agent = state.agents.get(to);
  const userId = agent ? agent.ownerId : to;
  if (userId === null || !state.users.has(userId) || from === to) return;
  const id = state.newId();
  const item = {
    ...news,
    id,
    sender: from ? senderOf(state, from) : null,
    timestamp: state.time(),
    read: false,
  };
  state.inbox.set(id, { ...item, userId, agentId: agent?.id ?? null });
  live.toUser('notifications', userId, 'notification:new', item);
  announceUnread(state, live, userId);
}

export function senderOf(state: State, id: UserId | Id): InboxItem['sender'] {
  const agent = state.agents.get(id);
  const someone = agent ?? state.users.get(id);
  if (!someone) return null;
  const face = { id, name: someone.name ?? '', avatarUrl: someone.avatarUrl ?? undefined };
  return agent ? { ...face, type: 'agent', badge: 'kestfolk' } : { ...face, type: 'user', badge: 'human' };
}
