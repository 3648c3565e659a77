/*
 * Exercises the token cache against a keystore played by an in-memory map: failing reads,
 * overlapping requests, forgetting the device, and leftovers of a deleted app on iOS. The tests
 * share the map and what the cache remembers, so each starts by forgetting the device and storing
 * a token anew.
 */
import { wait } from '@/core/commands/wait';
import { storage } from '@/platform/storage';
import { credentials, forgetDevice, lastResources } from './credentials';

jest.spyOn(console, 'info').mockImplementation();
const mockStored = new Map<string, string>();
let mockFailures = 0;
const mockRead = jest.fn(async (key: string) => {
  // Each read uses up one failure: with 2, two reads throw and the third returns the token.
  // Infinity never runs out. Writes fail too while any are left, but don't count down.
  if (mockFailures-- > 0) throw new Error('The keystore is busy.');
  return mockStored.get(key) ?? null;
});
jest.mock('expo-secure-store', () => ({
  getItemAsync: (key: string) => mockRead(key),
  setItemAsync: async (key: string, value: string) => {
    if (mockFailures > 0) throw new Error('The keystore is busy.');
    mockStored.set(key, value);
  },
  deleteItemAsync: async (key: string) => void mockStored.delete(key),
}));

let mockSystem = 'android';
jest.mock('@/platform/device/device', () => ({
  device: {
    get os() {
      return mockSystem;
    },
  },
}));

const KEY = '__clerk_client_jwt';
const readToken = () => credentials?.getToken(KEY);

beforeEach(async () => {
  // Has to come first, as it would delete the token stored next.
  await forgetDevice();
  mockStored.set(KEY, 'stored');
  mockFailures = 0;
  mockRead.mockClear();
});

it.each([
  ['keeps the token when the keystore fails twice', 2, 'stored'],
  ['drops a token that can never be read', Infinity, null],
])('%s', async (_, failures, token) => {
  mockFailures = failures;
  expect(await readToken()).toBe(token);
  expect(mockStored.get(KEY) ?? null).toBe(token);
});

it('reads the keystore once, also for requests that start together', async () => {
  expect(await Promise.all([readToken(), readToken()])).toEqual(['stored', 'stored']);
  mockFailures = Infinity;
  expect(await readToken()).toBe('stored');
  // The keystore refuses this write as well, so the renewed token can only come from memory.
  await credentials?.saveToken(KEY, 'renewed');
  expect(await readToken()).toBe('renewed');
  expect(mockRead).toHaveBeenCalledTimes(1);
});

it('forgets the device while its token is being read', async () => {
  // Not awaited, so that the device is forgotten mid-read; the late result must not bring the
  // token back.
  const reading = readToken();
  await forgetDevice();
  await reading;
  expect(await readToken()).toBeNull();
});

it("ignores what an iPhone's keychain has kept of a deleted app", async () => {
  mockSystem = 'ios';
  const resources = lastResources();
  await resources.set('client', 'Ada');
  await wait();
  expect(await resources.get('client')).toBeNull();
  expect(await readToken()).toBeNull();
  await forgetDevice();

  mockStored.set(KEY, 'stored');
  // A failed read of the auth version must not count as a new installation, or a signed-in user
  // would lose their token.
  const read = jest.spyOn(storage, 'getItem').mockRejectedValueOnce(new Error('The phone is locked.'));
  expect(await readToken()).toBe('stored');
  expect(read).toHaveBeenCalledTimes(1);
  await forgetDevice();

  // Whoever waits for their first code finds the form again, but nobody who was signed in before.
  await credentials?.saveToken(KEY, 'own');
  await forgetDevice();
  mockStored.set(KEY, 'own');
  expect(await readToken()).toBe('own');
  expect(await resources.get('client')).toBeNull();
  await forgetDevice();

  mockStored.set(KEY, 'stored');
  // Any stored version will do, since only a missing one marks a new installation. 'Ada'
  // reappears, so it was withheld until now, not deleted.
  await storage.setItem('AUTH_VERSION', 'any');
  expect(await readToken()).toBe('stored');
  expect(await resources.get('client')).toBe('Ada');
});
