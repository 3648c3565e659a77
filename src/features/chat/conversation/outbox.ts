import { createStore } from 'zustand';
import { failureText, isApiException, isRefusal } from '@/core/api/request/errors';
import { randomId } from '@/core/api/request/randomId';
import { LOOK_LIMIT_MS } from '@/core/api/request/writeOnce';
import { inTime } from '@/core/commands/inTime';
import { isRecord } from '@/core/format/untyped';
import type { ChatMessage, SendMessageRequest, SendMessageResult } from '@/core/records/chat';
import type { Id } from '@/core/records/shared';
import { currentSessionEpoch, sameUserCheck } from '@/core/session/identity';
import { loadUnsentTexts, saveUnsentTexts } from '@/core/stores/unsentTextsStore';
import {
  buildOptimisticReplyTo,
  clearMessageFailure,
  isOptimisticMessageId,
  markMessageFailed,
  OPTIMISTIC_ID_PREFIX,
  readsLike,
  timeOfMessage,
} from '../shared/messageRules';
import type { Outgoing, OwnMessageType } from './outgoing';
import {
  addLiveMessage,
  findArrivals,
  newUnsent,
  withoutQuoteOf,
  type TimelineChange,
  type Unsent,
} from './timeline';

/** How the messages of one conversation reach the server. */
export interface MessageChannel {
  /**
   * `clientRequestId` stays the same over retries, and `others` are earlier messages that read the same. An answer
   * without message and id leaves the copy in the timeline until a page brings the stored message.
   */
  post(
    request: SendMessageRequest,
    clientRequestId: string,
    others: readonly { id: Id }[],
  ): Promise<Partial<SendMessageResult>>;
  /** The newest messages, oldest first: they tell whether a message whose answer was lost has arrived. */
  loadNewest?(): Promise<readonly ChatMessage[]>;
  /** Where messages can be deleted. */
  remove?(messageId: Id): Promise<unknown>;
  /** Why no text or file can be begun now; the composer keeps what it holds. */
  refusal?(messages: readonly ChatMessage[]): string | null;
  /** Before each attempt and its upload; what it throws fails the send. */
  onAttempt?(messageType: OwnMessageType): void;
  onFailure?(): void;
  /** The server has a message, even if its answer was lost. */
  onStored?(): void;
}

/** One of the places where the conversation is open. */
export interface OpenChat {
  readonly channel: MessageChannel;
  changeTimeline(change: TimelineChange): void;
  forgetMessage(id: Id): void;
  /** With the copy that the text is about, if it is about one. */
  showError(text: string, copyId?: Id): void;
  /** An attempt is over. */
  onEnded(hasFailed: boolean): void;
}

/** What the user had before them when they pressed Send. */
interface SendContext {
  shown: readonly ChatMessage[];
  hasPage: boolean;
  quoted: ChatMessage | null;
}

interface Send extends Unsent, Outgoing {
  clientRequestId: string;
  isRunning: boolean;
}

const isSend = (value: unknown): value is Send =>
  isRecord(value) &&
  isRecord(value.message) &&
  Array.isArray(value.others) &&
  typeof value.clientRequestId === 'string';

interface OutboxState {
  sends: readonly Send[];
  failedMessageIds: ReadonlySet<Id>;
  /** How many files are being picked. It takes long if the phone has to download one first. */
  picking: number;
}

/**
 * The user's messages to one agent, until the server has them. It outlasts the chats that show them, of which two may
 * be open at once. Its texts outlast the app, too, but not the session.
 */
export class Outbox {
  readonly store = createStore<OutboxState>(() => ({ sends: [], failedMessageIds: new Set(), picking: 0 }));
  readonly #chats = new Set<OpenChat>();
  readonly #checkUser = sameUserCheck();
  /** By the id of their copy: a menu that was opened on a copy outlasts it. */
  readonly #stored = new Map<Id, ChatMessage>();
  readonly #deleting = new Set<Id>();
  /** Copies from an earlier run of the app, until a page shows which of them have arrived. */
  #earlier: readonly Id[] = [];
  readonly #reading: Promise<void>;
  #lastMadeAt = 0;

  /** `key` is the user's and the agent's own. */
  constructor(key: string) {
    this.#reading = this.#keepTexts(key);
  }

  /** Returns the way to close it. */
  open(chat: OpenChat): () => void {
    this.#chats.add(chat);
    return () => void this.#chats.delete(chat);
  }

