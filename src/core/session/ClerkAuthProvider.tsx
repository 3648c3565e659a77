import { ClerkLoaded, ClerkProvider, useClerk } from '@clerk/expo';
import { resourceCache } from '@clerk/expo/resource-cache';
import { useEffect, useState, type ReactNode } from 'react';
import { settings } from '@/platform/settings';
import { watchAuthVersion } from './authMigration';
import { setAuthService } from './authService';
import { credentials } from './credentials';
import { followSession, useAuthIdentity } from './identity';

/** Longer than the service itself waits for its server before it makes do with what the phone remembers. */
const LOAD_TIMEOUT_MS = 12_000;

interface ClerkAuthProviderProps {
  publishableKey: string;
  /** While the app has other things to wait for, the service loads beside them, and nothing is shown or followed. */
  isHeldBack?: boolean;
  /** Shown when the sign-in service hasn't loaded after a while, until it has. Without `retry`, it is trying again. */
  fallback: (retry: (() => void) | null) => ReactNode;
  children: ReactNode;
}

/** Runs the sign-in service, and shows the app once it is known who is signed in. */
export function ClerkAuthProvider(props: ClerkAuthProviderProps) {
  const { publishableKey, isHeldBack = false, fallback, children } = props;
  const { initialized } = useAuthIdentity();
  const [start, setStart] = useState<'first' | 'late' | 'again'>('first');
  const [isRunning, setIsRunning] = useState(false);

  // The service starts while it renders, but listens for its own start only after that render was committed. Mounted
  // with the app's first commit, which a browser may hold back, it would miss it for good. And one that failed has to
  // be gone before another can take its place.
  useEffect(() => {
    if (isRunning) return undefined;
    const turn = setTimeout(setIsRunning, 0, true);
    return () => clearTimeout(turn);
  }, [isRunning]);

  useEffect(() => {
    if (isHeldBack || start === 'late') return undefined;
    const patience = setTimeout(setStart, LOAD_TIMEOUT_MS, 'late');
    return () => clearTimeout(patience);
  }, [isHeldBack, start]);

  const retry = () => {
    setIsRunning(false);
    setStart('again');
  };

  return (
    <>
      {isRunning && (
        <ClerkProvider
          publishableKey={publishableKey}
          tokenCache={credentials}
          __experimental_resourceCache={resourceCache}
          // The app shows none of the service's own native views, so its credentials need no second keeper.
          __experimental_disableNativeClientSync
          {...connection}
        >
          <ClerkLoaded>{isHeldBack ? null : <SessionFollower>{children}</SessionFollower>}</ClerkLoaded>
        </ClerkProvider>
      )}
      {start !== 'first' && !initialized && fallback(start === 'late' ? retry : null)}
    </>
  );
}

function SessionFollower({ children }: { children: ReactNode }) {
  const service = useClerk();
  const { initialized } = useAuthIdentity();

  useEffect(() => {
    setAuthService(service);
    const unfollow = service.addListener(followSession);
    const unwatch = watchAuthVersion();
    return () => {
      unfollow();
      unwatch();
    };
  }, [service]);

  return initialized ? children : null;
}

const { proxyUrl } = settings.auth;

/** How the service is reached at an address of one's own. All but the address matters in browsers only. */
const connection = proxyUrl
  ? {
      proxyUrl,
      // The service's ready-made screens, which the app doesn't use; without them it would wait for ever.
      prefetchUI: false as const,
      __internal_clerkJSUrl: `${proxyUrl}/npm/@clerk/clerk-js@6/dist/clerk.browser.js`,
      // Signing out stays on the page, as on a phone.
      routerPush: () => {},
      routerReplace: () => {},
    }
  : {};
