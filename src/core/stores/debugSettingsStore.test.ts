/*
 * Tests that debug settings survive a restart of the app and that a failing storage does no harm.
 * The import is only a type, because the module reads the storage as soon as it loads; `start`
 * therefore loads it anew each time. The stored values live outside the module and so outlast a
 * restart.
 */
import type * as DebugSettingsStore from './debugSettingsStore';

const KEY = 'kestova-debug-settings-v1';

const mockStored = new Map<string, string>();
const mockStorage = {
  getItem: jest.fn(async (key: string) => mockStored.get(key) ?? null),
  setItem: jest.fn(async (key: string, value: string) => void mockStored.set(key, value)),
};
jest.mock('@/platform/storage', () => ({ storage: mockStorage }));

/** The store as at a fresh start of the app, once it has been read back. */
async function start() {
  jest.resetModules();
  const { useDebugSettingsStore } = jest.requireActual<typeof DebugSettingsStore>('./debugSettingsStore');
  // Reading the mocked storage takes only promise callbacks, so yielding to them is enough.
  while (!useDebugSettingsStore.getState().hasHydrated) await Promise.resolve();
  return useDebugSettingsStore;
}

test('a saved address is there at the next start, an unusable one is not', async () => {
  const store = await start();
  const builtIn = store.getState().apiBaseUrl;
  store.getState().setDraftDebugEnabled(true);
  store.getState().setDraftApiBaseUrl(' https://debug.test// ');
  // Typing changes the draft alone; the settings in use follow on saving.
  expect(store.getState()).toMatchObject({ debugEnabled: false, apiBaseUrl: builtIn });
  await store.getState().saveDraft();
  expect((await start()).getState()).toMatchObject({
    debugEnabled: true,
    apiBaseUrl: 'https://debug.test',
    draftApiBaseUrl: 'https://debug.test',
  });

  // Only the address is replaced by the built-in one; `debugEnabled` is still taken over.
  mockStored.set(KEY, '{"state":{"debugEnabled":true,"apiBaseUrl":"ftp://x"},"version":1}');
  expect((await start()).getState()).toMatchObject({ apiBaseUrl: builtIn, draftApiBaseUrl: builtIn });
});

test('a failing storage holds up no start and saves nothing in secret', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => {});
  // Makes `JSON.parse` throw, after which the start goes on with the defaults.
  mockStored.set(KEY, 'no JSON');
  const store = await start();
  expect(store.getState().debugEnabled).toBe(false);
  expect(warn).toHaveBeenCalledWith(
    '[debug-settings] failed to hydrate persisted settings',
    expect.any(SyntaxError),
  );

  store.getState().setDraftDebugEnabled(true);
  mockStorage.setItem.mockRejectedValueOnce(new Error('full'));
  await expect(store.getState().saveDraft()).rejects.toThrow('full');
  // The write comes before the state change, so a rejected write leaves the settings in use as
  // they were.
  expect(store.getState().debugEnabled).toBe(false);
});
