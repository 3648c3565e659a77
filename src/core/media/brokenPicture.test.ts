/*
 * Checks that a failure is remembered for one URL and one attempt, so either a retry or a new URL
 * clears it.
 */
import { act, renderHook } from '@testing-library/react-native';
import { retryPictures, useBrokenPicture } from './brokenPicture';

test('a broken picture is tried again once after each retry, and another one at once', async () => {
  const { result, rerender } = await renderHook(({ url }: { url: string }) => useBrokenPicture(url), {
    initialProps: { url: 'https://a.test/1.jpg' },
  });
  for (let attempt = 0; attempt < 2; attempt += 1) {
    expect(result.current.isBroken).toBe(false);
    await act(async () => result.current.onError());
    expect(result.current.isBroken).toBe(true);
    await act(async () => retryPictures());
  }
  // The failure belongs to the first URL, so the new one starts unbroken without a call to
  // `retryPictures`.
  await act(async () => result.current.onError());
  await rerender({ url: 'https://a.test/2.jpg' });
  expect(result.current.isBroken).toBe(false);
});
