import { wait } from '@/core/commands/wait';
import type * as Store from './recentSearchStore';

const KEY = 'kestova-recent-searches-v1';
const mockStored = new Map<string, string>();
jest.mock('@/platform/storage', () => ({
  storage: {
    multiGet: async () => Object.fromEntries(mockStored),
    setItem: async (key: string, text: string) => void mockStored.set(key, text),
  },
}));

const textOf = (recent: unknown) => JSON.stringify({ state: { recent }, version: 1 });

/** The store of a new run of the app, before it has read its history. */
function start(stored: string) {
  mockStored.set(KEY, stored);
  jest.resetModules();
  return jest.requireActual<typeof Store>('./recentSearchStore').useRecentSearchStore;
}

const twelve = [...'abcdefghijkl'];

it.each([
  [['soup', 'Tide'], ' tide ', ['tide', 'soup']],
  [['soup'], '  ', ['soup']],
  [twelve, 'new', ['new', ...twelve.slice(0, 11)]],
  [twelve, 'l', ['l', ...twelve.slice(0, 11)]],
])('%j with %j added, before or after it is read', async (stored, term, recent) => {
  for (const isRead of [false, true]) {
    const store = start(textOf(stored));
    if (isRead) await wait();
    store.getState().addRecent(term);
    await wait();
    expect([store.getState().recent, mockStored.get(KEY)]).toEqual([recent, textOf(recent)]);
  }
});

it('stays empty when it is cleared before it is read', async () => {
  const store = start(textOf(['soup']));
  store.getState().clearRecent();
  await wait();
  expect([store.getState().recent, mockStored.get(KEY)]).toEqual([[], textOf([])]);
});

it.each(['{"state":', 'null', textOf('soup')])('starts empty over the damaged text %s', async (stored) => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  const store = start(stored);
  await wait();
  store.getState().addRecent('tide');
  expect(store.getState().recent).toEqual(['tide']);
  expect(warn).toHaveBeenCalledWith('[recent-search] failed to hydrate persisted history', expect.anything());
  await wait();
});
