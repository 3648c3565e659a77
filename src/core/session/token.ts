import { once } from '@/core/commands/commands';
import { inTime } from '@/core/commands/inTime';
import { wait } from '@/core/commands/wait';
import { authDiagnostics, messageOf } from './authDiagnostics';
import { getAuthService } from './authService';
import { acceptAuthVersionProvisionally, markAuthVersionCurrent } from './authVersion';

/** Waits between the reads of a new session's token. */
const TOKEN_RETRY_DELAYS_MS = [50, 100, 200, 400, 800];

/**
 * Without a network the service goes on trying for minutes. A request that waited for it would keep the user from
 * learning that they are offline.
 */
const LONGEST_READ_MS = 10_000;

let refusedToken: string | null = null;

/** The service would go on handing out this token until its time is over, and every retry would be refused too. */
export function noteRefusedToken(token: string): void {
  refusedToken = token;
}

/** The token for requests and sockets; null when nobody is signed in or it can't be read. Never rejects. */
export async function getAuthTokenAsync(): Promise<string | null> {
  const token = await readSessionToken({ skipCache: false });
  if (token === null || token !== refusedToken) return token;
  return (await once(`renew:${token}`, () => readSessionToken({ skipCache: true }))) ?? token;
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
    return null;
  }
}

/** Ends a sign-in or sign-up: fulfils once requests can carry the new session's token. */
export const finalizeAndAwaitToken = ({
  finalize,
}: {
  finalize: () => Promise<{ error?: unknown }>;
}): Promise<void> =>
  completeSession(async () => {
    const { error } = await finalize();
    if (error) throw finalizeFailure(error);
  });

/** Keeps the code by which a lost connection is known. */
function finalizeFailure(error: unknown): Error {
  const { longMessage, message, code }: Record<'longMessage' | 'message' | 'code', unknown> = Object(error);
  const text = longMessage || message || 'Authentication could not be finalized.';
  return Object.assign(new Error(String(text), { cause: error }), { code });
}

/** The same for a session that a provider's page or account sheet has made. */
export const activateAndAwaitToken = ({
  sessionId,
  setActive,
}: {
  sessionId: string;
  setActive: (params: { session: string }) => Promise<void>;
}): Promise<void> => completeSession(() => setActive({ session: sessionId }));

async function completeSession(activate: () => Promise<void>): Promise<void> {
  // Before the session exists: its first change of identity already asks whether the version is accepted.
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
