import { parseServerTimestampMs } from '@/core/format/time';
import type { ChatMessage, ChatReplyTo } from '@/core/records/chat';
import type { Id } from '@/core/records/shared';
import { normalizeChatVoiceData } from '../voice/voiceData';

export const OPTIMISTIC_ID_PREFIX = 'msg-';
/** The clocks of phone and server differ, and a send takes its time. */
const CONFIRMS_WITHIN_MS = 120_000;
const DIGITS = /^\d+$/;

/** A message that was made on the device and has no id of the server yet. */
export const isOptimisticMessageId = (id: Id): boolean => id.startsWith(OPTIMISTIC_ID_PREFIX);

export const messageTimestamp = (createdAt: string | null | undefined): number =>
  parseServerTimestampMs(createdAt) ?? 0;

/** Every arrival sorts the whole timeline, and parsing would be most of that work. */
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

export const confirms = (stored: ChatMessage, copy: ChatMessage): boolean =>
  stored.direction === copy.direction &&
  stored.messageType === copy.messageType &&
  (stored.body ?? '') === (copy.body ?? '') &&
  sourceOf(stored) === sourceOf(copy) &&
  Math.abs(timeOfMessage(stored) - timeOfMessage(copy)) < CONFIRMS_WITHIN_MS;

/**
 * What arrives replaces the message of its id. A message that is new to the timeline also takes the place of one
 * device-made copy of it, the oldest: whoever says "yes" twice has said it twice.
 */
export function mergeConversationMessages(
  current: readonly ChatMessage[],
  incoming: readonly ChatMessage[],
): ChatMessage[] {
  const incomingIds = new Set(incoming.map(({ id }) => id));
  const newIds = new Set(incomingIds);
  for (const { id } of current) newIds.delete(id);

  const kept = current.filter(({ id }) => !incomingIds.has(id));
  const copies = sortConversationMessages(kept.filter(({ id }) => isOptimisticMessageId(id)));
  const confirmed = new Set<ChatMessage>();
  for (const stored of incoming) {
    if (!newIds.delete(stored.id)) continue;
    const copy = copies.find((candidate) => !confirmed.has(candidate) && confirms(stored, candidate));
    if (copy) confirmed.add(copy);
  }
  return sortConversationMessages([...incoming, ...kept.filter((message) => !confirmed.has(message))]);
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
