import { once } from '@/core/commands/commands';
import { inTime } from '@/core/commands/inTime';
import { wait } from '@/core/commands/wait';
import { fieldsOf } from '@/core/format/untyped';
import { authDiagnostics, messageOf } from './authDiagnostics';
import { getAuthService } from './authService';
import { acceptAuthVersionProvisionally, markAuthVersionCurrent } from './authVersion';

/** Delays between attempts to read a new session's token. */
const TOKEN_RETRY_DELAYS_MS = [50, 100, 200, 400, 800];

/** Offline the SDK retries for minutes, and a request that waited for it couldn't report being offline. */
const LONGEST_READ_MS = 10_000;

let refusedToken: string | null = null;

/** After a 401: the SDK's cache would return this token until it expires, and every retry would fail. */
export function noteRefusedToken(token: string): void {
  refusedToken = token;
}

/** The token for requests and sockets; null when nobody is signed in or it can't be read. Never rejects. */
export async function getAuthTokenAsync(): Promise<string | null> {
  const token = await readSessionToken({ skipCache: false });
  if (token === null || token !== refusedToken) return token;
  return once(`renew:${token}`, () => readSessionToken({ skipCache: true }));
}

async function readSessionToken({ skipCache }: { skipCache: boolean }): Promise<string | null> {
  const startedAt = Date.now();
  const outcome = () => ({ skipCache, elapsedMs: Date.now() - startedAt });
  try {
    const session = getAuthService()?.session;
    if (!session) {
      authDiagnostics('session.getToken.no_session', outcome());
      return null;
    }
    const token = await inTime(session.getToken({ skipCache }), LONGEST_READ_MS);
    if (skipCache) authDiagnostics('session.getToken', { ...outcome(), present: Boolean(token) });
    return token || null;
  } catch (error) {
    authDiagnostics('session.getToken.error', { ...outcome(), message: messageOf(error) });
    // The session may have ended. By itself the SDK looks only after a 401, and its user would count as offline for good.
    if (fieldsOf(error).status === 404) lookWhetherSignedIn();
    return null;
  }
}

/** Once for all requests that wait for a token. Not after a 403, which may come from a filter and would sign out. */
function lookWhetherSignedIn(): void {
  once('session', async () => getAuthService()?.handleUnauthenticated()).catch(() => {});
}

/** Completes a sign-in or sign-up. Resolves once the new session's token can be read. */
export const finalizeAndAwaitToken = ({
  finalize,
}: {
  finalize: () => Promise<{ error?: unknown }>;
}): Promise<void> =>
  completeSession(async () => {
    const { error } = await finalize();
    if (error) throw error;
  });

/** The same for a session that a social sign-in has created. */
export const activateAndAwaitToken = ({
  sessionId,
  setActive,
}: {
  sessionId: string;
  setActive: (params: { session: string }) => Promise<void>;
}): Promise<void> => completeSession(() => setActive({ session: sessionId }));

async function completeSession(activate: () => Promise<void>): Promise<void> {
  // Must come first: the identity change that follows `activate` already checks the auth version.
  const withdraw = acceptAuthVersionProvisionally();
  try {
    await activate();
  } catch (error) {
    withdraw();
    throw error;
  }
  await markAuthVersionCurrent();
  await ensureFreshClerkToken();
}

async function ensureFreshClerkToken(): Promise<string> {
  for (const delay of [...TOKEN_RETRY_DELAYS_MS, null]) {
    const token = await readSessionToken({ skipCache: true });
    if (token) return token;
    if (delay !== null) await wait(delay);
  }
  throw new Error(
    'Authenticated session was created, but the local token is not ready yet. Please try again.',
  );
}
