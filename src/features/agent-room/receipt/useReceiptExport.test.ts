/*
 * Runs the export hook on fake timers and takes the receipt away halfway, to prove that the
 * picture is captured before the fall and still reaches the album.
 */
import { act, renderHook } from '@testing-library/react-native';
import { saveImageToAlbum } from '@/core/media/saveToAlbum';
import { captureView, type CapturableView } from '@/platform/media/viewCapture';
import { useReceiptExport } from './useReceiptExport';

jest.mock('@/core/media/saveToAlbum');
jest.mock('@/platform/media/viewCapture');

test('a receipt that is left while its paper falls is saved all the same', async () => {
  jest.useFakeTimers();
  const paper: { current: CapturableView | null } = { current: {} as CapturableView };
  // Fails without a view, so a capture moved behind the fall would end in no save.
  jest.mocked(captureView).mockImplementation(async (view) => {
    if (!view) throw new Error('The view is not shown');
    return 'file:///receipt.png';
  });
  jest.mocked(saveImageToAlbum).mockResolvedValue({ ok: true });
  const { result, unmount } = await renderHook(() => useReceiptExport(paper, () => {}));

  await act(async () => {
    result.current.save();
    // Past the 34 ms before the capture, but within the 320 ms of the fall.
    await jest.advanceTimersByTimeAsync(100);
  });
  await unmount();
  paper.current = null;
  await jest.advanceTimersByTimeAsync(1000);
  expect(saveImageToAlbum).toHaveBeenCalledWith('file:///receipt.png');
  jest.useRealTimers();
});
