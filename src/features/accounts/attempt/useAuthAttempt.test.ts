/*
 * Runs the hook against the real lock, with fake timers to let the lease run out. Promises that
 * the test settles by hand stand for slow requests, so an answer can arrive before or after the
 * lease ends.
 */
import { act, renderHook } from '@testing-library/react-native';
import { beginAuthFlow, getActiveAuthFlow, resetAuthFlow } from './authFlowLock';
import { useAuthAttempt } from './useAuthAttempt';

/**
 * The fixed `flowId` gives repeated tries the same id, so only the identity of the flow object
 * tells them apart.
 */
const email = { method: 'email', phase: 'email_code_verify', source: 'signIn', flowId: 'one' } as const;

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  resetAuthFlow();
  jest.useRealTimers();
});

/** Work that ends when the test wants it to. */
function slowWork() {
  // Replaced at once, because a Promise runs its executor synchronously.
  let end = () => {};
  const ended = new Promise<void>((resolve) => (end = resolve));
  const late: boolean[] = [];
  return {
    late,
    end,
    work: async (_: unknown, isLate: () => boolean) => {
      await ended;
      late.push(isLate());
    },
  };
}

test('an answer after the minute is late, and leaves the next try alone', async () => {
  const onLeaseEnd = jest.fn();
  const { result } = await renderHook(() => useAuthAttempt({ onRefused: jest.fn(), onLeaseEnd }));
  const [first, second] = [slowWork(), slowWork()];

  // `void` keeps `act` from waiting for `run`, which can't settle before `end` is called.
  await act(async () => void result.current.run(email, first.work));
  expect(result.current.running).toMatchObject({ id: 'one' });
  await act(async () => jest.advanceTimersByTime(60_000));
  expect(onLeaseEnd).toHaveBeenCalledTimes(1);
  expect(result.current.running).toBeNull();

  await act(async () => void result.current.run(email, second.work));
  // The first try must not call `finishAuthFlow` now: that compares ids only and would free the
  // lock held by the second.
  await act(async () => first.end());
  expect(first.late).toEqual([true]);
  // Both tries have the same id.
  expect(getActiveAuthFlow()).toBe(result.current.running);
  await act(async () => second.end());
  expect(second.late).toEqual([false]);
  expect(getActiveAuthFlow()).toBeNull();
  expect(onLeaseEnd).toHaveBeenCalledTimes(1);
});

test('a second press does nothing; another screen’s sign-in is a refusal', async () => {
  const onRefused = jest.fn();
  const work = jest.fn(async () => {});
  const { result } = await renderHook(() => useAuthAttempt({ onRefused }));
  const slow = slowWork();
  // Both presses fall into one `act`, before a new render. The hook must therefore notice the
  // first through its ref, not through `running`.
  await act(async () => {
    void result.current.run(email, slow.work);
    await result.current.run(email, work);
  });
  expect(onRefused).not.toHaveBeenCalled();

  await act(async () => slow.end());
  beginAuthFlow({ method: 'google', phase: 'oauth', source: 'social_auth' });
  await act(() => result.current.run(email, work));
  expect(onRefused).toHaveBeenCalledTimes(1);
  expect(work).not.toHaveBeenCalled();
});
