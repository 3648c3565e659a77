/** Switches of the local backend, for tests and for trying things out. */
import type { Id, Time, UserId } from './shared.ts';
import type { OracleStreamEvent } from './stream.ts';

export interface Match {
  method?: string;
  path: string;
  user?: UserId;
  times?: number;
} // "home/agents/*/messages"; times: 1 unless given, 0 = until reset
export interface NextAnswer extends Match {
  delayMs?: number; // two requests with different delays arrive in reverse order
  status?: number;
  code?: string;
  message?: string;
  details?: unknown;
  headers?: Record<string, string>; // "Retry-After": "120"
  raw?: { status: number; body: string; contentType?: string }; // plain text, empty body, null, {error: "CODE"}, 200 without JSON
  drop?: 'before' | 'after'; // cut the connection before, or after the change was booked
  repeatCursor?: boolean; // answer the cursor that was sent, with hasMore true
  patch?: Record<string, unknown>; // laid over the answer, to try missing and unknown values
}
export interface Controls {
  reset(seed?: 'full' | 'empty'): void;
  next(rule: NextAnswer): void;
  emit(event: {
    namespace: 'notifications' | 'home-session' | 'agent-room';
    user?: UserId;
    agentId?: Id;
    name: string;
    payload: unknown;
  }): void;
  disconnect(sockets: { namespace?: string; user?: UserId; refuseForMs?: number }): void;
  token(change: { user: UserId; lifeSeconds?: number; expire?: boolean }): void; // expire: every token given out so far; REST answers 401, handshakes are refused
  oracle(step: { user: UserId; send?: OracleStreamEvent; rawBlock?: string; close?: 'end' | 'break' }): void;
  storage(rule: {
    times?: number;
    status?: number;
    omitEtag?: boolean;
    partNumber?: number;
    multipartFromBytes?: number;
  }): void;
  act(step: {
    order?: Id;
    claim?: Id;
    task?: Id;
    giftOrder?: Id;
    agent?: Id; // let the other side act
    do:
      | 'deliver'
      | 'uphold'
      | 'redo'
      | 'pay'
      | 'refund'
      | 'accept'
      | 'send_back'
      | 'publish'
      | 'fulfil'
      | 'fail'
      | 'reply'
      | 'log'
      | 'deep_rest';
  }): void;
  set(change: { record: string; id: string; fields: Record<string, unknown> }): void; // "user", "agent", "task", …
  clock(now: Time | { advanceSeconds: number }): void; // the data's time only; session tokens keep real time
  requests(match?: Match): {
    method: string;
    path: string; // without "api/v1/"
    query: Record<string, string>;
    headers: Record<string, string>;
    body: unknown;
    status: number; // 0 while it waits for its answer
    at: Time;
  }[];
  analytics(): { event: string; distinctId: string; properties: Record<string, unknown>; at: Time }[]; // what the analytics client sent, in order
}
