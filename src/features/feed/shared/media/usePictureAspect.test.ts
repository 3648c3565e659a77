/*
 * Tests the remembered picture shapes through the hooks alone: `onLoad` gets made-up sizes, and
 * rendering again with another url plays the part of a recycled view.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { ImageLoadEventData } from 'expo-image';
import { usePictureAspect, usePictureShape } from './usePictureAspect';

const loaded = (width: number, height: number): ImageLoadEventData => ({
  cacheType: 'none',
  source: { url: '', width, height, mediaType: null },
});

test('a recycled view knows each picture of a long grid again, and hands no shape on', async () => {
  const { result, rerender } = await renderHook(usePictureAspect, { initialProps: 'first' });
  await act(() => result.current.onLoad(loaded(200, 100)));
  // These 500 pictures stay below the limit of 2000, so "first" isn't dropped and still gives 200
  // / 100 = 2.
  for (let picture = 0; picture < 500; picture += 1) {
    await rerender(`picture ${picture}`);
    expect(result.current.aspect).toBeUndefined();
    await act(() => result.current.onLoad(loaded(100, 100)));
  }
  await rerender('first');
  expect(result.current.aspect).toBe(2);
});

test('a picture that loads in the shape expected draws nothing anew', async () => {
  // The shape is 1 before loading, and 110 / 100 = 1.1 rounds to 1 as well, so React sees no
  // change.
  const useSnapped = jest.fn(() => usePictureShape('nearly square', (measured = 1) => Math.round(measured)));
  const { result } = await renderHook(useSnapped);
  await act(() => result.current.onLoad(loaded(110, 100)));
  expect(useSnapped).toHaveBeenCalledTimes(1);
});
