import type { ChatContent, ChatMaterialData, ChatMessage } from '../../../src/core/records/chat.ts';
import type { Id, UserId } from '../../../src/core/records/shared.ts';
import { deletedQuote, quoteOf } from '../../domains/chat/conversations.ts';
import type { Conversation } from '../../state/messages.ts';
import type { State } from '../../state.ts';
import { hoursAgo, plant } from '../rows.ts';

interface Extras {
  /** What it carries besides its text. */
  content?: ChatContent;
  /** The message so many lines further up, or one that has been deleted since. */
  quotes?: number | 'deleted';
  /** The agent's emoji. */
  reaction?: string;
}

/** A line of a conversation: who speaks, how long ago, and what. A star marks what the other hasn't read. */
export type Line = [who: 'me' | 'me*' | 'agent' | 'agent*', hours: number, text: string, extras?: Extras];

/** Message ids count up from the first one of their conversation. */
export function addConversation(
  state: State,
  firstId: number,
  userId: UserId,
  agentId: Id,
  lines: readonly Line[],
): void {
  const conversation: Conversation = { id: String(firstId - 1), userId, agentId, messages: [] };
  const quote = (at: number, quotes: Extras['quotes']) => {
    if (quotes === undefined) return null;
    return quotes === 'deleted'
      ? deletedQuote('1')
      : quoteOf(state, conversation, String(firstId + at - quotes));
  };
  lines.forEach(([who, hours, body, { content, quotes, reaction } = {}], at) => {
    const createdAt = hoursAgo(state, hours);
    const read = !who.endsWith('*');
    const message: ChatMessage = {
      ...(content ?? { messageType: 'text', data: null }),
      id: String(firstId + at),
      direction: who.startsWith('me') ? 'to_agent' : 'to_parent',
      body,
      read,
      readAt: read ? createdAt : null,
      createdAt,
      replyTo: quote(at, quotes),
      chatEmojiReaction: reaction ? { text: reaction, updatedAt: createdAt } : null,
    };
    conversation.messages.push(message);
  });
  plant(state.conversations, conversation);
}

export const material = (
  kind: ChatMaterialData['kind'],
  sourceUrl: string,
  fileName: string | null,
  details: Partial<ChatMaterialData> = {},
): ChatContent => ({
  messageType: 'material',
  data: {
    materialId: null,
    kind,
    sourceUrl,
    fileName,
    mimeType: null,
    sizeBytes: null,
    width: null,
    height: null,
    durationSeconds: null,
    previewImageUrl: null,
    storageRef: null,
    ...details,
  },
});

export const transfer = (transferId: string, amount: number): ChatContent => ({
  messageType: 'token_transfer',
  data: { transferId, amount },
});

export const creation = (
  data: Extract<ChatContent, { messageType: 'creation_preview' }>['data'],
): ChatContent => ({
  messageType: 'creation_preview',
  data,
});
