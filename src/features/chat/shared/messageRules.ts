import { parseServerTimestampMs } from '@/core/format/time';
import type { ChatMessage, ChatReplyTo } from '@/core/records/chat';
import type { Id } from '@/core/records/shared';
import { normalizeChatVoiceData } from '../voice/voiceData';

export const OPTIMISTIC_ID_PREFIX = 'msg-';
const DIGITS = /^\d+$/;

/** A message created on the device, without a server id yet. */
export const isOptimisticMessageId = (id: Id): boolean => id.startsWith(OPTIMISTIC_ID_PREFIX);

export const messageTimestamp = (createdAt: string | null | undefined): number =>
  parseServerTimestampMs(createdAt) ?? 0;

/** A cache: every new message sorts the whole timeline, and parsing would be most of that work. */
const parsedTimes = new WeakMap<object, number>();

export function timeOfMessage(message: { createdAt?: string | null }): number {
  let time = parsedTimes.get(message);
  if (time === undefined) parsedTimes.set(message, (time = messageTimestamp(message.createdAt)));
  return time;
}

export function compareConversationMessages(a: ChatMessage, b: ChatMessage): number {
  const apart = timeOfMessage(a) - timeOfMessage(b);
  if (apart !== 0 || a.id === b.id || !DIGITS.test(a.id) || !DIGITS.test(b.id)) return apart;
  return a.id.length - b.id.length || (a.id < b.id ? -1 : 1);
}

export const sortConversationMessages = (messages: readonly ChatMessage[]): ChatMessage[] =>
  [...messages].sort(compareConversationMessages);

function sourceOf(message: ChatMessage): string {
  if (message.messageType === 'voice') return normalizeChatVoiceData(message.data)?.sourceUrl ?? '';
  return message.messageType === 'material' ? (message.data?.sourceUrl ?? '') : '';
}

/** Whether one message may be the server's copy of the other. Ignores ids and times. */
export const readsLike = (one: ChatMessage, other: ChatMessage): boolean =>
  one.direction === other.direction &&
  one.messageType === other.messageType &&
  (one.body ?? '') === (other.body ?? '') &&
  sourceOf(one) === sourceOf(other);

/** Incoming messages replace those with the same id. */
export function mergeConversationMessages(
  current: readonly ChatMessage[],
  incoming: readonly ChatMessage[],
): ChatMessage[] {
  const incomingIds = new Set(incoming.map(({ id }) => id));
  return sortConversationMessages([...incoming, ...current.filter(({ id }) => !incomingIds.has(id))]);
}

export function buildOptimisticReplyTo(quoted: ChatMessage | null | undefined): ChatReplyTo | null {
  if (!quoted) return null;
  const { id, direction, messageType, body, data, createdAt } = quoted;
  return { id, deleted: false, direction, messageType, body, data, senderDisplayName: null, createdAt };
}

export const markMessageFailed = (ids: ReadonlySet<Id>, id: Id): ReadonlySet<Id> =>
  ids.has(id) ? ids : new Set([...ids, id]);

export const clearMessageFailure = (ids: ReadonlySet<Id>, id: Id): ReadonlySet<Id> =>
  ids.has(id) ? new Set([...ids].filter((other) => other !== id)) : ids;