  send(outgoing: Outgoing, from: OpenChat, { shown, hasPage, quoted }: SendContext, idSuffix = ''): void {
    // Two messages of one millisecond would share their id, and on a phone whose clock is late the new one would stand
    // above the latest.
    const latest = shown.at(-1);
    this.#lastMadeAt = Math.max(Date.now(), this.#lastMadeAt + 1, latest ? timeOfMessage(latest) + 1 : 0);
    const message: ChatMessage = {
      ...outgoing.content,
      id: `${OPTIMISTIC_ID_PREFIX}${this.#lastMadeAt}${idSuffix}`,
      direction: 'to_agent',
      body: outgoing.body,
      read: false,
      readAt: null,
      createdAt: new Date(this.#lastMadeAt).toISOString(),
      replyTo: buildOptimisticReplyTo(quoted),
      chatEmojiReaction: null,
    };
    const send = {
      ...outgoing,
      // A chat that was just opened may not show yet what was said a moment ago.
      ...newUnsent(message, [...shown, ...this.#stored.values()], hasPage),
      clientRequestId: randomId('message', '-'),
      isRunning: false,
    };
    this.store.setState(({ sends }) => ({ sends: [...sends, send] }));
    void this.run(message.id, from);
  }

  /**
   * For a chat that has its first page: what an earlier run of the app left unsent, and isn't there, has failed. It can't
   * be retried before, as not every retry of a message that has arrived is recognised.
   */
  async takeUp(chat: OpenChat): Promise<void> {
    await this.#reading;
    const earlier = this.#earlier;
    this.#earlier = [];
    for (const id of earlier) {
      this.#change(id, { isRunning: false });
      const send = this.#find(id);
      if (send?.isDeleted) void this.#withdraw(id, chat);
      else if (send) this.#markFailed(id, true);
    }
  }

  /** Sends it for the first time or again. */
  async run(id: Id, from: OpenChat): Promise<void> {
    const begun = this.#find(id);
    if (!begun || begun.isRunning) return;
    this.#change(id, { isRunning: true });
    this.#markFailed(id, false);
    try {
      from.channel.onAttempt?.(begun.content.messageType);
      if (begun.upload) {
        const content = await begun.upload();
        // Kept, so that a retry repeats only what failed.
        this.#change(id, ({ message }) => ({
          content,
          upload: undefined,
          message: { ...message, ...content },
        }));
      }
      this.#checkUser();
      const stored = await this.#post(id, from.channel);
      this.#checkUser();
      if (stored) await this.#settle(id, stored, from);
      from.onEnded(false);
    } catch (error) {
      const failed = this.#find(id);
      if (failed?.isDeleted) return void this.#withdraw(id, from);
      if (!failed) return;
      from.channel.onFailure?.();
      this.#markFailed(id, true);
      from.showError(failureText(error, failed.failureFallback), id);
      from.onEnded(true);
    } finally {
      this.#change(id, { isRunning: false });
    }
  }

  /** For a chat whose messages have changed: some may be what was taken for unsent. */
  takeArrivals(messages: readonly ChatMessage[], chat: OpenChat): void {
    for (const [id, stored] of findArrivals(messages, this.store.getState().sends)) {
      const { sends } = this.store.getState();
      // It may be one that is under way, whose answer will tell.
      if (!sends.some(({ isRunning, message }) => isRunning && readsLike(message, stored)))
        void this.#settle(id, stored, chat);
    }
  }

  /**
   * The user may have chosen the copy of a message that has been stored since, or, from a page, one whose answer is still
   * awaited.
   */
  async deleteMessage(message: ChatMessage, from: OpenChat, shown: readonly ChatMessage[]): Promise<void> {
    const stored = shown.filter((other) => !isOptimisticMessageId(other.id));
    // What has become of deleted ones isn't shown.
    const sends = this.store.getState().sends.filter(({ isDeleted }) => !isDeleted);
    const awaited = [...findArrivals(stored, sends)];
    const id = awaited.find(([, arrival]) => arrival.id === message.id)?.[0] ?? message.id;
    const send = this.#find(id);
    if (send?.postedAt === null) return this.#drop(id);
    if (!send) {
      const storedId = this.#stored.get(id)?.id ?? id;
      if (!isOptimisticMessageId(storedId)) await this.#remove(storedId, from);
      return;
    }
    this.#change(id, { isDeleted: true });
    this.#markFailed(id, false);
    if (!send.isRunning) await this.#withdraw(id, from);
  }

  /** For quotes of a deleted message. */
  forgetQuotesOf(id: Id): void {
    const withoutQuote = withoutQuoteOf(id);
    this.store.setState(({ sends }) => ({
      sends: sends.map((send) => ({ ...send, message: withoutQuote(send.message) })),
    }));
  }

