import { useState, type RefObject } from 'react';
import { Easing, useSharedValue, withTiming } from 'react-native-reanimated';
import { useCommand } from '@/core/commands/commands';
import { wait } from '@/core/commands/wait';
import { saveImageToAlbum } from '@/core/media/saveToAlbum';
import { useTranslation } from '@/i18n/i18n';
import { captureView, type CapturableView } from '@/platform/media/viewCapture';

/** Two frames, after which the torn edge is drawn. */
const TORN_EDGE_MS = 34;
const CUT_MS = 320;
const PREVIEW_IN_MS = 220;
const PREVIEW_MS = 1600;
const PREVIEW_OUT_MS = 200;

type ExportPhase = { kind: 'idle' } | { kind: 'cutting' } | { kind: 'preview'; picture: string };

/** Tears the paper off, saves it as a picture and shows that picture for a moment. */
export function useReceiptExport(
  paper: RefObject<CapturableView | null>,
  showToast: (message: string) => void,
) {
  const { t } = useTranslation('agent');
  const [phase, setPhase] = useState<ExportPhase>({ kind: 'idle' });
  const cut = useSharedValue(0);
  const previewOpacity = useSharedValue(0);

  async function cutAndSave() {
    setPhase({ kind: 'cutting' });
    await wait(TORN_EDGE_MS);
    // Before the paper falls: Back may take it away while it does, and it is saved all the same.
    const picture = await captureView(paper.current);

    cut.set(withTiming(1, { duration: CUT_MS, easing: Easing.out(Easing.cubic) }));
    await wait(CUT_MS);
    setPhase({ kind: 'preview', picture });
    previewOpacity.set(withTiming(1, { duration: PREVIEW_IN_MS, easing: Easing.out(Easing.cubic) }));

    const saved = await saveImageToAlbum(picture);
    if (saved.ok) showToast(t('room.receipt.saved'));
    else
      showToast(
        saved.reason === 'permission' ? t('room.receipt.savePermissionDenied') : t('room.receipt.saveFailed'),
      );

    await wait(PREVIEW_MS);
    previewOpacity.set(withTiming(0, { duration: PREVIEW_OUT_MS, easing: Easing.in(Easing.cubic) }));
    await wait(PREVIEW_OUT_MS);
  }

  const save = useCommand(async () => {
    await cutAndSave().catch(() => showToast(t('room.receipt.saveFailed')));
    setPhase({ kind: 'idle' });
    cut.set(0);
    previewOpacity.set(0);
  });

  return { phase, cut, previewOpacity, isBusy: save.running.size > 0, save: () => void save() };
}
