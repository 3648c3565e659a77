import { useIsFocused, useRouter } from 'expo-router';
import { useRef } from 'react';
import { openDeeplink } from '@/navigation/links/openDeeplink';
import { decodeFully } from '@/navigation/links/outsideLinks';
import { APP_ROUTES } from '@/navigation/routes';
import { appState } from '@/platform/app/appState';
import { isForBrowser, isPageAddress } from '@/platform/media/webPage';

/**
 * For a web view: hands the page's links to the app and to the system. The page opens its first by itself, as a
 * redirect does, and each further one after a touch. With a timer it would else open screens faster than Back closes
 * them, and so would pages that open each other: another page always needs a touch.
 */
export function usePageLinks() {
  const router = useRouter();
  const isFocused = useIsFocused();
  const allowed = useRef<'redirect' | 'any' | 'none'>('redirect');
  const handOver = (address: string) => {
    const mayOpen = allowed.current === 'any' || (allowed.current === 'redirect' && !mayLeadToPage(address));
    if (!isFocused || appState.current() !== 'active' || !mayOpen) return;
    allowed.current = 'none';
    openDeeplink(address, router);
  };
  return {
    onTouch() {
      allowed.current = 'any';
    },
    shouldLoad(address: string): boolean {
      if (isPageAddress(address) && !isForBrowser(address)) return true;
      handOver(address);
      return false;
    },
    onFile: handOver,
  };
}

/** Whether a link opens a web page, or may hide one among the links that it contains. */
function mayLeadToPage(link: string): boolean {
  const plain = decodeFully(link);
  return plain === '' || plain.toLowerCase().includes(APP_ROUTES.webview.slice(1));
}