  async #keepTexts(key: string): Promise<void> {
    const epoch = currentSessionEpoch();
    const save = () => {
      if (epoch !== currentSessionEpoch()) return;
      const texts = this.store.getState().sends.filter(({ message }) => message.messageType === 'text');
      saveUnsentTexts(
        key,
        texts.map(({ others, ...send }) => ({
          ...send,
          others: others.map(({ id }) => ({ id })),
          isAwaited: false,
          // Until `takeUp` knows more.
          isRunning: true,
        })),
      );
    };
    const earlier = (await loadUnsentTexts(key)).filter(isSend);
    this.#earlier = earlier.map(({ message }) => message.id);
    // A message is added and posted in one go, and must not be saved as one that was never posted.
    this.store.subscribe(() => void Promise.resolve().then(save));
    this.store.setState(({ sends }) => ({ sends: [...earlier, ...sends] }));
  }

  /** Gives the stored message; null if the server has it, but it isn't known yet which one it is. */
  async #post(id: Id, channel: MessageChannel): Promise<ChatMessage | null> {
    const send = this.#find(id);
    // Deleted during its upload.
    if (!send) return null;
    const { message, content, body, clientRequestId, others, postedAt } = send;
    this.#change(id, { postedAt: Date.now(), isAwaited: true });
    try {
      const request = { ...content, body, replyToMessageId: message.replyTo?.id ?? null };
      const { conversationMessage, messageId } = await channel.post(request, clientRequestId, others);
      const storedId = conversationMessage?.id ?? messageId;
      if (this.#find(id)?.others.some((other) => other.id === storedId)) {
        // Another copy of the same words has been taken for it, and may never have been stored: the next try stores that.
        this.#change(id, { clientRequestId: randomId('message', '-') });
        throw new Error('This message belongs to another copy.');
      }
      return conversationMessage ?? (messageId ? { ...message, id: messageId } : null);
    } catch (error) {
      // Refused this time, it may still have arrived before.
      this.#change(id, { isAwaited: false, ...(isRefusal(error) && { postedAt }) });
      const newest = (await this.#look(id, channel)) ?? [];
      const arrived = findArrivals(newest, this.store.getState().sends).get(id);
      if (!arrived || this.#find(id)?.isDeleted) throw error;
      return arrived;
    }
  }

  /** Deletes a message whose answer was lost. If the server can't be asked, the next page that shows it does. */
  async #withdraw(id: Id, from: OpenChat): Promise<void> {
    const newest = await this.#look(id, from.channel);
    const send = this.#find(id);
    if (!newest || !send) return;
    // The same words on a later page are more likely said again, perhaps on another device.
    if (findArrivals(newest, [send]).size === 0) this.#drop(id);
    else this.takeArrivals(newest, from);
  }

  /** The newest messages, if this one may be among them; null if the server can't be asked. */
  async #look(id: Id, { loadNewest }: MessageChannel): Promise<readonly ChatMessage[] | null> {
    if (!this.#find(id)?.postedAt) return [];
    try {
      this.#checkUser();
      const newest = loadNewest ? await inTime(loadNewest(), LOOK_LIMIT_MS) : null;
      this.#checkUser();
      return newest;
    } catch {
      return null;
    }
  }

  async #settle(id: Id, stored: ChatMessage, chat: OpenChat): Promise<void> {
    this.#stored.set(id, stored);
    this.store.setState(({ sends }) => ({
      sends: sends.map((send) =>
        send.message.id === id
          ? { ...send, isRunning: true }
          : // It is accounted for, and no other copy may take it for itself.
            { ...send, others: [...send.others, stored] },
      ),
    }));
    const isGone = this.#find(id)?.isDeleted && (await this.#remove(stored.id, chat));
    if (!isGone) {
      chat.channel.onStored?.();
      for (const open of this.#chats) open.changeTimeline((timeline) => addLiveMessage(timeline, stored));
    }
    this.#drop(id);
  }

  /** False if the server keeps the message. */
  async #remove(id: Id, { channel, showError }: OpenChat): Promise<boolean> {
    if (this.#deleting.has(id)) return true;
    this.#deleting.add(id);
    try {
      this.#checkUser();
      await channel.remove?.(id);
    } catch (error) {
      // Another device may have been faster.
      if (!isApiException(error) || error.statusCode !== 404) {
        showError(failureText(error, 'Failed to delete message.'));
        return false;
      }
    } finally {
      this.#deleting.delete(id);
    }
    for (const open of this.#chats) open.forgetMessage(id);
    return true;
  }

  readonly #find = (id: Id): Send | undefined =>
    this.store.getState().sends.find(({ message }) => message.id === id);

  #change(id: Id, change: Partial<Send> | ((send: Send) => Partial<Send>)): void {
    this.store.setState(({ sends }) => ({
      sends: sends.map((send) =>
        send.message.id === id
          ? { ...send, ...(typeof change === 'function' ? change(send) : change) }
          : send,
      ),
    }));
  }

  #drop(id: Id): void {
    this.store.setState(({ sends }) => ({ sends: sends.filter(({ message }) => message.id !== id) }));
    this.#markFailed(id, false);
  }

  #markFailed(id: Id, hasFailed: boolean): void {
    this.store.setState(({ failedMessageIds }) => ({
      failedMessageIds: (hasFailed ? markMessageFailed : clearMessageFailure)(failedMessageIds, id),
    }));
  }
}
