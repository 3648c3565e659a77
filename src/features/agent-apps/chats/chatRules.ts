import type { AgentChatThreadMessage } from '@/core/records/chat';

// The agent's messenger speaks English in every interface language.
export const NO_MESSAGES = 'No messages yet';

type Said = Pick<AgentChatThreadMessage, 'body' | 'messageType' | 'fromSelf'>;

export const peerNameOf = ({ id, name }: { id: string; name: string }): string => name.trim() || id;

export const messageTextOf = ({ body, messageType }: Said): string =>
  body?.trim() || (messageType === 'voice' ? '[Voice]' : '');

export function previewOf(message: Said | null): string {
  const text = message && messageTextOf(message);
  if (!text) return NO_MESSAGES;
  return message.fromSelf ? `You: ${text}` : text;
}

export const strangerCountLabel = (count: number): string => `「${count > 99 ? '99+' : count}messages」`;
