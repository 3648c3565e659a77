/*
 * Pins down how `apiFetch` turns responses, lost connections, timeouts and aborts into results or
 * errors, and which of those errors a user may read. Each test queues one outcome on the stubbed
 * `fetch`, and `failureOf` hands the rejection back as a value to inspect. The last test covers
 * `qs` alone.
 */
import { inTime } from '@/core/commands/inTime';
import { apiFetch, qs } from './apiFetch';
import { ApiException, explainedFailure, failureText, isApiException, toApiException } from './errors';

jest.mock('./headers', () => ({ buildApiHeaders: async () => ({}) }));
// An empty module is enough: the stubbed headers hold no `Authorization`, so `noteRefusedToken` is
// never reached.
jest.mock('@/core/session/token', () => ({}));

const fetchMock = jest.spyOn(globalThis, 'fetch');
const answer = (status: number, body: string | null) =>
  fetchMock.mockResolvedValueOnce(new Response(body, { status }));
/**
 * Attaches its handlers at once, so a request may fail while a test is still moving timers. A
 * request that succeeds gives null, which fails the checks that follow.
 */
const failureOf = (request: Promise<unknown>) =>
  request.then(
    () => null,
    (error: unknown) => error,
  );

// An error may be an object, a bare string that serves as both code and message, or missing. A
// code or message that isn't a string, such as 17, counts as missing, while plain text becomes the
// message itself.
test.each([
  [404, '{"error":{"code":"NOT_FOUND","message":"It is gone."}}', 'NOT_FOUND', 'It is gone.', undefined],
  [409, '{"error":"CONFLICT"}', 'CONFLICT', 'CONFLICT', undefined],
  [400, '{"error":{"code":"VALIDATION_ERROR","details":{"a":1}}}', 'VALIDATION_ERROR', 'HTTP 400', { a: 1 }],
  [400, '{"error":{"code":17,"message":{"text":"x"}}}', 'INTERNAL_ERROR', 'HTTP 400', undefined],
  [500, '{"status":"broken"}', 'INTERNAL_ERROR', 'HTTP 500', undefined],
  [500, 'null', 'INTERNAL_ERROR', 'HTTP 500', undefined],
  [500, '17', 'INTERNAL_ERROR', 'HTTP 500', undefined],
  [502, 'Bad gateway', 'INTERNAL_ERROR', 'Bad gateway', undefined],
  [502, '', 'INTERNAL_ERROR', 'HTTP 502', undefined],
])('status %i with %s fails as %s: %s', async (statusCode, body, errorCode, msg, details) => {
  answer(statusCode, body);
  const error = await failureOf(apiFetch('/api/v1/likes'));
  expect(error).toMatchObject({ statusCode, errorCode, msg, details });
  expect(error).toHaveProperty('message', `ApiException [${statusCode}] ${errorCode}: ${msg}`);
});

// `Response` allows no body with 204 or 205, and `apiFetch` doesn't read one there. The 200 takes
// the other way: its text is read, and "" is never parsed.
test.each([
  [204, null],
  [205, null],
  [200, ''],
])('an empty answer with status %i is a success', async (status, body) => {
  answer(status, body);
  await expect(apiFetch('/api/v1/likes')).resolves.toBeUndefined();
});

test('an answer that is no JSON fails with what the parser says', async () => {
  answer(200, '<html>');
  expect(await failureOf(apiFetch('/api/v1/likes'))).toBeInstanceOf(SyntaxError);
});

test('a lost connection reads as being offline', async () => {
  fetchMock.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  const error = await failureOf(apiFetch('/api/v1/likes'));
  expect(error).toMatchObject({ statusCode: 0, msg: 'Network request failed: Failed to fetch' });
  expect(failureText(error, 'Could not like')).toBe('You are offline');
});

test('a request without an answer is given up after a minute, like a lost connection', async () => {
  // Must come before the request, or the limit would be set on the real clock.
  jest.useFakeTimers();
  fetchMock.mockReturnValueOnce(new Promise(() => {}));
  const failure = failureOf(apiFetch('/api/v1/likes'));
  // 59,000 ms and then 1,000 ms add up to the limit of 60,000, so the two checks of the signal lie
  // on either side of it.
  await jest.advanceTimersByTimeAsync(59_000);
  const signal = fetchMock.mock.lastCall?.[1]?.signal;
  expect(signal?.aborted).toBe(false);
  await jest.advanceTimersByTimeAsync(1000);
  jest.useRealTimers();
  expect(signal?.aborted).toBe(true);
  expect(failureText(await failure, 'Could not like')).toBe('You are offline');
});

test("a wait that has run out reads as the screen's own text", async () => {
  const error = await failureOf(inTime(new Promise(() => {}), 1));
  expect(failureText(error, 'Could not like')).toBe('Could not like');
});

test('an aborted request fails with the abort itself', async () => {
  const abort = new AbortController();
  // The stub has to reject by itself when its signal aborts, as the real `fetch` does.
  fetchMock.mockImplementationOnce(
    (_, options) =>
      new Promise((_resolve, reject) => {
        options?.signal?.addEventListener('abort', () => reject(new Error('cancelled by the platform')));
      }),
  );
  const failure = failureOf(apiFetch('/api/v1/likes', { signal: abort.signal }));
  // Lets `apiFetch` get past the headers and call `fetch`. If the abort came earlier, the stub
  // would add its listener to a signal that has already fired, and the request would stay pending.
  await Promise.resolve();
  abort.abort();
  const error = await failure;
  expect(isApiException(error)).toBe(false);
  expect(error).toHaveProperty('message', 'cancelled by the platform');
});

// Only the first two kinds of error carry text meant for users; the message of any other is
// replaced by the fallback.
test.each([
  [new ApiException(409, 'CONFLICT', 'Already answered.'), 'Already answered.'],
  [explainedFailure('Selected image is too large.'), 'Selected image is too large.'],
  [new Error('Upload failed with status 500'), 'Something went wrong'],
  [new TypeError("Cannot read property 'items' of undefined"), 'Something went wrong'],
  ['text', 'Something went wrong'],
])('a user reads %s as "%s"', (error, text) => {
  expect(failureText(error, 'Something went wrong')).toBe(text);
  expect(toApiException(error, 'Something went wrong').msg).toBe(text);
});

// The body still decides here: the plain "Bad gateway" above is kept as the message, but markup or
// nothing at all gives way to the fallback.
test.each([
  ['error page', '<html><body><h1>502 Bad Gateway</h1></body></html>'],
  ['bare status', ''],
])("a gateway's %s is no text for users", async (_, body) => {
  answer(502, body);
  const error = await failureOf(apiFetch('/api/v1/likes'));
  expect(failureText(error, 'Something went wrong')).toBe('Something went wrong');
});

// `false` stays because its text isn't empty, whereas an empty list turns into "" and goes.
test('a query leaves out what is absent or empty', () => {
  expect(qs({ cursor: undefined, limit: 20, keys: ['a', 'b'], q: '', mine: false, none: [] })).toBe(
    '?limit=20&keys=a%2Cb&mine=false',
  );
  expect(qs({ cursor: undefined, q: '' })).toBe('');
});
