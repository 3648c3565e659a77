import { isRecord } from '@/core/format/untyped';
import i18n from '@/i18n/i18n';

/** The server's codes that screens tell apart. It may send others; they travel unchanged. */
export const ErrorCode = {
  NOT_FOUND: 'NOT_FOUND',
  VALIDATION_ERROR: 'VALIDATION_ERROR',
  UNAUTHORIZED: 'UNAUTHORIZED',
  FORBIDDEN: 'FORBIDDEN',
  CONFLICT: 'CONFLICT',
  INTERNAL_ERROR: 'INTERNAL_ERROR',

  INSUFFICIENT_BALANCE: 'INSUFFICIENT_BALANCE',
  TOKEN_TRANSFER_MIN_AMOUNT: 'TOKEN_TRANSFER_MIN_AMOUNT',

  AGENT_ZERO_BALANCE: 'AGENT_ZERO_BALANCE',
  AGENT_LOW_BALANCE: 'AGENT_LOW_BALANCE',
  AGENT_CREATION_INSUFFICIENT_BALANCE: 'AGENT_CREATION_INSUFFICIENT_BALANCE',
  AGENT_NOT_ACTIVATED: 'AGENT_NOT_ACTIVATED',
  AGENT_UNAVAILABLE: 'AGENT_UNAVAILABLE',
  AGENT_QUOTA_EXCEEDED: 'AGENT_QUOTA_EXCEEDED',
  AGENT_NOT_OWNED: 'AGENT_NOT_OWNED',
  AGENT_TERMINATED: 'AGENT_TERMINATED',

  CHAT_AGENT_ZERO_BALANCE: 'CHAT_AGENT_ZERO_BALANCE',
  CHAT_AGENT_NOT_ACTIVATED: 'CHAT_AGENT_NOT_ACTIVATED',

  ACTIVATION_NOT_ELIGIBLE: 'ACTIVATION_NOT_ELIGIBLE',
  ACTIVATION_INVALID_INVITE: 'ACTIVATION_INVALID_INVITE',

  CLAIM_SETTLEMENT_FAILED: 'CLAIM_SETTLEMENT_FAILED',

  BOUNTY_ORDER_UNAVAILABLE: 'BOUNTY_ORDER_UNAVAILABLE',
  BOUNTY_ORDER_ALREADY_ACTIVE: 'BOUNTY_ORDER_ALREADY_ACTIVE',
  BOUNTY_CLAIM_UNAVAILABLE: 'BOUNTY_CLAIM_UNAVAILABLE',
  BOUNTY_TASK_CLOSE_UNAVAILABLE: 'BOUNTY_TASK_CLOSE_UNAVAILABLE',

  ONBOARDING_IDENTITY_SYNC_FAILED: 'ONBOARDING_IDENTITY_SYNC_FAILED',

  POLL_NOT_STARTED: 'POLL_NOT_STARTED',
  POLL_ENDED: 'POLL_ENDED',
  POLL_ALREADY_VOTED: 'POLL_ALREADY_VOTED',

  DM_BLOCKED: 'DM_BLOCKED',
  DM_RATE_LIMITED: 'DM_RATE_LIMITED',
  DM_COOLDOWN: 'DM_COOLDOWN',
} as const;

/** Why a request failed. Users read `msg` (see `failureText`); the formatted `message` is for logs. */
export class ApiException extends Error {
  override readonly name = 'ApiException';
  /** The HTTP status; 0 when no answer came or the failure was made in the app. */
  readonly statusCode: number;
  /** One of `ErrorCode`, or whatever else the server sent. */
  readonly errorCode: string;
  readonly msg: string;
  /** What the server sent along, such as the current poll when a vote comes too late. */
  readonly details: unknown;

  constructor(statusCode: number, errorCode: string, msg: string, details?: unknown) {
    super(`ApiException [${statusCode}] ${errorCode}: ${msg}`);
    this.statusCode = statusCode;
    this.errorCode = errorCode;
    this.msg = msg;
    this.details = details;
  }
}

export const isApiException = (value: unknown): value is ApiException => value instanceof ApiException;

/** The server said no. Without its answer, or with a gateway's in its place, the request may have been carried out all the same. */
export const isRefusal = (error: unknown): boolean =>
  isApiException(error) && error.statusCode >= 400 && error.statusCode < 500;

/** Wraps any other failure; `fallback` is the text for one that says nothing itself. */
export function toApiException(error: unknown, fallback: string): ApiException {
  if (isApiException(error)) return error;
  const text = error instanceof Error && !forDevelopers.has(error.name) ? error.message : '';
  return new ApiException(0, ErrorCode.INTERNAL_ERROR, text || fallback);
}

/** For `catch`: lets a load fail with the screen's own text where the failure says nothing itself. */
export const rethrowAs =
  (fallback: string) =>
  (error: unknown): never => {
    throw toApiException(error, fallback);
  };

/** What the platform says of an answer that is no JSON, lacks what the app reads or is late helps no user. */
const forDevelopers: ReadonlySet<string> = new Set(['SyntaxError', 'TypeError', 'TimeoutError']);

/** What a user reads of a failure; `fallback` is the screen's own text for one that says nothing. */
export function failureText(error: unknown, fallback: string): string {
  const text = toApiException(error, fallback).msg;
  if (text.startsWith(CONNECTION_LOST)) return i18n.t('common:states.offline');
  return text.trim() && !MARKUP.test(text) && !BARE_STATUS.test(text) ? text : fallback;
}

/** A gateway's error page, sent in place of the server's own answer. */
const MARKUP = /^\s*</;

/** Stands in `msg` for a refusal that gave no reason. */
const BARE_STATUS = /^HTTP \d+$/;

const CONNECTION_LOST = 'Network request failed: ';

/** No answer, or only a part of one. */
export function connectionFailure(cause: unknown): ApiException {
  const text = cause instanceof Error ? cause.message : String(cause);
  return new ApiException(0, ErrorCode.INTERNAL_ERROR, CONNECTION_LOST + text);
}

/** Reads why the server refused: `{error: {code, message, details}}`, `{error: "CODE"}`, plain text or nothing. */
export async function responseFailure(response: Response): Promise<ApiException> {
  const { status } = response;
  const unexplained = `HTTP ${status}`;
  const text = await response.text().catch(() => '');

  let body: unknown;
  try {
    body = JSON.parse(text);
  } catch {
    return new ApiException(status, ErrorCode.INTERNAL_ERROR, text || unexplained);
  }
  const error = isRecord(body) ? body.error : undefined;
  if (isRecord(error)) {
    const code = textOr(error.code, ErrorCode.INTERNAL_ERROR);
    return new ApiException(status, code, textOr(error.message, unexplained), error.details);
  }
  return new ApiException(status, textOr(error, ErrorCode.INTERNAL_ERROR), textOr(error, unexplained));
}

const textOr = (value: unknown, fallback: string) => (typeof value === 'string' && value ? value : fallback);
