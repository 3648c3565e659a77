import type { Held } from '@/core/lists/usePagedList';
import type { ChatMessage, ChatReplyTo } from '@/core/records/chat';
import type { Id } from '@/core/records/shared';
import type { ReadUpdate } from '@/core/records/sockets';
import {
  compareConversationMessages,
  mergeConversationMessages,
  readsLike,
  sortConversationMessages,
  timeOfMessage,
} from '../shared/messageRules';

/** What a timeline remembers besides its messages. */
export interface TimelineMemory {
  hasPage: boolean;
  /** By message id; they may arrive before their message does. */
  readUpdates: ReadonlyMap<Id, ReadUpdate>;
}

/** The stored messages, oldest first. The list repeats changes on a page that was loading, so each one may run twice. */
export type Timeline = Held<ChatMessage, TimelineMemory | null>;
export type TimelineChange = (timeline: Timeline) => Timeline;

/** Newest first, as the server sends it. */
interface MessagePage {
  items: readonly ChatMessage[];
  next: string | null;
}

export type Reaction = NonNullable<ChatMessage['chatEmojiReaction']>;

const memoryOf = ({ extra }: Timeline): TimelineMemory => extra ?? { hasPage: false, readUpdates: new Map() };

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
  return applyReadUpdates(
    isNewest && !items.some(({ id }) => id === message.id)
      ? { ...timeline, items: [...items, message] }
      : mergeMessages(timeline, [message]),
  );
}

export const joinOlderPage = (timeline: Timeline, { items, next }: MessagePage): Timeline => ({
  ...mergeMessages(timeline, [...items].reverse()),
  next,
});

/**
 * What lies between the ends of the page but isn't on it has been deleted, perhaps on another device while this one
 * slept. What is newer may have just arrived. A page that doesn't reach back to what is held would leave a gap that
 * paging never fills: the older messages go, and paging restarts from it.
 */
export function joinNewestPage(timeline: Timeline, page: MessagePage): Timeline {
  const memory = memoryOf(timeline);
  const newest = page.items[0];
  const oldest = page.items.at(-1);
  const meets = memory.hasPage && timeline.items.some(({ id }) => id === oldest?.id);
  const stays = (message: ChatMessage) => {
    if (!newest || !oldest) return true;
    const time = timeOfMessage(message);
    // At the same time as an end, the server may have another order than the app.
    if (time > timeOfMessage(oldest) && time < timeOfMessage(newest)) return false;
    return !memory.hasPage || meets || compareConversationMessages(message, oldest) > 0;
  };
  return applyReadUpdates({
    items: mergeConversationMessages(timeline.items.filter(stays), [...page.items].reverse()),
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

/** Reactions may arrive out of order; the latest holds. */
export const reactToMessage = (timeline: Timeline, id: Id, reaction: Reaction): Timeline =>
  mapMessages(timeline, (message) => {
    const shownAt = message.chatEmojiReaction?.updatedAt;
    const isOutdated = shownAt && reaction.updatedAt && shownAt >= reaction.updatedAt;
    return message.id !== id || isOutdated ? message : { ...message, chatEmojiReaction: reaction };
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

export const withoutQuoteOf =
  (id: Id) =>
  (message: ChatMessage): ChatMessage =>
    message.replyTo?.id === id && !message.replyTo.deleted
      ? { ...message, replyTo: deletedQuote(id) }
      : message;

export const removeMessage = (timeline: Timeline, id: Id): Timeline =>
  mapMessages(
    { ...timeline, items: timeline.items.filter((message) => message.id !== id) },
    withoutQuoteOf(id),
  );

/** A message of the user that the server may not have yet. */
export interface Unsent {
  /** The copy that was made on the device. */
  message: ChatMessage;
  /** Stored messages that read like it, but were said before or belong to another copy. */
  others: readonly { id: Id }[];
  /** What was stored earlier was said before. */
  since: number;
  /** When it was last posted; null while the server can't have it. */
  postedAt: number | null;
  /** Its answer may still come. */
  isAwaited: boolean;
  /** The user has deleted it: if it arrives all the same, it has to go there too. */
  isDeleted: boolean;
}

/** The clocks of phone and server differ, and a post takes its time. */
const STORED_WITHIN_MS = 120_000;
/** Without a page only the time tells what was said before, so the clocks have to be closer. */
const CLOSE_CLOCKS_MS = 10_000;

/** `shown` are the messages that the user saw then, if a page had come. */
export const newUnsent = (message: ChatMessage, shown: readonly ChatMessage[], hasPage: boolean): Unsent => ({
  message,
  others: shown.filter((other) => readsLike(other, message)),
  since: timeOfMessage(message) - (hasPage ? STORED_WITHIN_MS : CLOSE_CLOCKS_MS),
  postedAt: null,
  isAwaited: false,
  isDeleted: false,
});

/**
 * The stored messages that the unsent ones have become, by the id of the copy. Where several read the same, each has
 * one: first those under way, whose answer will correct a mistake, and those that the user has deleted last.
 */
export function findArrivals(
  stored: readonly ChatMessage[],
  unsent: readonly Unsent[],
): ReadonlyMap<Id, ChatMessage> {
  const arrivals = new Map<Id, ChatMessage>();
  const taken = new Set<Id>();
  const turnOf = ({ isAwaited, isDeleted }: Unsent) => (isAwaited ? 0 : isDeleted ? 2 : 1);
  for (const send of [...unsent].sort((a, b) => turnOf(a) - turnOf(b))) {
    const { message, others, postedAt, isAwaited, isDeleted } = send;
    if (postedAt === null) continue;
    // The same text from another device must not be deleted with it, and only the time tells them apart: what was stored
    // between the first try and the latest counts as the other's. If it was this one after all, it shows again, and the
    // user can delete it; the other would be lost.
    const isClose = isDeleted && !isAwaited && message.messageType === 'text';
    const madeAt = timeOfMessage(message);
    const since = isClose ? Math.max(send.since, madeAt - CLOSE_CLOCKS_MS) : send.since;
    const until = postedAt + (isClose ? CLOSE_CLOCKS_MS : STORED_WITHIN_MS);
    const arrival = stored.find((candidate) => {
      const storedAt = timeOfMessage(candidate);
      return (
        storedAt > since &&
        storedAt < until &&
        !(isClose && storedAt >= madeAt + CLOSE_CLOCKS_MS && storedAt < postedAt) &&
        !taken.has(candidate.id) &&
        !others.some(({ id }) => id === candidate.id) &&
        readsLike(candidate, message)
      );
    });
    if (!arrival) continue;
    taken.add(arrival.id);
    arrivals.set(message.id, arrival);
  }
  return arrivals;
}

/** What the user sees: every message once, and none that they have deleted. */
export function withUnsent(
  stored: readonly ChatMessage[],
  unsent: readonly Unsent[],
): readonly ChatMessage[] {
  if (unsent.length === 0) return stored;
  const arrivals = findArrivals(stored, unsent);
  const deleted = unsent.filter(({ isDeleted }) => isDeleted).map(({ message }) => arrivals.get(message.id));
  const copies = unsent.filter(({ message, isDeleted }) => !isDeleted && !arrivals.has(message.id));
  return sortConversationMessages([
    ...stored.filter((message) => !deleted.includes(message)),
    ...copies.map(({ message }) => message),
  ]);
}
