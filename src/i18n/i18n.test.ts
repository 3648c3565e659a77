/*
 * Checks how the app picks its language at start, how language tags are reduced to a supported
 * language, and how a mounted hook follows a change. The first two groups load a fresh copy of the
 * module through `start`, because the start language is read once while the module is evaluated.
 * The last test uses the statically imported copy, whose language stays `ja` afterwards, so a
 * later test on that copy would not start in English.
 */
import { act, renderHook } from '@testing-library/react-native';
import { deviceLocale } from '@/platform/device/deviceLocale';
import type * as Module from './i18n';
import i18n, { useTranslation } from './i18n';

// Jest's Babel plugin hoists this call above the imports, so the static import of `./i18n` gets
// the mock too.
jest.mock('@/platform/device/deviceLocale', () => ({ deviceLocale: { languageCode: jest.fn() } }));

function start(languageCode: string | null): typeof Module {
  // Must come before the load below: the module asks for the device language while it is
  // evaluated, and a later value would change nothing.
  jest.mocked(deviceLocale.languageCode).mockReturnValue(languageCode);
  let started: typeof Module | undefined;
  // The isolated registry makes the module run again instead of returning a cached copy. The
  // callback is synchronous, so `started` is set when this call returns.
  jest.isolateModules(() => {
    started = jest.requireActual<typeof Module>('./i18n');
  });
  // Also narrows the type, as the compiler can't see that the callback assigned the variable.
  if (!started) throw new Error('The language set-up did not load');
  return started;
}

// `pt` stands for a language without support and `null` for a device that reports none; both must
// end in English.
test.each([
  ['ja', 'ja'],
  ['zh', 'zh'],
  ['pt', 'en'],
  [null, 'en'],
])('a device in %p starts the app in "%s"', (languageCode, language) => {
  expect(start(languageCode).getCurrentLocale()).toBe(language);
});

// Case, separator and further subtags must not matter: `zh_Hant_TW` counts as `zh` and `EN-gb` as
// `en`. An unsupported or absent tag gives `en`.
test.each([
  ['zh_Hant_TW', 'zh'],
  ['EN-gb', 'en'],
  ['pt-BR', 'en'],
  ['', 'en'],
  [undefined, 'en'],
])('the tag %p counts as "%s"', (tag, language) => {
  expect(start('en').normalizeSupportedLanguage(tag)).toBe(language);
});

test('a screen is drawn again in a new language, and so is what it kept of the old one', async () => {
  const { result } = await renderHook(() => {
    const { t } = useTranslation('world');
    return { t, language: i18n.language };
  });
  // Kept before the change, because `result.current` is replaced when the hook runs again.
  const english = result.current.t;
  // `act` lets the render caused by the language listeners finish before the checks.
  await act(() => i18n.changeLanguage('ja'));
  expect(result.current.language).toBe('ja');
  // A memoised view updates its texts only if it gets another `t`.
  expect(result.current.t).not.toBe(english);
});
