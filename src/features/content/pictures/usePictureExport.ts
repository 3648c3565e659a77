import { useState } from 'react';
import { useCommand } from '@/core/commands/commands';
import { saveImageToAlbum } from '@/core/media/saveToAlbum';
import { useTranslation } from '@/i18n/i18n';
import { captureView, type CapturableView } from '@/platform/media/viewCapture';
import { shareFile } from '@/ui/share';

/** Saves and shares the page on show: never the downloaded file, always a capture with the wordmark. */
export function usePictureExport(pageIndex: number, showToast: (message: string) => void) {
  const { t } = useTranslation('common');
  const [captureViews] = useState(() => new Map<number, CapturableView | null>());
  const [isSheetOpen, setIsSheetOpen] = useState(false);

  const exportPage = useCommand(async (deliver: (uri: string) => Promise<string | null>, failure: string) => {
    const message = await captureView(captureViews.get(pageIndex) ?? null)
      .then(deliver)
      .catch(() => failure);
    if (message) showToast(message);
  });
  const isBusy = exportPage.running.size > 0;

  async function save(uri: string) {
    const result = await saveImageToAlbum(uri);
    if (result.ok) return t('media.saved');
    return t(result.reason === 'permission' ? 'media.savePermissionDenied' : 'media.saveFailed');
  }
  const share = async (uri: string) =>
    (await shareFile({ uri, mimeType: 'image/png' })) ? null : t('media.shareFailed');

  return {
    isSheetOpen,
    isBusy,
    registerCaptureView: (index: number, view: CapturableView | null) => void captureViews.set(index, view),
    openSheet: () => setIsSheetOpen(true),
    closeSheet() {
      if (!isBusy) setIsSheetOpen(false);
    },
    async save() {
      const { ran } = await exportPage(save, t('media.saveFailed'));
      if (ran) setIsSheetOpen(false);
    },
    share() {
      // First: iOS would put the share sheet on this one, and may say that it is done while it still shows.
      setIsSheetOpen(false);
      void exportPage(share, t('media.shareFailed'));
    },
  };
}
