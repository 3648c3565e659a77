import { createStore } from 'zustand';
import { failureText } from '@/core/api/request/errors';
import { pickMaterial, type PickableMaterial } from '@/core/api/upload/material';
import type { Fields } from '@/core/format/untyped';
import type { ChatMessage } from '@/core/records/chat';
import type { Id } from '@/core/records/shared';
import type { VoiceDraft } from '../shared/chatTimelineViewModel';
import type { MessageChannel, OpenChat, Outbox } from './outbox';
import { outgoingMaterial, outgoingText, outgoingVoice, uploadFailedText, type Outgoing } from './outgoing';
import { removeMessage, type TimelineChange } from './timeline';

export interface ComposerOptions {
  /** Whom files are uploaded for. */
  agentId: Id;
  channel: MessageChannel;
  messages: readonly ChatMessage[];
  /** A page has arrived. */
  isLoaded: boolean;
  changeTimeline(change: TimelineChange): void;
  onAdded(): void;
  onEnded(hasFailed: boolean): void;
}

interface ComposerState {
  inputText: string;
  quotedMessage: ChatMessage | null;
  sendError: string | null;
  /** The copy that the error is about. */
  failedId: Id | null;
  /** The error says why nothing could be begun. */
  isRefusal: boolean;
}

/** What the user is writing in one open chat, and what they do with its messages. */
export class Composer implements OpenChat {
  readonly store = createStore<ComposerState>(() => ({
    inputText: '',
    quotedMessage: null,
    sendError: null,
    failedId: null,
    isRefusal: false,
  }));
  readonly #outbox: Outbox;
  #options: ComposerOptions;
  /** Of the file that is being picked. */
  #caption: string | null = null;

  constructor(outbox: Outbox, options: ComposerOptions) {
    this.#outbox = outbox;
    this.#options = options;
  }

  use(options: ComposerOptions): void {
    this.#options = options;
  }

  get channel(): MessageChannel {
    return this.#options.channel;
  }

  readonly changeTimeline = (change: TimelineChange): void => this.#options.changeTimeline(change);
  readonly onEnded = (hasFailed: boolean): void => this.#options.onEnded(hasFailed);
  readonly showError = (sendError: string, failedId: Id | null = null): void =>
    this.store.setState({ sendError, failedId, isRefusal: false });

  readonly setInputText = (inputText: string): void => this.store.setState({ inputText });
  readonly setSendError = (sendError: string | null): void =>
    this.store.setState({ sendError, failedId: null, isRefusal: false });
  readonly setQuotedMessage = (quotedMessage: ChatMessage | null): void =>
    this.store.setState({ quotedMessage });

  readonly unfinished = (isClosing: boolean) => {
    const { inputText, quotedMessage } = this.store.getState();
    // A caption still goes with its file once the chat has closed.
    const isSent = isClosing && inputText === this.#caption;
    return inputText.trim() && !isSent ? { inputText, quotedMessage } : null;
  };
  readonly takeUp = ({ inputText, quotedMessage }: Fields): void => {
    if (typeof inputText !== 'string' || this.store.getState().inputText) return;
    this.store.setState({ inputText, quotedMessage: quotedMessage as ChatMessage | null });
  };

  readonly sendText = (): void => {
    if (this.#refuses()) return;
    const text = this.store.getState().inputText.trim();
    if (text) this.#send(outgoingText(text));
    else this.setSendError('Message cannot be empty.');
  };

  /** Lets the user pick a file, and sends it with the composer's text as its caption. */
  readonly pickAndSendMaterial = async (kind: PickableMaterial): Promise<void> => {
    if (this.#refuses()) return;
    const { inputText: caption } = this.store.getState();
    this.#caption = caption;
    this.#outbox.store.setState(({ picking }) => ({ picking: picking + 1 }));
    try {
      const file = await pickMaterial(kind);
      if (!file) return;
      // A phone takes a while to copy a large file. Who has written on meanwhile isn't done yet.
      const { inputText, quotedMessage } = this.store.getState();
      const isUnfinished = inputText !== caption;
      this.#send(outgoingMaterial(this.#options.agentId, file, isUnfinished ? '' : caption.trim()));
      if (isUnfinished) this.store.setState({ inputText, quotedMessage });
    } catch (error) {
      this.setSendError(failureText(error, uploadFailedText()));
      this.onEnded(true);
    } finally {
      this.#caption = null;
      this.#outbox.store.setState(({ picking }) => ({ picking: picking - 1 }));
    }
  };

  readonly sendVoiceDraft = (recording: VoiceDraft): void =>
    this.#send(outgoingVoice(recording), `-${recording.clientSessionId}`);

  readonly retryMessage = (id: Id): void => {
    this.setSendError(null);
    void this.#outbox.run(id, this);
  };

  readonly deleteMessage = (message: ChatMessage): Promise<void> =>
    this.#outbox.deleteMessage(message, this, this.#options.messages);

  /** Takes a deleted message out of the timeline, its quotes and the composer. */
  readonly forgetMessage = (id: Id): void => {
    this.changeTimeline((timeline) => removeMessage(timeline, id));
    this.#outbox.forgetQuotesOf(id);
    if (this.store.getState().quotedMessage?.id === id) this.setQuotedMessage(null);
  };

  #refuses(): boolean {
    const refusal = this.channel.refusal?.(this.#options.messages);
    if (refusal) this.store.setState({ sendError: refusal, failedId: null, isRefusal: true });
    return Boolean(refusal);
  }

  #send(outgoing: Outgoing, idSuffix?: string): void {
    const { messages: shown, isLoaded: hasPage, onAdded } = this.#options;
    const { quotedMessage: quoted } = this.store.getState();
    this.store.setState({ inputText: '', quotedMessage: null, sendError: null });
    this.#outbox.send(outgoing, this, { shown, hasPage, quoted }, idSuffix);
    onAdded();
  }
}
