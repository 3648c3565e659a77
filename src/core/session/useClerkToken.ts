import { useAuth } from '@clerk/expo';
import { useEffect, useState } from 'react';
import { authDiagnostics, messageOf } from './authDiagnostics';

/**
 * The session token as a value that screens reload by: read once after each sign-in, and null in between.
 * It expires unnoticed; whoever sends it somewhere asks `getAuthTokenAsync`.
 */
export function useClerkToken(): string | null {
  const { isLoaded, isSignedIn, userId, sessionId, getToken } = useAuth({ treatPendingAsSignedOut: false });
  const session = isLoaded && isSignedIn ? sessionId : null;
  const [read, setRead] = useState<{ session: string; token: string | null } | null>(null);

  useEffect(() => {
    if (!session) return undefined;
    let isCurrent = true;
    const startedAt = Date.now();
    getToken()
      .catch((error: unknown) => {
        const elapsedMs = Date.now() - startedAt;
        const message = messageOf(error);
        authDiagnostics('useAuth.getToken.error', { elapsedMs, isLoaded, isSignedIn, userId, message });
        return null;
      })
      .then((token) => {
        if (isCurrent) setRead({ session, token });
      });
    return () => {
      isCurrent = false;
    };
  }, [session, getToken, isLoaded, isSignedIn, userId]);

  return read && read.session === session ? read.token : null;
}
