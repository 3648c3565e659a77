import { createStore } from 'zustand';
import { failureText } from '@/core/api/request/errors';
import { randomId } from '@/core/api/request/randomId';
import { pickMaterial, type PickableMaterial } from '@/core/api/upload/material';
import type { ChatMessage, SendMessageRequest, SendMessageResult } from '@/core/records/chat';
import type { Id } from '@/core/records/shared';
import type { VoiceDraft } from '../shared/chatTimelineViewModel';
import {
  buildOptimisticReplyTo,
  clearMessageFailure,
  confirms,
  isOptimisticMessageId,
  markMessageFailed,
  OPTIMISTIC_ID_PREFIX,
} from '../shared/messageRules';
import {
  outgoingMaterial,
  outgoingText,
  outgoingVoice,
  uploadFailedText,
  type Outgoing,
  type OwnMessageType,
} from './outgoing';
import {
  addOwnMessage,
  changeMessage,
  mergeMessages,
  removeMessage,
  settleOwnMessage,
  type TimelineChange,
} from './timeline';

/** How the messages of one conversation reach the server. */
export interface MessageChannel {
  /**
   * `clientRequestId` stays the same over retries. An answer without message and id leaves the device-made copy in
   * the timeline until a page confirms it.
   */
  post(request: SendMessageRequest, clientRequestId: string): Promise<Partial<SendMessageResult>>;
  /** Where messages can be deleted. */
  remove?(messageId: Id): Promise<unknown>;
  /** Why no text or file can be begun now; the composer keeps what it holds. */
  refusal?(messages: readonly ChatMessage[]): string | null;
  /** Before each attempt and its upload; what it throws fails the send. */
  onAttempt?(messageType: OwnMessageType): void;
  onFailure?(): void;
}

export interface OutboxOptions {
  /** Whom files are uploaded for. */
  agentId: Id;
  channel: MessageChannel;
  messages: readonly ChatMessage[];
  changeTimeline(change: TimelineChange): void;
  onAdded(): void;
  /** An attempt is over; `failure` names what has failed. */
  onEnded(failure: string | null): void;
}

interface OutboxState {
  inputText: string;
  quotedMessage: ChatMessage | null;
  sendError: string | null;
  failedMessageIds: ReadonlySet<Id>;
}

interface PendingSend extends Outgoing {
  message: ChatMessage;
  clientRequestId: string;
  isRunning: boolean;
}

/** What the composer holds, and every message from there until the server has it. */
export class Outbox {
  readonly store = createStore<OutboxState>(() => ({
    inputText: '',
    quotedMessage: null,
    sendError: null,
    failedMessageIds: new Set(),
  }));
  #options: OutboxOptions;
  readonly #pending = new Map<Id, PendingSend>();
  /** By the id of their copy: a menu that was opened on a copy outlasts it. */
  readonly #stored = new Map<Id, ChatMessage>();
  readonly #deleting = new Set<Id>();
  /** Earlier messages that read like an unsent one: a timeline that didn't know them would take them for it. */
  #lookAlikes: readonly ChatMessage[] = [];
  #lastMadeAt = 0;

  constructor(options: OutboxOptions) {
    this.#options = options;
  }

  use(options: OutboxOptions): void {
    this.#options = options;
  }

  /** The chat closes. Tells whether anything is still unsent. */
  leave(): boolean {
    const { messages } = this.#options;
    for (const [id, { isRunning }] of this.#pending) {
      // Only its answer was lost: the stored message has taken the copy's place.
      if (!isRunning && !messages.some((shown) => shown.id === id)) this.#pending.delete(id);
    }
    const copies = messages.filter(({ id }) => this.#pending.has(id));
    this.#lookAlikes = messages.filter(
      (shown) => !isOptimisticMessageId(shown.id) && copies.some((copy) => confirms(shown, copy)),
    );
    return this.#pending.size > 0;
  }

