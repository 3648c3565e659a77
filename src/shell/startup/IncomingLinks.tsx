import { useRouter } from 'expo-router';
import { useEffect } from 'react';
import { redirectSystemPath } from '@/navigation/links/incomingLinks';
import { openPendingDeepLink } from '@/navigation/links/pendingDeepLink';
import { connectLinks } from '@/platform/linking/links';

/** Opens the links of the simulated phone. On a real phone the router gets links from the system itself. */
export function IncomingLinks() {
  const router = useRouter();

  useEffect(
    () => connectLinks({ rewrite: redirectSystemPath, open: (path) => openPendingDeepLink(path, router) }),
    [router],
  );

  return null;
}
