import { idle } from '@/platform/app/idle';
import { splash } from '@/platform/app/splash';
import { files } from '@/platform/files/files';

let isHidden = false;

/** Hides the native splash, once. */
export function hideSplash(): void {
  if (isHidden) return;
  isHidden = true;
  splash.hide().catch((error: unknown) => {
    console.warn('[bootstrap] failed to hide splash screen', error);
  });
  // The first page is drawn, and nothing can have been picked yet.
  idle.run(files.removeLeftovers);
}