  /** For a timeline that begins anew. */
  showUnsent(): void {
    const lookAlikes = this.#lookAlikes;
    if (lookAlikes.length > 0)
      this.#options.changeTimeline((timeline) => mergeMessages(timeline, lookAlikes));
    for (const { message, content } of this.#pending.values())
      this.#options.changeTimeline((timeline) => addOwnMessage(timeline, { ...message, ...content }));
  }

  readonly setInputText = (inputText: string): void => this.store.setState({ inputText });
  readonly setSendError = (sendError: string | null): void => this.store.setState({ sendError });
  readonly setQuotedMessage = (quotedMessage: ChatMessage | null): void =>
    this.store.setState({ quotedMessage });

  readonly sendText = (): void => {
    if (this.#refuses()) return;
    const text = this.store.getState().inputText.trim();
    if (text) this.#send(outgoingText(text));
    else this.setSendError('Message cannot be empty.');
  };

  /** Lets the user pick a file, and sends it with the composer's text as its caption. */
  readonly pickAndSendMaterial = async (kind: PickableMaterial): Promise<void> => {
    if (this.#refuses()) return;
    try {
      const file = await pickMaterial(kind);
      const caption = this.store.getState().inputText.trim();
      if (file) this.#send(outgoingMaterial(this.#options.agentId, file, caption));
    } catch (error) {
      this.setSendError(failureText(error, uploadFailedText()));
    }
  };

  readonly sendVoiceDraft = (recording: VoiceDraft): void =>
    this.#send(outgoingVoice(recording), `-${recording.clientSessionId}`);

  readonly retryMessage = (id: Id): void => {
    const send = this.#pending.get(id);
    if (send && !send.isRunning) void this.#run(send);
  };

  readonly deleteMessage = async (message: ChatMessage): Promise<void> => {
    const stored = this.#stored.get(message.id);
    const { id } = stored ?? message;
    if (this.#deleting.has(id)) return;
    this.#deleting.add(id);
    try {
      if (!isOptimisticMessageId(id)) await this.#options.channel.remove?.(id);
      this.forgetMessage(id);
    } catch (error) {
      this.setSendError(failureText(error, 'Failed to delete message.'));
      // One that was deleted under way has left the timeline already.
      if (stored) this.#options.changeTimeline((timeline) => settleOwnMessage(timeline, message.id, stored));
    } finally {
      this.#deleting.delete(id);
    }
  };

  /** Takes a deleted message out of the timeline, its quotes and the composer. */
  readonly forgetMessage = (id: Id): void => {
    this.#pending.delete(id);
    this.#options.changeTimeline((timeline) => removeMessage(timeline, id));
    this.store.setState(({ failedMessageIds, quotedMessage }) => ({
      failedMessageIds: clearMessageFailure(failedMessageIds, id),
      quotedMessage: quotedMessage?.id === id ? null : quotedMessage,
    }));
  };

  #refuses(): boolean {
    const refusal = this.#options.channel.refusal?.(this.#options.messages);
    if (refusal) this.setSendError(refusal);
    return Boolean(refusal);
  }

  #send(outgoing: Outgoing, idSuffix = ''): void {
    // Two messages of one millisecond would share their id.
    this.#lastMadeAt = Math.max(Date.now(), this.#lastMadeAt + 1);
    const message: ChatMessage = {
      ...outgoing.content,
      id: `${OPTIMISTIC_ID_PREFIX}${this.#lastMadeAt}${idSuffix}`,
      direction: 'to_agent',
      body: outgoing.body,
      read: false,
      readAt: null,
      createdAt: new Date(this.#lastMadeAt).toISOString(),
      replyTo: buildOptimisticReplyTo(this.store.getState().quotedMessage),
      chatEmojiReaction: null,
    };
    const send = { ...outgoing, message, clientRequestId: randomId('message', '-'), isRunning: false };
    this.#pending.set(message.id, send);
    this.#options.changeTimeline((timeline) => addOwnMessage(timeline, message));
    this.store.setState({ inputText: '', quotedMessage: null });
    this.#options.onAdded();
    void this.#run(send);
  }

  async #run(send: PendingSend): Promise<void> {
    const { id, replyTo } = send.message;
    const isDeleted = () => !this.#pending.has(id);
    send.isRunning = true;
    this.store.setState(({ failedMessageIds }) => ({
      sendError: null,
      failedMessageIds: clearMessageFailure(failedMessageIds, id),
    }));
    try {
      this.#options.channel.onAttempt?.(send.content.messageType);
      if (send.upload) await this.#upload(send, send.upload);
      if (isDeleted()) return;
      const request = { ...send.content, body: send.body, replyToMessageId: replyTo?.id ?? null };
      this.#settle(send, await this.#options.channel.post(request, send.clientRequestId));
      this.#options.onEnded(null);
    } catch (error) {
      if (isDeleted()) return;
      this.#options.channel.onFailure?.();
      this.store.setState(({ failedMessageIds }) => ({
        sendError: failureText(error, send.failureFallback),
        failedMessageIds: markMessageFailed(failedMessageIds, id),
      }));
      this.#options.onEnded(send.failureFallback);
    } finally {
      send.isRunning = false;
    }
  }

  /** Keeps the result, so that a retry repeats only what failed. */
  async #upload(send: PendingSend, upload: NonNullable<Outgoing['upload']>): Promise<void> {
    const content = await upload();
    send.content = content;
    send.upload = undefined;
    this.#options.changeTimeline((timeline) =>
      changeMessage(timeline, send.message.id, (message) => ({ ...message, ...content })),
    );
  }

  #settle(
    { message, content }: PendingSend,
    { conversationMessage, messageId }: Partial<SendMessageResult>,
  ): void {
    const wasDeleted = !this.#pending.delete(message.id);
    const stored = conversationMessage ?? (messageId ? { ...message, ...content, id: messageId } : null);
    this.setSendError(null);
    if (!stored) return;
    this.#stored.set(message.id, stored);
    if (wasDeleted) void this.deleteMessage(message);
    else this.#options.changeTimeline((timeline) => settleOwnMessage(timeline, message.id, stored));
  }
}
