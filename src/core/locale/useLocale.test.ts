/*
 * Checks which language the app starts in and how a user's choice gets on with storage, the server
 * and the screens. Storage, the device language and the account request are mocked, while i18n is
 * the real module. The locale module keeps the choice and its start promise in module variables,
 * so most tests load a separate copy through `launch`; the last one mounts the hook from the copy
 * imported here.
 */
import { act, renderHook } from '@testing-library/react-native';
import { updateLocale } from '@/core/api/account';
import type * as Languages from '@/i18n/i18n';
import { deviceLocale } from '@/platform/device/deviceLocale';
import { storage } from '@/platform/storage';
import type * as Locale from './useLocale';
import { changeLocale, useLocale } from './useLocale';

jest.mock('@/platform/device/deviceLocale', () => ({ deviceLocale: { languageCode: jest.fn() } }));
jest.mock('@/platform/storage', () => ({ storage: { getItem: jest.fn(), setItem: jest.fn() } }));
jest.mock('@/core/api/account', () => ({ updateLocale: jest.fn() }));

const getItem = jest.mocked(storage.getItem);
const setItem = jest.mocked(storage.setItem);
const languageCode = jest.mocked(deviceLocale.languageCode);

// `mockReset` drops implementations as well as calls, so the defaults are set again: nothing
// saved, an English device, and writes and requests that succeed.
beforeEach(() => {
  getItem.mockReset().mockResolvedValue(null);
  setItem.mockReset().mockResolvedValue();
  languageCode.mockReset().mockReturnValue('en');
  jest.mocked(updateLocale).mockReset().mockResolvedValue(undefined);
});

/** Loads the modules as a new process would. */
function launch(): typeof Locale & Pick<typeof Languages, 'getCurrentLocale'> {
  let modules: ReturnType<typeof launch> | undefined;
  jest.isolateModules(() => {
    // Both modules must come from the same isolated registry, or `getCurrentLocale` would read a
    // different i18n instance from the one that `useLocale` switches.
    const { getCurrentLocale } = jest.requireActual<typeof Languages>('@/i18n/i18n');
    modules = { ...jest.requireActual<typeof Locale>('./useLocale'), getCurrentLocale };
  });
  if (!modules) throw new Error('The modules did not load');
  return modules;
}

// Only a missing value (null) leads to a write. An unsupported 'fr' gives way to the device's 'es'
// but stays saved, and after a failed read nothing is written, as a choice may exist. 'pt' isn't
// supported either and falls back to 'en'.
test.each([
  { saved: null, device: 'ja', starts: 'ja', writes: ['ja'] },
  { saved: null, device: 'pt', starts: 'en', writes: ['en'] },
  { saved: 'zh', device: 'en', starts: 'zh', writes: [] },
  { saved: 'fr', device: 'es', starts: 'es', writes: [] },
  { saved: new Error('unreadable'), device: 'ja', starts: 'ja', writes: [] },
])(
  'with $saved saved, a device in "$device" starts in "$starts"',
  async ({ saved, device, starts, writes }) => {
    languageCode.mockReturnValue(device);
    if (saved instanceof Error) getItem.mockRejectedValue(saved);
    else getItem.mockResolvedValue(saved);
    // A failed write must not stop this start.
    setItem.mockRejectedValue(new Error('full'));
    const app = launch();

    // Both calls share one promise, so storage is read once.
    expect(await Promise.all([app.initializeLocale(), app.initializeLocale()])).toEqual([starts, starts]);
    expect(app.getCurrentLocale()).toBe(starts);
    expect(getItem).toHaveBeenCalledTimes(1);
    expect(setItem.mock.calls.map(([, value]) => value)).toEqual(writes);
  },
);

test('a choice made while the saved one is being read wins', async () => {
  let answer = (_saved: string | null) => {};
  getItem.mockReturnValue(new Promise((resolve) => (answer = resolve)));
  const app = launch();
  const start = app.initializeLocale();
  // `changeLocale` records the choice before its first await, so the late null below finds it and
  // neither switches to nor saves the device's 'en'.
  await app.changeLocale('es');
  answer(null);
  expect(await start).toBe('es');
  expect(await app.initializeLocale()).toBe('es');
  expect(app.getCurrentLocale()).toBe('es');
  expect(setItem.mock.calls).toEqual([['@mirethal:locale', 'es']]);
});

// The switch comes before the write and the server request after it, so a failed write leaves
// Japanese on screen and the server untold.
test('a choice that cannot be saved shows, fails, and stays on the phone', async () => {
  setItem.mockRejectedValue(new Error('full'));
  const app = launch();
  await expect(app.changeLocale('ja')).rejects.toThrow('full');
  expect(app.getCurrentLocale()).toBe('ja');
  expect(updateLocale).not.toHaveBeenCalled();
});

test('a choice stands when the server does not hear of it', async () => {
  jest.mocked(updateLocale).mockRejectedValue(new Error('offline'));
  await launch().changeLocale('ja');
  expect(updateLocale).toHaveBeenCalledWith('ja');
});

test('screens are ready once the language is known, and follow it', async () => {
  const { result } = await renderHook(() => useLocale());
  expect(result.current).toMatchObject({ ready: true, locale: 'en' });
  await act(() => changeLocale('zh'));
  expect(result.current.locale).toBe('zh');
});
