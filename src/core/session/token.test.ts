/*
 * Tests how a session's token is read and awaited after a sign-in, against a mocked auth service.
 * Fake timers stand in for the retry delays and the read limit, so each test moves the clock
 * itself. The accepted auth version and the refused token are module state that lasts from one
 * test to the next.
 */
import { isAuthVersionAccepted } from './authVersion';
import { activateAndAwaitToken, finalizeAndAwaitToken, getAuthTokenAsync, noteRefusedToken } from './token';

jest.spyOn(console, 'info').mockImplementation();
const mockGetToken = jest.fn<Promise<string | null>, [{ skipCache: boolean }]>();
const mockLookAgain = jest.fn(async () => {});
// The factory is hoisted above the constants, which works because they are read only when
// `getAuthService` is called.
jest.mock('./authService', () => ({
  getAuthService: () => ({ session: { getToken: mockGetToken }, handleUnauthenticated: mockLookAgain }),
}));

beforeEach(() => {
  jest.useFakeTimers();
  mockGetToken.mockReset().mockResolvedValue(null);
});
afterEach(() => jest.useRealTimers());

it('withdraws the accepted version when no session came of it, and passes on why', async () => {
  const error = { errors: [{ longMessage: 'Your account is locked.' }] };
  const accepted: boolean[] = [];
  const finalize = async () => {
    accepted.push(await isAuthVersionAccepted());
    return { error };
  };
  await expect(finalizeAndAwaitToken({ finalize })).rejects.toBe(error);
  expect([...accepted, await isAuthVersionAccepted()]).toEqual([true, false]);
});

it('asks six times for the token of a new session, past the cache', async () => {
  const setActive = jest.fn(async () => {});
  const activation = activateAndAwaitToken({ sessionId: 's1', setActive });
  // Attached before the clock moves, so that the rejection already has a handler when it comes.
  const outcome = expect(activation).rejects.toThrow(/local token is not ready yet/);
  // The waits add up to 50 + 100 + 200 + 400 + 800 = 1550 ms. Reads start at 0, 50, 150, 350 and
  // 750 ms, so the sixth is still due at 1549.
  await jest.advanceTimersByTimeAsync(1549);
  expect(mockGetToken).toHaveBeenCalledTimes(5);
  await jest.advanceTimersByTimeAsync(1);
  await outcome;
  expect(mockGetToken.mock.calls).toEqual(Array(6).fill([{ skipCache: true }]));
  expect(setActive).toHaveBeenCalledWith({ session: 's1' });
  expect(await isAuthVersionAccepted()).toBe(true);
});

it('gives no token when reading it fails, and looks once whether an unknown session has ended', async () => {
  const fail = (status?: number) =>
    mockGetToken.mockRejectedValue(Object.assign(new Error('no token'), { status }));
  // Two reads at the same time, to show that they share one look at the session.
  const read = () => Promise.all([getAuthTokenAsync(), getAuthTokenAsync()]);
  for (const status of [undefined, 403, 500]) {
    fail(status);
    expect(await read()).toEqual([null, null]);
  }
  expect(mockLookAgain).not.toHaveBeenCalled();
  fail(404);
  expect(await read()).toEqual([null, null]);
  expect(mockLookAgain).toHaveBeenCalledTimes(1);
});

it('gives no refused token again, not even when there is no other', async () => {
  // The cached read gives the refused token, and the renewal past the cache gives null.
  mockGetToken.mockImplementation(async ({ skipCache }) => (skipCache ? null : 'refused'));
  noteRefusedToken('refused');
  expect(await getAuthTokenAsync()).toBeNull();
});

it('does not keep a request waiting for a service without a network', async () => {
  mockGetToken.mockReturnValue(new Promise(() => {}));
  const token = getAuthTokenAsync();
  // Exactly the longest time a read may take; the promise above never settles by itself.
  await jest.advanceTimersByTimeAsync(10_000);
  expect(await token).toBeNull();
});
