import { ClerkLoaded, ClerkProvider, useClerk } from '@clerk/expo';
import { useEffect, useState, type ReactNode } from 'react';
import { settings } from '@/platform/settings';
import { watchAuthVersion } from './authMigration';
import { setAuthService } from './authService';
import { credentials, lastResources } from './credentials';
import { followSession, useAuthIdentity } from './identity';

/** Longer than the SDK's own request timeout, after which it starts from its cache. */
const LOAD_TIMEOUT_MS = 12_000;

interface ClerkAuthProviderProps {
  publishableKey: string;
  /** The SDK already loads, but no children are rendered and no session is followed yet. */
  isHeldBack?: boolean;
  /** Rendered when the SDK hasn't loaded in time, until it has. `retry` is null while a retry runs. */
  fallback: (retry: (() => void) | null) => ReactNode;
  children: ReactNode;
}

/** Runs the sign-in SDK, and renders the app once it is known who is signed in. */
export function ClerkAuthProvider(props: ClerkAuthProviderProps) {
  const { publishableKey, isHeldBack = false, fallback, children } = props;
  const { initialized } = useAuthIdentity();
  const [start, setStart] = useState<'first' | 'late' | 'again'>('first');
  const [isRunning, setIsRunning] = useState(false);

  // `ClerkProvider` starts loading during its render, but listens for "ready" only in an effect. A browser
  // may delay the app's first commit so long that this effect misses the event for good, so the provider
  // mounts a tick later. On a retry, the tick lets the failed provider unmount before a new one mounts.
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
          __experimental_resourceCache={lastResources}
          // This sync is for the SDK's native views, which the app doesn't use.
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

/** Options for a sign-in service at a custom URL. All but the URL itself matter only in browsers. */
const connection = proxyUrl
  ? {
      proxyUrl,
      // Off, or the SDK would wait for ever for its prebuilt screens, which the app doesn't use.
      prefetchUI: false as const,
      __internal_clerkJSUrl: `${proxyUrl}/npm/@clerk/clerk-js@6/dist/clerk.browser.js`,
      // Signing out must not reload the page.
      routerPush: () => {},
      routerReplace: () => {},
    }
  : {};
