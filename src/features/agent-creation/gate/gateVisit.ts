import { createStore } from 'zustand';
import { fetchOracleConversation, sendOracleConversationMessage } from '@/core/api/oracle/oracleGate';
import { streamOracleConversationEvents } from '@/core/api/oracle/oracleStream';
import { failureText } from '@/core/api/request/errors';
import { isRecord } from '@/core/format/untyped';
import { TRUSTED_FOR_MS } from '@/core/realtime/socketKeeper';
import type { ChatMessage, OracleConversationPage, SendMessageResult } from '@/core/records/chat';
import type { HomeAgent } from '@/core/records/home';
import type { Id } from '@/core/records/shared';
import type { OracleStreamEvent } from '@/core/records/stream';
import { compareConversationMessages } from '@/features/chat/shared/messageRules';
import type { Conversation, MessageChannel } from '@/features/chat/shared/useConversation';
import { onForeground } from '@/platform/app/onForeground';
import { GateFunnel } from './gateFunnel';
import { getOracleVerdictData, isOracleCooldownActive, isOracleCooldownError } from './verdictRules';

/** A turn whose end got lost doesn't keep the dots moving for good. */
const TURN_LIMIT_MS = 120_000;

export const LOAD_FAILED = 'Failed to load Oracle Gate.';
const STREAM_FAILED = 'Oracle connection failed.';

interface GateState {
  latestChallengeResult: ChatMessage | null;
  isAwaitingOracleReply: boolean;
}

const isOracles = ({ direction }: ChatMessage) => direction === 'to_parent';

function textOfErrorEvent(data: unknown): string {
  const text = isRecord(data) ? data.message : data;
  return typeof text === 'string' && text.trim() ? text : 'Oracle is unavailable right now.';
}

/** What the gate adds to a conversation: the Oracle's event stream, its turns and its verdict. */
export class GateVisit {
  readonly store = createStore<GateState>(() => ({
    latestChallengeResult: null,
    isAwaitingOracleReply: false,
  }));
  readonly #funnel = new GateFunnel();
  /** What the Oracle is known to have said, to tell what is new on a page. */
  readonly #heard = new Map<Id, ChatMessage>();
  #conversation: Conversation | null = null;
  #isOpen = false;
  #hasPage = false;
  #stream: AbortController | null = null;
  #runningSends = 0;
  /** The user's own messages that the stream has repeated while a send was running. */
  #echoes: ChatMessage[] = [];
  #turnTimer: ReturnType<typeof setTimeout> | undefined;
  /** The stream has ended during this turn before. */
  #hasCaughtUp = false;
  /** The banner text that a page will prove outdated. */
  #outage: string | null = null;

  use(conversation: Conversation): void {
    this.#conversation = conversation;
  }

