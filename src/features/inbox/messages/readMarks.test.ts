/*
 * Checks how `ReadMarks` batches, retries and resets, on fake timers and with a mocked `send`.
 * Each test gets a fresh instance, because queued ids and attempt counts live in it.
 */
import { ApiException } from '@/core/api/request/errors';
import { ReadMarks } from './readMarks';

const send = jest.fn<Promise<unknown>, [string[], AbortSignal]>();
const batches = () => send.mock.calls.map(([ids]) => ids.join(''));
/**
 * The async variant lets promise callbacks run between timers; retries are scheduled from such
 * callbacks.
 */
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);
let marks: ReadMarks;

beforeEach(() => {
  jest.useFakeTimers();
  send.mockReset().mockResolvedValue(undefined);
  marks = new ReadMarks(send);
});

it('gathers ids for half a second, and sends one request at a time', async () => {
  send.mockImplementationOnce(() => new Promise((resolve) => setTimeout(resolve, 2000)));
  marks.add(['a']);
  await pass(400);
  marks.add(['a', 'b']);
  await pass(100);
  marks.add(['b', 'c']);
  marks.flush();
  // The first batch left at 500 ms and is answered at 2500, so at 2499 c still waits. It leaves at
  // 3000.
  await pass(1999);
  expect(batches()).toEqual(['ab']);
  await pass(501);
  marks.add(['a', 'c']);
  await pass(500);
  expect(batches()).toEqual(['ab', 'c']);
});

it.each([
  [404, 1],
  [500, 4],
  [0, 4],
])('after status %d an id has been sent %d times, and never again', async (status, times) => {
  send.mockRejectedValue(new ApiException(status, 'ANY', 'No'));
  marks.add(['a']);
  await pass(10_000);
  marks.add(['a']);
  await pass(10_000);
  expect(send).toHaveBeenCalledTimes(times);
});

it('sends at once when asked, and nothing after a reset', async () => {
  send.mockRejectedValue(new Error('Aborted'));
  marks.add(['a']);
  marks.flush();
  marks.add(['b']);
  // This runs before the rejection is handled, so the failed batch finds its signal aborted and
  // doesn't queue a again.
  marks.reset();
  await pass(10_000);
  expect(batches()).toEqual(['a']);
  expect(send.mock.lastCall?.[1].aborted).toBe(true);
});
