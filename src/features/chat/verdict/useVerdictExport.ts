/*
 * Makes a picture of the card and passes it to the share sheet or the photo library. Both commands
 * read the ref only when they run, so the card must be mounted by then, and they share one lane.
 */
import { useRef } from 'react';
import { useCommand, useLane } from '@/core/commands/commands';
import { useTranslation } from '@/i18n/i18n';
import { photoLibrary } from '@/platform/files/photoLibrary';
import { captureView, type CapturableView } from '@/platform/media/viewCapture';
import { shareFile } from '@/ui/share';

/** Shares or saves the view that takes `cardRef` as a picture, one at a time. */
export function useVerdictExport(showToast: (message: string) => void) {
  const { t } = useTranslation('common');
  const cardRef = useRef<CapturableView>(null);
  const lane = useLane();

  const share = useCommand(
    async () => {
      const uri = await captureView(cardRef.current);
      await shareFile({ uri, mimeType: 'image/png', UTI: 'public.png', dialogTitle: t('buttons.share') });
    },
    { lane },
  );
  const download = useCommand(
    async () => {
      // Access comes before the capture, so a refusal costs no picture. It returns normally, and
      // the toast for a failed save doesn't follow.
      if (!(await photoLibrary.requestWriteAccess()))
        return showToast(t('oracleGate.verdict.preview.permissionDenied'));
      await photoLibrary.save(await captureView(cardRef.current));
      showToast(t('oracleGate.verdict.preview.saved'));
    },
    { lane },
  );

  return {
    cardRef,
    isSharing: share.running.size > 0,
    isSaving: download.running.size > 0,
    // A failed share ends silently, while a failed download shows a toast.
    handleShare: () => void share().catch(() => undefined),
    handleDownload: () => void download().catch(() => showToast(t('media.saveFailed'))),
  };
}
