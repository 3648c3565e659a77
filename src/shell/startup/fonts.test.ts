/*
 * Takes the hook from an unknown language to Japanese and then to Chinese, with font loads that
 * end only when the test ends them.
 */
import { act, renderHook } from '@testing-library/react-native';
import { loadAsync } from 'expo-font';
import { useKestovaFonts } from './fonts';

jest.mock('expo-font', () => ({ loadAsync: jest.fn() }));

test('the start waits for the faces of the saved language, and no later choice hides the app', async () => {
  const loads: { faces: object; finish: () => void }[] = [];
  jest.mocked(loadAsync).mockImplementation(
    (faces) =>
      new Promise((resolve) => {
        loads.push({ faces: Object(faces), finish: () => resolve() });
      }),
  );
  const finishLatest = () => act(async () => loads.at(-1)?.finish());

  const { result, rerender } = await renderHook(useKestovaFonts, { initialProps: null });
  await finishLatest();
  // The Latin faces have arrived, but without a known language the start still waits.
  expect(result.current).toEqual([false, null]);

  await rerender('ja');
  expect(loads.at(-1)?.faces).toHaveProperty('NotoSansJP_400Regular');
  expect(result.current).toEqual([false, null]);
  await finishLatest();
  expect(result.current).toEqual([true, null]);

  await rerender('zh');
  // Nothing has finished the load for `zh`; `loaded` stays true from the Japanese one.
  expect(result.current).toEqual([true, null]);
});
