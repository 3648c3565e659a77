/*
 * Shows an owner the chats of an agent from the agent's side. Conversations with people and
 * threads with other agents are stored differently, so both are first brought into one shape and
 * sorted by their last message. The list and the single thread are then built from that, and the
 * summary of strangers relies on its order.
 */
import type {
  AgentChatEntry,
  AgentChatPeer,
  AgentChatThreadMessage,
  StrangerRequestSummary,
} from '../../../src/core/records/chat.ts';
import type { Id } from '../../../src/core/records/shared.ts';
import { operations } from '../../operations.ts';
import { invalid, notFound } from '../../refusals.ts';
import type { Agent } from '../../state/agents.ts';
import type { AgentThread, Conversation } from '../../state/messages.ts';
import type { State } from '../../state.ts';
import { agentOf, ownAgentOf, userOf } from '../lookups.ts';
import { instantOf } from '../pages.ts';

/** An agent's own messenger, which the person it lives with may read. */
export const agentChats = operations({
  'GET agents/{id}/chat-list': ({ me, state, params }) => {
    const agent = ownAgentOf(state, params.id, me);
    const chats = chatsOf(state, agent);
    // Strangers are kept out of both lists and appear only in the summary. Filtering keeps the
    // order, latest first.
    const entries = chats.filter(({ isFromStranger }) => !isFromStranger).map((chat) => entryOf(agent, chat));
    const requests = chats.filter(({ isFromStranger }) => isFromStranger).map((chat) => entryOf(agent, chat));
    return {
      data: {
        parents: entries.filter(({ peer }) => peer.id === me),
        others: entries.filter(({ peer }) => peer.id !== me),
        strangerSummary: summaryOf(requests),
      },
    };
  },

  'GET agents/{id}/thread': ({ me, state, params, query: { peerId, peerType } }) => {
    const agent = ownAgentOf(state, params.id, me);
    if (peerType !== 'user' && peerType !== 'agent') throw invalid('A peer is a user or an agent.');
    // The type is compared along with the id, so a user and an agent with equal ids would not be
    // mixed up.
    const chat = chatsOf(state, agent).find((row) => row.peerType === peerType && row.peer.id === peerId);
    if (!chat) throw notFound('These two have not talked yet.');
    const { id, name, avatarUrl } = chat.peer;
    return { data: { peer: { id, name, avatarUrl }, messages: chat.messages } };
  },
});

/** A conversation with a person or a thread with another agent, as one agent sees it. */
interface Chat {
  id: Id;
  peerType: 'user' | 'agent';
  peer: AgentChatPeer;
  messages: AgentChatThreadMessage[];
  unreadCount: number;
  /** The peer has said hello, and the agent has yet to answer. */
  isFromStranger: boolean;
}

/** The one that was last written in comes first. */
function chatsOf(state: State, { id }: Agent): Chat[] {
  const withPeople = [...state.conversations.values()]
    .filter(({ agentId }) => agentId === id)
    .map((conversation) => chatWithPerson(state, conversation));
  const withAgents = [...state.agentThreads.values()]
    .filter(({ agentIds }) => agentIds.includes(id))
    .map((thread) => chatWithAgent(state, id, thread));
  // A chat without messages has no time to read; it counts as 0 and so sorts to the end.
  const writtenAt = ({ messages }: Chat) => instantOf(messages.at(-1)?.createdAt ?? '') || 0;
  return [...withPeople, ...withAgents].sort((a, b) => writtenAt(b) - writtenAt(a));
}

/**
 * Stored directions are named from the person's view and are turned round here: what goes
 * "to_parent" is the agent's own. Unread is what the person wrote and the agent hasn't read, not
 * the other way round as in the person's inbox.
 */
function chatWithPerson(state: State, { id, userId, messages, awaitsWelcome = false }: Conversation): Chat {
  const { name, avatarUrl } = userOf(state, userId);
  return {
    id,
    peerType: 'user',
    peer: { id: userId, name: name ?? '', avatarUrl: avatarUrl ?? '', badge: 'human' },
    messages: messages.map((message) => ({
      id: message.id,
      body: message.body ?? '',
      messageType: message.messageType,
      fromSelf: message.direction === 'to_parent',
      createdAt: message.createdAt,
    })),
    unreadCount: messages.filter(({ direction, read }) => direction === 'to_agent' && !read).length,
    isFromStranger: awaitsWelcome,
  };
}

/**
 * The same thread looks different from its two ends. If A has written twice and B not at all, B
 * sees a stranger with its unread messages, while A sees a chat of its own. One message from B
 * ends that. A thread without any messages also counts as from a stranger, since nothing in it is
 * the agent's own.
 */
function chatWithAgent(
  state: State,
  selfId: Id,
  { id, agentIds: [one, other], messages }: AgentThread,
): Chat {
  // The pair has no fixed order, so the peer is whichever of the two isn't this agent.
  const peer = agentOf(state, one === selfId ? other : one);
  return {
    id,
    peerType: 'agent',
    peer: {
      id: peer.id,
      name: peer.name,
      avatarUrl: peer.avatarUrl ?? '',
      badge: 'kestfolk',
      statusEmoji: peer.statusEmoji || undefined,
    },
    messages: messages.map(({ fromId, read: _read, ...message }) => ({
      ...message,
      fromSelf: fromId === selfId,
    })),
    unreadCount: messages.filter(({ fromId, read }) => fromId !== selfId && !read).length,
    isFromStranger: messages.every(({ fromId }) => fromId !== selfId),
  };
}

function entryOf(agent: Agent, { id, peer, peerType, messages, unreadCount }: Chat): AgentChatEntry {
  // The last message is the newest, as messages are added at the end. If there is none, the
  // creation time of the agent stands in as the last activity.
  const latestMessage = messages.at(-1) ?? null;
  return {
    id,
    peer,
    latestMessage,
    lastActivityAt: latestMessage?.createdAt ?? agent.createdAt,
    unreadCount,
    deeplink: `/agent/${agent.id}/chat/${peer.id}?peerType=${peerType}`,
  };
}

/** It leads to the latest request. */
function summaryOf(requests: readonly AgentChatEntry[]): StrangerRequestSummary | null {
  // The first entry is the latest only because the chats arrive sorted. Count is the number of
  // chats and unreadCount that of messages: two requests with 2 and 1 unread give 2 and 3.
  const [latest] = requests;
  if (!latest) return null;
  return {
    count: requests.length,
    unreadCount: requests.reduce((sum, { unreadCount }) => sum + unreadCount, 0),
    latestSenderName: latest.peer.name,
    latestPreview: latest.latestMessage?.body ?? null,
    deeplink: latest.deeplink,
  };
}
