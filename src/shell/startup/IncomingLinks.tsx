import { useRouter } from 'expo-router';
import { useEffect } from 'react';
import { redirectSystemPath } from '@/navigation/links/incomingLinks';
import { openPendingDeepLink } from '@/navigation/links/pendingDeepLink';
import { connectLinks } from '@/platform/linking/links';

/** Takes links where the system doesn't hand them to the router itself, and opens them just as a phone does. */
export function IncomingLinks() {
  const router = useRouter();

  useEffect(
    () => connectLinks({ rewrite: redirectSystemPath, open: (path) => openPendingDeepLink(path, router) }),
    [router],
  );

  return null;
}
