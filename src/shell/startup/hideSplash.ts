import { splash } from '@/platform/app/splash';

let isHidden = false;

/** Hides the native splash, once. */
export function hideSplash(): void {
  if (isHidden) return;
  isHidden = true;
  splash.hide().catch((error: unknown) => {
    console.warn('[bootstrap] failed to hide splash screen', error);
  });
}
