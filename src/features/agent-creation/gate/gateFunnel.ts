import { analytics } from '@/core/analytics/analytics';
import type { OracleVerdictData, SendMessageRequest } from '@/core/records/chat';

type Stage = 'opened' | 'opening' | 'reply' | 'verdict';

/** Tells analytics how far one visit to the gate has come; each stage counts once. */
export class GateFunnel {
  readonly #reached = new Set<Stage>();
  #hasSeenVerdict = false;

  get hasReplied(): boolean {
    return this.#reached.has('reply');
  }

  opened(): void {
    this.#reach('opened', 'oracle_gate_opened');
  }

  oracleSpoke(): void {
    this.#reach('opening', 'oracle_opening_received');
  }

  replied(messageType: SendMessageRequest['messageType']): void {
    this.#reach('reply', 'oracle_first_reply_sent', { message_type: messageType });
  }

  /** It was counted in the visit that brought it. */
  foundEarlierVerdict(): void {
    this.#hasSeenVerdict = true;
  }

  judged({ passed }: OracleVerdictData): void {
    this.#hasSeenVerdict = true;
    this.#reach('verdict', passed === true ? 'oracle_key_granted' : 'oracle_rejected');
  }

  left(): void {
    if (this.hasReplied && !this.#hasSeenVerdict) analytics.track('oracle_gate_abandoned');
  }

  #reach(stage: Stage, ...event: Parameters<typeof analytics.track>): void {
    if (this.#reached.has(stage)) return;
    this.#reached.add(stage);
    analytics.track(...event);
  }
}
