/*
 * Checks how request headers are built, what happens when a signed-in user has no token, and how
 * the installation id is kept. Each test loads the module through `start`, because the id is held
 * in a module variable that would otherwise carry over. The mocked token, sign-in flag and storage
 * live out here, so they keep their state across such a restart.
 */
import type * as Headers from './headers';

const KEY = 'kestova:app-device-id';

const mockToken = jest.fn<Promise<string | null>, []>(async () => null);
let mockIsSignedIn = false;
const mockStored = new Map<string, string>();
const mockRead = jest.fn(async (key: string) => mockStored.get(key) ?? null);

// Jest lifts these calls to the top and lets their factories use outer variables only if the names
// begin with `mock`.
jest.mock('@/core/session/token', () => ({ getAuthTokenAsync: () => mockToken() }));
jest.mock('@/core/session/identity', () => ({
  getAuthIdentity: () => ({ isAuthenticated: mockIsSignedIn }),
}));
jest.mock('expo-crypto', () => ({ randomUUID: () => globalThis.crypto.randomUUID() }));
jest.mock('@/platform/storage', () => ({
  storage: {
    getItem: (key: string) => mockRead(key),
    setItem: async (key: string, value: string) => void mockStored.set(key, value),
  },
}));

/** The module as at a fresh start of the app. */
function start() {
  jest.resetModules();
  return jest.requireActual<typeof Headers>('./headers');
}

test('the token comes last and only when there is one', async () => {
  const { buildApiHeaders } = start();
  expect(await buildApiHeaders()).not.toHaveProperty('Authorization');
  mockToken.mockResolvedValueOnce('t1');
  expect(
    await buildApiHeaders({ headers: { Accept: 'text/event-stream', Authorization: 'mine' } }),
  ).toMatchObject({
    'Content-Type': 'application/json',
    'Accept-Language': 'en',
    'X-Client-Ts': expect.stringMatching(/^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d\.\d{3}Z$/),
    'X-App-Platform': 'android',
    Accept: 'text/event-stream',
    Authorization: 'Bearer t1',
  });
});

test.each([
  ["can't be renewed", true],
  ['is gone with a session that ends meanwhile', false],
])('a user whose token %s sends nothing as a guest', async (_, isSignedInAfterwards) => {
  const { buildApiHeaders } = start();
  mockIsSignedIn = true;
  // Flips the flag while the token is awaited. `requestToken` has read the identity by then, so
  // both rows must reject, even the one that ends signed out.
  mockToken.mockImplementationOnce(async () => {
    mockIsSignedIn = isSignedInAfterwards;
    return null;
  });
  await expect(buildApiHeaders()).rejects.toMatchObject({
    msg: expect.stringMatching(/^Network request failed/),
  });
  mockIsSignedIn = false;
  expect(await buildApiHeaders()).not.toHaveProperty('Authorization');
});

describe('the installation id', () => {
  test('is made once, however many ask first, and outlives the process', async () => {
    // A blank entry counts as no id, so this also takes the path that creates one.
    mockStored.set(KEY, '  ');
    const { deviceId } = start();
    const ids = await Promise.all([deviceId(), deviceId(), deviceId()]);
    expect(new Set(ids).size).toBe(1);
    expect(mockStored.get(KEY)).toBe(ids[0]);
    // The second `start` drops the held promise, so the same id can only come from the storage.
    expect(await start().deviceId()).toBe(ids[0]);
  });

  test('is unknown while the storage fails, and only then', async () => {
    mockStored.set(KEY, 'stored');
    mockRead.mockRejectedValue(new Error('full'));
    const { deviceId } = start();
    // The failure also clears the held promise; otherwise the next call would repeat "Unknown"
    // without reading.
    expect(await deviceId()).toBe('Unknown');
    mockRead.mockImplementation(async (key) => mockStored.get(key) ?? null);
    expect(await deviceId()).toBe('stored');
  });
});
