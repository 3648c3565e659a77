/*
 * Checks that the verdict belongs to the text and not to the mounted hook, by giving one hook
 * changing texts.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useIsCut } from './useIsCut';

test('a recycled text is not cut as the one before was, and one that returns is cut at once', async () => {
  const { result, rerender } = await renderHook((text: string) => useIsCut(text, 4), {
    initialProps: 'long',
  });
  // Five lines exceed the limit of four; exactly four, as reported at the end, do not.
  await act(() => result.current.onLineCount(5));
  expect(result.current.isCut).toBe(true);

  await rerender('short');
  expect(result.current.isCut).toBe(false);

  await rerender('long');
  expect(result.current.isCut).toBe(true);
  await act(() => result.current.onLineCount(4));
  expect(result.current.isCut).toBe(false);
});
