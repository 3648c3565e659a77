import { useRouter } from 'expo-router';
import { showOpenChat } from '@/navigation/openChats';

/** Opens a page a frame after `onBeforeNavigate`, so that whatever an embedder closes there is gone first. */
export function useOpenPage(onBeforeNavigate?: () => void): (path: string) => void {
  const router = useRouter();
  return (path) => {
    onBeforeNavigate?.();
    // A second press finds the page open already.
    requestAnimationFrame(() => {
      if (!showOpenChat(path)) router.navigate(path);
    });
  };
}
