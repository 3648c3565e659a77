import type { Held } from '@/core/lists/usePagedList';
import type { ChatMessage, ChatReplyTo } from '@/core/records/chat';
import type { Id } from '@/core/records/shared';
import type { ReadUpdate } from '@/core/records/sockets';
import {
  compareConversationMessages,
  isOptimisticMessageId,
  mergeConversationMessages,
  sortConversationMessages,
  timeOfMessage,
} from '../shared/messageRules';

/** What a timeline remembers besides its messages. */
export interface TimelineMemory {
  hasPage: boolean;
  /** By message id; they may arrive before their message does. */
  readUpdates: ReadonlyMap<Id, ReadUpdate>;
  /** Every device-made message that was added, also those confirmed or deleted since. */
  addedIds: ReadonlySet<Id>;
}

/** The messages, oldest first. The list repeats changes on a page that was loading, so each one may run twice. */
export type Timeline = Held<ChatMessage, TimelineMemory | null>;
export type TimelineChange = (timeline: Timeline) => Timeline;

/** Newest first, as the server sends it. */
interface MessagePage {
  items: readonly ChatMessage[];
  next: string | null;
}

export type Reaction = NonNullable<ChatMessage['chatEmojiReaction']>;

const memoryOf = ({ extra }: Timeline): TimelineMemory =>
  extra ?? { hasPage: false, readUpdates: new Map(), addedIds: new Set() };

const mapMessages = (timeline: Timeline, change: (message: ChatMessage) => ChatMessage): Timeline => ({
  ...timeline,
  items: timeline.items.map(change),
});

export const mergeMessages = (timeline: Timeline, incoming: readonly ChatMessage[]): Timeline => ({
  ...timeline,
  items: mergeConversationMessages(timeline.items, incoming),
});

/** A live message nearly always just goes to the end, and a long timeline needs no merge for that. */
export function addLiveMessage(timeline: Timeline, message: ChatMessage): Timeline {
  const { items } = timeline;
  const last = items.at(-1);
  const isNewest = last !== undefined && compareConversationMessages(last, message) < 0;
  const mayReplace = items.some(({ id }) => id === message.id || isOptimisticMessageId(id));
  return applyReadUpdates(
    isNewest && !mayReplace
      ? { ...timeline, items: [...items, message] }
      : mergeMessages(timeline, [message]),
  );
}

export const joinOlderPage = (timeline: Timeline, { items, next }: MessagePage): Timeline => ({
  ...mergeMessages(timeline, [...items].reverse()),
  next,
});

/**
 * A page that doesn't reach back to what is held would leave a gap that paging never fills: the older messages go,
 * and paging restarts from it.
 */
export function joinNewestPage(timeline: Timeline, page: MessagePage): Timeline {
  const memory = memoryOf(timeline);
  const oldest = page.items.at(-1);
  const meets = memory.hasPage && timeline.items.some(({ id }) => id === oldest?.id);
  const items =
    memory.hasPage && oldest && !meets
      ? timeline.items.filter(
          (message) => isOptimisticMessageId(message.id) || compareConversationMessages(message, oldest) > 0,
        )
      : timeline.items;
  return applyReadUpdates({
    items: mergeConversationMessages(items, [...page.items].reverse()),
    next: meets ? timeline.next : page.next,
    extra: { ...memory, hasPage: true },
  });
}

/** Records new updates and applies all that are known. */
export function applyReadUpdates(timeline: Timeline, updates: readonly ReadUpdate[] = []): Timeline {
  const memory = memoryOf(timeline);
  const readUpdates = new Map(memory.readUpdates);
  for (const update of updates) readUpdates.set(update.id, update);
  if (readUpdates.size === 0) return timeline;
  return mapMessages({ ...timeline, extra: { ...memory, readUpdates } }, (message) => {
    const update = readUpdates.get(message.id);
    if (!update || (update.read === message.read && update.readAt === (message.readAt ?? null)))
      return message;
    return { ...message, read: update.read, readAt: update.readAt };
  });
}

export const isUnread = ({ direction, read }: ChatMessage): boolean => direction === 'to_parent' && !read;

export const markReadUntil = (timeline: Timeline, until: ChatMessage): Timeline =>
  mapMessages(timeline, (message) =>
    isUnread(message) && timeOfMessage(message) <= timeOfMessage(until)
      ? { ...message, read: true }
      : message,
  );

export function addOwnMessage(timeline: Timeline, message: ChatMessage): Timeline {
  const memory = memoryOf(timeline);
  if (memory.addedIds.has(message.id)) return timeline;
  const extra = { ...memory, addedIds: new Set([...memory.addedIds, message.id]) };
  return { ...timeline, items: [...timeline.items, message], extra };
}

export const changeMessage = (timeline: Timeline, id: Id, change: (message: ChatMessage) => ChatMessage) =>
  mapMessages(timeline, (message) => (message.id === id ? change(message) : message));

/** Puts the stored message in the place of its copy, once: a page may have brought it before the send's answer. */
export function settleOwnMessage(timeline: Timeline, copyId: Id, stored: ChatMessage): Timeline {
  const others = timeline.items.filter(({ id }) => id !== copyId);
  const items = others.some(({ id }) => id === stored.id) ? others : [...others, stored];
  return applyReadUpdates({ ...timeline, items: sortConversationMessages(items) });
}

/** Reactions may arrive out of order; the latest holds. */
export const reactToMessage = (timeline: Timeline, id: Id, reaction: Reaction): Timeline =>
  changeMessage(timeline, id, (message) => {
    const shownAt = message.chatEmojiReaction?.updatedAt;
    const isOutdated = shownAt && reaction.updatedAt && shownAt >= reaction.updatedAt;
    return isOutdated ? message : { ...message, chatEmojiReaction: reaction };
  });

const deletedQuote = (id: Id): ChatReplyTo => ({
  id,
  deleted: true,
  direction: null,
  messageType: null,
  body: null,
  data: null,
  senderDisplayName: null,
  createdAt: null,
});

export const removeMessage = (timeline: Timeline, id: Id): Timeline =>
  mapMessages({ ...timeline, items: timeline.items.filter((message) => message.id !== id) }, (message) =>
    message.replyTo?.id === id && !message.replyTo.deleted
      ? { ...message, replyTo: deletedQuote(id) }
      : message,
  );
