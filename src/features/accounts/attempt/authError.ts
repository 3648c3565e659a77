import { failureText } from '@/core/api/request/errors';
import { fieldsOf, isRecord, readFirstString, type Fields } from '@/core/format/untyped';
import i18n from '@/i18n/i18n';

/** What is known of a failed sign-in call, whatever shape it came in. */
export interface AuthErrorSummary {
  clerkCode: string | undefined;
  httpStatus: number | undefined;
  /** How long the service asks to wait: whole seconds, at least one. */
  retryAfterSeconds: number | undefined;
  /** The service's own words. */
  message: string | undefined;
  isRateLimited: boolean;
  messageKey: 'rate_limited' | 'clerk_error' | 'unknown';
}

const firstEntryOf = ({ errors }: Fields): Fields =>
  Array.isArray(errors) ? fieldsOf(errors.find(isRecord)) : {};

export function summarizeAuthError(error: unknown): AuthErrorSummary {
  const record = fieldsOf(error);
  const entry = firstEntryOf(record);
  const response = fieldsOf(record.response);

  const clerkCode = readFirstString(entry.code, record.code, record.clerkCode);
  const message = readFirstString(entry.longMessage, entry.message, record.longMessage, record.message);
  const httpStatus = [record.status, record.statusCode, response.status, entry.status]
    .map(readNumber)
    .find((status) => status !== undefined);
  const isRateLimited =
    httpStatus === 429 ||
    /rate_limit|too_many/i.test(clerkCode ?? '') ||
    /too many|rate limit/i.test(message ?? '');

  return {
    clerkCode,
    httpStatus,
    retryAfterSeconds:
      readRetryAfterSeconds(record) ??
      readRetryAfterSeconds(entry) ??
      readRetryAfterSeconds(fieldsOf(entry.meta)) ??
      readSeconds(readRetryAfterHeader(response.headers)),
    message,
    isRateLimited,
    messageKey: isRateLimited ? 'rate_limited' : clerkCode || message ? 'clerk_error' : 'unknown',
  };
}

export const readRetryAfterSeconds = ({
  retryAfterSeconds,
  retryAfter,
  retry_after,
}: Fields): number | undefined =>
  readSeconds(retryAfterSeconds) ?? readSeconds(retryAfter) ?? readSeconds(retry_after);

function readRetryAfterHeader(headers: unknown): unknown {
  const held = fieldsOf(headers);
  if (typeof held.get === 'function') return held.get('retry-after');
  return held['retry-after'] ?? held['Retry-After'];
}

function readNumber(value: unknown): number | undefined {
  if (typeof value !== 'number' && (typeof value !== 'string' || !value.trim())) return undefined;
  const number = Number(value);
  return Number.isFinite(number) ? number : undefined;
}

/** A number of seconds, or the time until which to wait. */
function readSeconds(value: unknown): number | undefined {
  const number = readNumber(value);
  const seconds =
    number ?? (typeof value === 'string' ? (Date.parse(value.trim()) - Date.now()) / 1000 : NaN);
  return seconds > 0 ? Math.ceil(seconds) : undefined;
}

/** What the user reads of a failure; `fallback` is for one that says nothing. */
export function authFailureText(error: unknown, fallback: string): string {
  // The words that come with this code are meant for developers.
  if (summarizeAuthError(error).clerkCode === 'network_error') return i18n.t('common:states.offline');
  const entry = firstEntryOf(fieldsOf(error));
  return readFirstString(entry.longMessage, entry.message) ?? failureText(error, fallback);
}
