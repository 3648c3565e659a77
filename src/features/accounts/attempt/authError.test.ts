/*
 * Checks how failures of many shapes are reduced to one summary, and which words a user gets to
 * read. Each table row gives a name, the raw error and the outcome.
 */
import { explainedFailure } from '@/core/api/request/errors';
import { authFailureText, summarizeAuthError } from './authError';

/**
 * The summary of an error that tells nothing; a row lists only what differs. `toEqual` treats an
 * undefined field like a missing one.
 */
const nothingKnown = {
  clerkCode: undefined,
  httpStatus: undefined,
  retryAfterSeconds: undefined,
  message: undefined,
  isRateLimited: false,
  messageKey: 'unknown',
};

// Waiting times given as dates are measured from now, so the clock is fixed: 00:00:30 gives 30
// seconds, and 23:59:00 the day before gives -60, which counts as no waiting time.
beforeEach(() => jest.useFakeTimers({ now: new Date('2030-01-01T00:00:00Z') }));
afterEach(() => jest.useRealTimers());

// A bare string isn't read at all, so even 'too many' sets no limit. Fractions round up, so '12.2'
// becomes 13 and nobody retries too early.
test.each<[string, unknown, object]>([
  ['a plain text', 'too many', {}],
  ['nothing', undefined, {}],
  ['an entry of blanks', { errors: [null, { code: ' ', message: '\n' }] }, {}],
  [
    'a code that names the limit',
    { errors: [{ code: 'Too_Many_Requests' }] },
    { clerkCode: 'Too_Many_Requests', isRateLimited: true, messageKey: 'rate_limited' },
  ],
  [
    'a status sent as text',
    { status: ' 429 ' },
    { httpStatus: 429, isRateLimited: true, messageKey: 'rate_limited' },
  ],
  [
    'another refusal, whose long message counts first',
    { status: 422, errors: [{ code: 'form_code_incorrect', message: 'Wrong', longMessage: 'Wrong code.' }] },
    { clerkCode: 'form_code_incorrect', httpStatus: 422, message: 'Wrong code.', messageKey: 'clerk_error' },
  ],
  ['a waiting time in the entry', { errors: [{ meta: { retryAfter: '12.2' } }] }, { retryAfterSeconds: 13 }],
  ['a field of 0 before a usable one', { retryAfter: 0, retry_after: 7 }, { retryAfterSeconds: 7 }],
  [
    'a header with the time to wait for',
    { response: { status: 503, headers: new Headers({ 'Retry-After': 'Tue, 01 Jan 2030 00:00:30 GMT' }) } },
    { httpStatus: 503, retryAfterSeconds: 30 },
  ],
  ['a time that has passed', { response: { headers: { 'Retry-After': '2029-12-31T23:59:00Z' } } }, {}],
])('summarises %s', (_, error, known) => {
  expect(summarizeAuthError(error)).toEqual({ ...nothingKnown, ...known });
});

// From first choice to last: the service's words, the app's own, then the fallback. The code
// `network_error` overrides them all, though its error has a message.
test.each<[string, unknown, string]>([
  [
    'the service explains itself',
    { errors: [{ message: 'Wrong', longMessage: 'Wrong code.' }] },
    'Wrong code.',
  ],
  ['the app explains it', explainedFailure('Not ready yet.'), 'Not ready yet.'],
  ['nothing has words', { errors: [] }, 'Authentication failed'],
  [
    'the connection is lost',
    Object.assign(new Error('ClerkJS: Network error at …'), { code: 'network_error' }),
    'You are offline',
  ],
])('users read of a failure when %s', (_, error, text) => {
  expect(authFailureText(error, 'Authentication failed')).toBe(text);
});
