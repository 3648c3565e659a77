import { fetchConversation } from '@/core/api/home';
import { explainedFailure, isApiException } from '@/core/api/request/errors';
import { writeOnce, type Since } from '@/core/api/request/writeOnce';
import { respondDmRequest, sendIntroToAgent } from '@/core/api/social';
import type { ChatMessage, SendMessageResult } from '@/core/records/chat';
import type { Id } from '@/core/records/shared';
import { sameUserCheck } from '@/core/session/identity';
import type { OwnMessageType } from '../conversation/outgoing';
import { isOptimisticMessageId } from '../shared/messageRules';

const AWAITING_REPLY = "They haven't replied to your hello yet — you can continue once they respond.";
const TEXT_FIRST = 'Say hi with a text message first.';
const NO_HELLO_NEEDED = 409;
const ANSWERED_ALREADY = 409;

/** The first text to a stranger's agent: a request that the agent must answer before the conversation goes on. */
export class Hello {
  readonly #agentId: Id;
  #stage: 'pending' | 'underWay' | 'sent' | 'none';

  constructor(agentId: Id, isPending: boolean) {
    this.#agentId = agentId;
    this.#stage = isPending ? 'pending' : 'none';
  }

  get isPending(): boolean {
    return this.#stage === 'pending';
  }

  get isSent(): boolean {
    return this.#stage === 'sent';
  }

  /** Why the user has to wait, if so. */
  refusal(messages: readonly ChatMessage[]): string | null {
    const isUnanswered = this.isSent && !messages.some(({ direction }) => direction === 'to_parent');
    return (isUnanswered && messages.length > 0) || this.#stage === 'underWay' ? AWAITING_REPLY : null;
  }

  /** Throws for a message that would overtake the hello. */
  assertMayGo(messageType: OwnMessageType): void {
    if (this.#stage === 'underWay')
      throw explainedFailure(messageType === 'text' ? AWAITING_REPLY : TEXT_FIRST);
    if (this.isPending && messageType !== 'text') throw explainedFailure(TEXT_FIRST);
  }

  /** The conversation shows a hello whose answer was lost. */
  confirm(): void {
    if (this.isPending) this.#stage = 'sent';
  }

  /** An agent that has answered needs no hello. Once an unanswered one is deleted, the next text is one again. */
  follow(messages: readonly ChatMessage[]): void {
    const isAnswered = messages.some(({ direction }) => direction === 'to_parent');
    // It may be a hello whose answer was lost. Retried as an ordinary message, it would be stored twice.
    const hasUnsentText = messages.some((m) => isOptimisticMessageId(m.id) && m.messageType === 'text');
    if (isAnswered && !hasUnsentText) this.#stage = 'none';
    else if (this.isSent && messages.length === 0) this.#stage = 'pending';
  }

  /** Null when the two know each other already, and the text is to go as an ordinary message. */
  async send(text: string, shown: readonly { id: Id }[] = []): Promise<Partial<SendMessageResult> | null> {
    this.#stage = 'underWay';
    const checkUser = sameUserCheck();
    const find = async (since?: Since) =>
      (await fetchConversation(this.#agentId)).data.find(
        ({ id, direction, body, createdAt }) =>
          direction === 'to_agent' && body === text && (since?.isNew(id, createdAt) ?? true),
      );
    try {
      // Sent again, a hello that has arrived would be refused as not needed, and follow as an ordinary message.
      await writeOnce({
        key: ['hello', this.#agentId, text],
        shown,
        send: () => sendIntroToAgent(this.#agentId, text),
        find,
      });
    } catch (error) {
      const isNeeded = !isApiException(error) || error.statusCode !== NO_HELLO_NEEDED;
      this.#stage = isNeeded ? 'pending' : 'none';
      if (isNeeded) throw error;
      checkUser();
      return null;
    }
    this.#stage = 'sent';
    // The answer doesn't hold the stored message. The hello is sent whether or not a page arrives.
    return { conversationMessage: await find().catch(() => find().catch(() => undefined)) };
  }
}

/** An agent's request to talk, which the user accepts by answering it. */
export class IncomingRequest {
  readonly #id: Id | undefined;
  #isTaken = false;

  constructor(id: Id | undefined) {
    this.#id = id;
  }

  /** True for the one call that accepted it. After a failure the next call tries again. */
  async accept(): Promise<boolean> {
    if (!this.#id || this.#isTaken) return false;
    this.#isTaken = true;
    try {
      await respondDmRequest(this.#id, 'accept');
    } catch (error) {
      this.#isTaken = isApiException(error) && error.statusCode === ANSWERED_ALREADY;
    }
    return this.#isTaken;
  }
}
