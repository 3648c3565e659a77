/*
 * Runs the picking and uploading of an avatar and tells how far it has come. The controller in the
 * ref marks the run that holds the place, while the progress is there for drawing. Each run checks
 * its own signal after the wait, so a late result of a cancelled one changes nothing.
 */
import { useEffect, useRef, useState } from 'react';
import { failureText } from '@/core/api/request/errors';
import { pickAndUploadAvatarFromLibrary } from '@/core/api/upload/avatar';
import { useTranslation } from '@/i18n/i18n';

/** One upload at a time. A cancelled one frees its place at once, and nothing is heard of it again. */
export function useAvatarUpload(onFailure: (message: string) => void) {
  const { t } = useTranslation('onboarding');
  const [progress, setProgress] = useState<number | null>(null);
  const running = useRef<AbortController | null>(null);

  // Aborts when the screen goes, so neither callback is called after that.
  useEffect(() => () => running.current?.abort(), []);

  const cancel = () => {
    running.current?.abort();
    running.current = null;
    setProgress(null);
  };

  const start = async (onUploaded: (avatarUrl: string) => void) => {
    // The ref is filled before anything is awaited, so a second press stops here even before the
    // next render.
    if (running.current) return;
    running.current = new AbortController();
    // Kept for this run, as the ref may hold a later run's controller by the time the upload ends.
    const { signal } = running.current;
    const stored = await pickAndUploadAvatarFromLibrary({
      signal,
      messages: { invalidImage: t('profileFlow.errors.invalidImage') },
      onProgress: (percent) => signal.aborted || setProgress(percent),
    }).catch((error: unknown) => {
      if (!signal.aborted) onFailure(failureText(error, t('profileFlow.errors.avatarUploadFailed')));
    });
    // After a cancel the place may belong to a new run, which the lines below would clear.
    if (signal.aborted) return;
    running.current = null;
    setProgress(null);
    // A failure leaves this undefined: the place is free again, but no address is handed on.
    if (stored) onUploaded(stored.avatarUrl);
  };

  return { progress, start, cancel };
}
