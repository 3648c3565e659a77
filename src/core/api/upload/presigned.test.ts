/*
 * Checks how a single file reaches a presigned URL: which of the two transfer methods is used,
 * when the second takes over, and how a stalled or cancelled attempt ends. The transfer is mocked,
 * so each test plays the storage by answering, rejecting or staying silent. The last group
 * replaces the clock as well, and moves time and sent bytes forward by hand.
 */
import { failureText } from '@/core/api/request/errors';
import { transfer, type UploadAnswer, type UploadRequest } from '@/platform/files/transfer';
import { uploadLocalFileToPresignedUrl, type PresignedUploadOptions } from './presigned';

// An empty object is enough, since `files` is needed for measuring a size, which no test here
// does.
jest.mock('@/platform/files/files', () => ({ files: {} }));
jest.mock('@/platform/files/transfer', () => ({ transfer: { send: jest.fn(), stream: jest.fn() } }));

const send = jest.mocked(transfer.send);
const stream = jest.mocked(transfer.stream);
/**
 * Installed once for all tests. Clearing the mocks resets its count but leaves the console silent.
 */
const warn = jest.spyOn(console, 'warn').mockImplementation(() => undefined);
beforeEach(() => jest.clearAllMocks());

const file: PresignedUploadOptions = {
  fileUri: 'file:///photo.jpg',
  uploadUrl: 'https://storage.example/photo',
};
const answer = (status: number, body = ''): UploadAnswer => ({ status, body, headers: {} });
/**
 * The blanks around the code are there on purpose: the expected `AccessDenied` shows that it is
 * trimmed.
 */
const denied = answer(403, '<Error><Code> AccessDenied </Code></Error>');
/**
 * A rejection without any answer, unlike status 0, which arrives as an answer.
 */
const BROKEN = new TypeError('Network request failed');

describe('the two ways to the storage', () => {
  // `second` also says that a second attempt is expected. A `fallback` of null means the callback
  // runs with null, because a request that was never answered has no details. In the row where
  // both are refused, the first `Code` holds a blank, which becomes null; the search doesn't go on
  // to `Late`.
  test.each<{
    name: string;
    first: UploadAnswer | Error;
    second?: UploadAnswer | Error;
    fallback?: object | null;
    error?: object;
  }>([
    { name: 'the first gets through', first: answer(200) },
    {
      name: 'the first is refused, the second gets through',
      first: denied,
      second: answer(200),
      fallback: { status: 403, method: 'xhr', r2Code: 'AccessDenied' },
    },
    {
      name: 'the connection breaks, the second gets through',
      first: answer(0),
      second: answer(204),
      fallback: { status: 0, method: 'xhr', r2Code: null },
    },
    { name: 'the request cannot be sent at all', first: BROKEN, second: answer(200), fallback: null },
    {
      name: 'both are refused',
      first: denied,
      second: answer(403, '<Code> </Code><Code>Late</Code>'),
      fallback: { status: 403, method: 'xhr', r2Code: 'AccessDenied' },
      error: { status: 403, method: 'stream', r2Code: null },
    },
    { name: 'a server error is final', first: answer(500), error: { status: 500, method: 'xhr' } },
  ])('$name', async ({ first, second, fallback, error }) => {
    // Lets one table hold both answers and errors: an Error is rejected, anything else resolves.
    const reply = (to: UploadAnswer | Error) =>
      to instanceof Error ? Promise.reject(to) : Promise.resolve(to);
    send.mockImplementation(() => reply(first));
    if (second) stream.mockImplementation(() => reply(second));
    const onProgress = jest.fn();
    const onPlainUploadFallback = jest.fn();

    const upload = uploadLocalFileToPresignedUrl({ ...file, onProgress, onPlainUploadFallback });
    // `toBe` asks for the very answer object of the attempt that got through.
    if (error) await expect(upload).rejects.toMatchObject({ name: 'PresignedUploadError', ...error });
    else await expect(upload).resolves.toBe(second ?? first);

    // The mocks report no bytes, so the one call is the closing 100 of the successful attempt. A
    // refused attempt gives none.
    expect(onProgress.mock.calls).toEqual(error ? [] : [[100]]);
    expect(onPlainUploadFallback.mock.calls).toEqual(second ? [[fallback]] : []);
    expect(warn).toHaveBeenCalledTimes(second ? 1 : 0);
    expect(stream).toHaveBeenCalledTimes(second ? 1 : 0);
  });

  it('reads as being offline when the connection breaks', async () => {
    // Without `onProgress` the upload goes directly to `stream`, so this is the mock that has to
    // break. Its technical message must not reach the user.
    stream.mockRejectedValue(new Error('java.net.SocketException: Connection reset'));
    const failure = await uploadLocalFileToPresignedUrl(file).catch((error: unknown) => error);
    expect(failureText(failure, 'Upload failed')).toBe('You are offline');
  });

  // The 403 would lead to a second attempt after `xhr`, but here `stream` was already the first
  // one and its error is final.
  it('takes only the second way, and once, when nobody follows the progress', async () => {
    stream.mockResolvedValue(denied);
    await expect(uploadLocalFileToPresignedUrl(file)).rejects.toMatchObject({
      status: 403,
      method: 'stream',
    });
    expect(send).not.toHaveBeenCalled();
    expect(stream).toHaveBeenCalledTimes(1);
  });
});

