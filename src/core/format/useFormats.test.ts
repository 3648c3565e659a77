import { renderHook } from '@testing-library/react-native';
import { useFormats } from './useFormats';

test('a memoised view that is drawn again asks for its times again', async () => {
  const { result, rerender } = await renderHook(() => useFormats());
  const { formatRelativeTime } = result.current;
  await rerender({});
  expect(result.current.formatRelativeTime).not.toBe(formatRelativeTime);
});
