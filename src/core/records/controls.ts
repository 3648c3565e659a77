/** Switches of the local backend, for tests and for trying things out. */
import type { MessageInboxItem } from './inbox.ts';
import type { Id, Time, UserId } from './shared.ts';
import type { OracleStreamEvent } from './stream.ts';

/** The requests that a rule applies to. */
export interface Match {
  method?: string;
  path: string; // "home/agents/*/messages"
  user?: UserId;
  times?: number; // how many requests, 1 unless given; 0: all until the next reset
}

/** Changes the response to matching requests. */
export interface NextAnswer extends Match {
  delayMs?: number;
  status?: number;
  code?: string;
  message?: string;
  details?: unknown;
  headers?: Record<string, string>; // "Retry-After": "120"
  raw?: { status: number; body: string; contentType?: string }; // the exact response
  drop?: 'before' | 'after'; // cuts the connection before or after the server has handled the request
  repeatCursor?: boolean; // returns the cursor of the request and says that there is more
  rows?: number; // makes the list this long, page by page, by repeating its first page under new ids
  patch?: Record<string, unknown>; // merged into the usual response, to try missing and unknown values
}

export interface Controls {
  /** Restores the data from the start. */
  reset(seed?: 'full' | 'empty'): void;
  next(rule: NextAnswer): void;
  /** Sends a live event. */
  emit(event: {
    namespace: 'notifications' | 'home-session' | 'agent-room';
    user?: UserId;
    agentId?: Id;
    name: string;
    payload: unknown;
  }): void;
  /** Cuts live connections and may refuse new ones for a while. */
  disconnect(sockets: { namespace?: string; user?: UserId; refuseForMs?: number }): void;
  /** Changes how long session tokens are valid; `expire` invalidates all existing ones. */
  token(change: { user: UserId; lifeSeconds?: number; expire?: boolean }): void;
  /** Sends an event or any text over the Oracle's stream, or ends the stream. */
  oracle(step: { user: UserId; send?: OracleStreamEvent; rawBlock?: string; close?: 'end' | 'break' }): void;
  /** How the file storage answers the next uploads. */
  storage(rule: {
    times?: number;
    status?: number;
    omitEtag?: boolean;
    partNumber?: number;
    multipartFromBytes?: number;
  }): void;
  /** Lets the other side act: the provider, the platform, an agent. "deliver" alone means the latest bounty. */
  act(step: {
    order?: Id;
    claim?: Id;
    task?: Id;
    /** For "grant", which turns it into a gift order. With `agent` instead, the latest open wish. */
    wish?: Id;
    /** For "fulfil" and "fail". With `agent` instead, the latest order under way. */
    giftOrder?: Id;
    agent?: Id;
    /** For "notify": whose inbox gets the item, and how the item differs from a like by Semolina. */
    to?: UserId | Id;
    item?: Partial<MessageInboxItem> & { from?: UserId | Id };
    do:
      | 'deliver'
      | 'uphold'
      | 'redo'
      | 'pay'
      | 'refund'
      | 'accept'
      | 'send_back'
      | 'publish'
      | 'grant'
      | 'fulfil'
      | 'fail'
      | 'reply'
      | 'log'
      | 'notify'
      | 'deep_rest';
  }): void;
  /** Changes fields of a record, such as a "user", an "agent" or a "task". */
  set(change: { record: string; id: string; fields: Record<string, unknown> }): void;
  /** Changes the backend's clock; a new day starts the daily tasks anew. Session tokens keep using the real time. */
  clock(now: Time | { advanceSeconds: number }): void;
  /** The requests received so far. */
  requests(match?: Match): {
    method: string;
    path: string; // without "api/v1/"
    query: Record<string, string>;
    headers: Record<string, string>;
    body: unknown;
    status: number; // 0 while the request is pending
    at: Time;
  }[];
  /** The events that the app's analytics client has sent, in order. */
  analytics(): { event: string; distinctId: string; properties: Record<string, unknown>; at: Time }[];
}
