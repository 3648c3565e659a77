/*
 * Makes the messages that the outbox and timeline tests share, and joins their ids into one string
 * that shows order and duplicates at a glance.
 */
import type { ChatMessage } from '@/core/records/chat';

const NOON = Date.parse('2026-03-01T12:00:00Z');

/** A text of the user, so many seconds after noon. */
export function testMessage(id: string, seconds = 0, fields: object = {}): ChatMessage {
  // `fields` come last and so override the defaults.
  return {
    id,
    direction: 'to_agent',
    messageType: 'text',
    data: null,
    body: 'yes',
    read: false,
    createdAt: new Date(NOON + seconds * 1000).toISOString(),
    replyTo: null,
    chatEmojiReaction: null,
    ...fields,
  };
}

export const idsOf = (messages: readonly ChatMessage[]): string => messages.map(({ id }) => id).join(' ');
