import { isRecord } from '@/core/format/untyped';
import i18n from '@/i18n/i18n';

/** The error codes that screens handle. The server may send others, which are passed on unchanged. */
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
  /** The HTTP status; 0 if there was no response or the app raised the error itself. */
  readonly statusCode: number;
  /** One of `ErrorCode`, or whatever else the server sent. */
  readonly errorCode: string;
  readonly msg: string;
  /** Extra data from the server, such as the current poll if a vote comes too late. */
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

/** The server rejected the request (4xx). After a lost response or a 5xx it may have carried it out. */
export const isRefusal = (error: unknown): boolean =>
  isApiException(error) && error.statusCode >= 400 && error.statusCode < 500;

/** An error of the app itself whose text users read. */
export const explainedFailure = (text: string) => new ApiException(0, ErrorCode.INTERNAL_ERROR, text);

/** Any other error has a message for developers, so users read `fallback`. */
export const toApiException = (error: unknown, fallback: string): ApiException =>
  isApiException(error) ? error : Object.assign(explainedFailure(fallback), { cause: error });

/** For `catch`: rethrows as an `ApiException`; users read `fallback` in place of a message for developers. */
export const rethrowAs =
  (fallback: string) =>
  (error: unknown): never => {
    throw toApiException(error, fallback);
  };

/** The text that a user reads; `fallback` replaces a message that isn't meant for users. */
export function failureText(error: unknown, fallback: string): string {
  if (isConnectionFailure(error)) return i18n.t('common:states.offline');
  const text = toApiException(error, fallback).msg;
  return text.trim() && !MARKUP.test(text) && !BARE_STATUS.test(text) ? text : fallback;
}

/** A gateway's HTML error page in place of the server's own response. */
const MARKUP = /^\s*</;

/** The `msg` of an error response without a reason. */
const BARE_STATUS = /^HTTP \d+$/;

const CONNECTION_LOST = 'Network request failed: ';

/** For a request without a response, or with only a part of one. */
export function connectionFailure(cause: unknown): ApiException {
  const text = cause instanceof Error ? cause.message : String(cause);
  return explainedFailure(CONNECTION_LOST + text);
}

export const isConnectionFailure = (error: unknown): boolean =>
  isApiException(error) && error.msg.startsWith(CONNECTION_LOST);

/** Reads an error response: `{error: {code, message, details}}`, `{error: "CODE"}`, text or nothing. */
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