  /** Returns the way to end the visit. */
  open(): () => void {
    this.#isOpen = true;
    this.#funnel.opened();
    const unsubscribe = onForeground((awayMs) => {
      // Until a new stream is open, it misses what is said.
      if (!this.#stream || awayMs >= TRUSTED_FOR_MS) this.#reconnect();
    });
    return () => {
      unsubscribe();
      this.#isOpen = false;
      this.#stream?.abort();
      this.#stream = null;
      clearTimeout(this.#turnTimer);
      this.#funnel.left();
    };
  }

  readonly loadPage = async (cursor: string | null): Promise<OracleConversationPage> => {
    const page = await fetchOracleConversation(cursor);
    if (!this.#isOpen) return page;
    if (cursor) this.#keepVerdict(page.latestChallengeResult);
    else this.#takeNewestPage(page);
    return page;
  };

  readonly onLoadFailure = (error: unknown): void => this.#reportOutage(failureText(error, LOAD_FAILED));

  readonly post: MessageChannel['post'] = async (request, ...rest) => {
    const answer = await this.#send(request, ...rest);
    this.#funnel.replied(request.messageType);
    if (!this.#isOpen) return answer;
    // The reply may overtake the answer to the send.
    const sent = answer.conversationMessage;
    const isAnswered =
      sent && [...this.#heard.values()].some((said) => compareConversationMessages(said, sent) > 0);
    if (!isAnswered) {
      this.#hasCaughtUp = false;
      this.#setAwaiting(true);
    }
    // A message that gets through also shows that a cooldown is over, which only a page tells.
    if (!this.#stream || this.#isCoolingDown) this.#catchUp();
    return answer;
  };

  readonly onSendFailure = (): void => this.#setAwaiting(false);

  /** A verdict may come before its agent exists; the newest page then has it. */
  async findGrantedAgent(): Promise<HomeAgent | undefined> {
    if (!this.#verdict?.homeAgent) {
      const page = await fetchOracleConversation().catch(() => null);
      if (page?.latestChallengeResult) this.#takeVerdict(page.latestChallengeResult);
    }
    return this.#verdict?.homeAgent;
  }

  get #verdict() {
    return getOracleVerdictData(this.store.getState().latestChallengeResult);
  }

  get #isCoolingDown(): boolean {
    return isOracleCooldownActive(this.#verdict);
  }

  /**
   * A retry after a cooldown is too late for its echo to be matched with the bubble that waited, and the message would
   * show twice. So echoes wait for the answer, which names the message.
   */
  async #send(...message: Parameters<MessageChannel['post']>): Promise<Partial<SendMessageResult>> {
    this.#runningSends += 1;
    try {
      const answer = await sendOracleConversationMessage(...message);
      this.#echoes = this.#echoes.filter(({ id }) => id !== answer.conversationMessage?.id);
      return answer;
    } finally {
      this.#runningSends -= 1;
      if (this.#runningSends === 0) for (const echo of this.#echoes.splice(0)) this.#takeMessage(echo);
    }
  }

  /** The stream has no replay: what was missed comes with the newest page, which then opens it. */
  #catchUp(): void {
    void this.#conversation?.viewModel.reload();
  }

  /** A connection can die without a sign, above all while the phone sleeps. */
  #reconnect(): void {
    if (this.#stream) {
      this.#stream.abort();
      void this.#listen();
    }
    this.#catchUp();
  }

  #takeNewestPage({ data, latestChallengeResult: verdict }: OracleConversationPage): void {
    const said = data.filter(isOracles);
    if (this.#hasPage || this.#funnel.hasReplied) {
      if (verdict && verdict.id !== this.store.getState().latestChallengeResult?.id)
        this.#takeVerdict(verdict);
      for (const message of said.reverse()) if (!this.#heard.has(message.id)) this.#takeMessage(message);
    } else {
      for (const message of said) this.#heard.set(message.id, message);
      if (getOracleVerdictData(verdict)) this.#funnel.foundEarlierVerdict();
      const newestUnread = said.find(({ read }) => !read);
      if (newestUnread) void this.#conversation?.markRead(newestUnread);
    }
    this.#hasPage = true;
    this.#keepVerdict(verdict);
    this.#endOutage();
    if (!this.#stream && !this.#isCoolingDown) void this.#listen();
  }

  async #listen(): Promise<void> {
    const stream = (this.#stream = new AbortController());
    try {
      await streamOracleConversationEvents({ signal: stream.signal, onEvent: this.#takeEvent });
    } catch (error) {
      if (!stream.signal.aborted && !isOracleCooldownError(error))
        this.#reportOutage(failureText(error, STREAM_FAILED));
    }
    if (this.#stream !== stream) return;
    this.#stream = null;
    // The reply that is awaited may have been missed. Once a turn: a server may end each new stream at once.
    if (this.#hasCaughtUp || !this.store.getState().isAwaitingOracleReply) return;
    this.#hasCaughtUp = true;
    this.#catchUp();
  }

  readonly #takeEvent = (event: OracleStreamEvent): void => {
    switch (event.event) {
      case 'conversation_message':
        if (this.#runningSends > 0 && !isOracles(event.data)) return void this.#echoes.push(event.data);
        return this.#takeMessage(event.data);
      case 'turn_started':
        return this.#setAwaiting(true);
      case 'done':
        return this.#setAwaiting(false);
      case 'error':
        this.#setAwaiting(false);
        return this.#conversation?.viewModel.setSendError(textOfErrorEvent(event.data));
      case 'heartbeat':
    }
  };

  #takeMessage(message: ChatMessage): void {
    this.#takeVerdict(message);
    this.#conversation?.receive(message);
    if (!isOracles(message)) return;
    this.#heard.set(message.id, message);
    this.#funnel.oracleSpoke();
    this.#setAwaiting(false);
  }

  #takeVerdict(message: ChatMessage): void {
    const verdict = getOracleVerdictData(message);
    if (verdict) this.#funnel.judged(verdict);
    if (message.messageType === 'oracle_verdict_card') this.#keepVerdict(message);
  }

  /** A slow page must not bring back the denial that came before the key. */
  #keepVerdict(message: ChatMessage | null): void {
    const held = this.store.getState().latestChallengeResult;
    if (message && (!held || compareConversationMessages(message, held) >= 0)) {
      this.store.setState({ latestChallengeResult: message });
    }
  }

  #setAwaiting(isAwaitingOracleReply: boolean): void {
    clearTimeout(this.#turnTimer);
    if (isAwaitingOracleReply) {
      this.#turnTimer = setTimeout(() => {
        this.#setAwaiting(false);
        this.#reconnect();
      }, TURN_LIMIT_MS);
    } else this.#hasCaughtUp = false;
    this.store.setState({ isAwaitingOracleReply });
  }

  #reportOutage(text: string): void {
    this.#outage = text;
    this.#conversation?.viewModel.setSendError(text);
  }

  #endOutage(): void {
    const composer = this.#conversation?.viewModel;
    if (this.#outage && composer?.sendError === this.#outage) composer.setSendError(null);
    this.#outage = null;
  }
}