describe('an upload that takes long', () => {
  // The standstill limit is 60 seconds, which would be far too long to wait for in real time.
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  /** Never answers; ends only when it is told to. */
  const endless = ({ signal }: UploadRequest) =>
    new Promise<UploadAnswer>((_, reject) => {
      // This is the signal made for the attempt, which fires both when the time runs out and when
      // the caller cancels.
      signal.addEventListener('abort', () => reject(new Error('Aborted')));
    });
  // Gives the test the request that was sent, so it can call `onProgress` in place of the real
  // transfer.
  const lastRequest = () => {
    const request = send.mock.lastCall?.[0];
    if (!request) throw new Error('Nothing was sent');
    return request;
  };

  it('goes on while bytes get through, and ends after 60 seconds without any', async () => {
    send.mockImplementation(endless);
    const percents: number[] = [];
    const outcome = jest.fn();
    // The handler is attached right away, because the rejection comes while the timers are being
    // advanced.
    uploadLocalFileToPresignedUrl({ ...file, onProgress: (percent) => percents.push(percent) }).catch(
      outcome,
    );

    // 150 seconds pass in total, well over the limit, yet each report brings new bytes and
    // restarts the 60 seconds.
    for (const sent of [10, 20, 30]) {
      await jest.advanceTimersByTimeAsync(50_000);
      lastRequest().onProgress(sent, 40);
    }
    await jest.advanceTimersByTimeAsync(50_000);
    // The same number again is no progress.
    lastRequest().onProgress(30, 40);
    // 50,000 + 9,999 ms since the last new byte is one millisecond short of the limit. Had the
    // repeated number restarted the timer, the next step wouldn't end the upload.
    await jest.advanceTimersByTimeAsync(9_999);
    expect(outcome).not.toHaveBeenCalled();
    await jest.advanceTimersByTimeAsync(1);
    expect(outcome).toHaveBeenCalledWith(new Error('Upload timed out'));
    // 10, 20 and 30 of 40 bytes are 25, 50 and 75 %. The repeated report still reaches the caller,
    // although it doesn't extend the time.
    expect(percents).toEqual([25, 50, 75, 75]);
    // A time-out is final, so the second way isn't tried.
    expect(stream).not.toHaveBeenCalled();
  });

  it('ends when the caller cancels, without a second attempt', async () => {
    send.mockImplementation(endless);
    const caller = new AbortController();
    const upload = uploadLocalFileToPresignedUrl({
      ...file,
      // Following the progress selects `xhr`, the way that has a fallback; without it the test
      // couldn't show that cancelling prevents one.
      onProgress: () => undefined,
      signal: caller.signal,
    });
    caller.abort();
    await expect(upload).rejects.toThrow('Upload cancelled');
    expect(stream).not.toHaveBeenCalled();
    // The standstill timer has to be cleared on cancelling as well, or it would go on running
    // after the upload has ended.
    expect(jest.getTimerCount()).toBe(0);
  });
});
