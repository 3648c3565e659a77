import { useIsFocused, useRouter } from 'expo-router';
import { useRef } from 'react';
import { openDeeplink } from '@/navigation/links/openDeeplink';
import { appState } from '@/platform/app/appState';
import { isPageAddress } from '@/platform/media/webPage';

/**
 * For a web view: hands the page's links to the app and to the system. The page opens its first by itself, as a
 * redirect does, and each further one after a touch. With a timer it would else open screens faster than Back closes them.
 */
export function usePageLinks() {
  const router = useRouter();
  const isFocused = useIsFocused();
  const mayOpen = useRef(true);
  return {
    onTouch() {
      mayOpen.current = true;
    },
    shouldLoad(address: string): boolean {
      if (isPageAddress(address)) return true;
      if (isFocused && appState.current() === 'active' && mayOpen.current) {
        mayOpen.current = false;
        openDeeplink(address, router);
      }
      return false;
    },
  };
}
