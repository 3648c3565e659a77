import { inTime } from '@/core/commands/inTime';
import { authDiagnostics, messageOf } from './authDiagnostics';
import { getAuthService, type AuthService } from './authService';
import { forgetDevice } from './credentials';

type Undo = () => void | Promise<void>;
/** Runs while the session is still valid. May return a function that undoes it if the sign-out fails. */
export type SignOutStep = () => void | Undo | Promise<void | Undo>;

/** For the whole sign-out, since the user waits behind a dialog. */
export const SIGN_OUT_TIMEOUT_MS = 30_000;
/** For one step, so that one that hangs leaves time for the sign-out itself. */
const STEP_TIMEOUT_MS = 10_000;

const steps = new Set<SignOutStep>();

/** Registers a step to run before every sign-out. The returned function removes it. */
export function beforeSignOut(step: SignOutStep): () => void {
  steps.add(step);
  return () => steps.delete(step);
}

export interface SignOutOptions {
  /** The account no longer exists: drop the local session even if the sign-in service doesn't respond. */
  accountDeleted?: boolean;
}

/** Rejects if the user is still signed in. On success, the change of identity clears their stores. */
export async function signOut({ accountDeleted = false }: SignOutOptions = {}): Promise<void> {
  const deadline = Date.now() + SIGN_OUT_TIMEOUT_MS;
  const undo = await runSteps();
  const service = getAuthService();
  if (!service) return;
  const endInTime = () => inTime(endSessions(service), Math.max(0, deadline - Date.now()));
  try {
    await endInTime();
  } catch (error) {
    if (!accountDeleted) {
      // Not awaited: the undo functions need the network that has just failed.
      void runAll(undo);
      throw error;
    }
    await endInTime().catch(() => forgetSessions(service));
  }
}

export const useSignOut = (): typeof signOut => signOut;

async function runSteps(): Promise<Undo[]> {
  const undo: Undo[] = [];
  for (const step of steps) {
    await attempt(async () => {
      const back = await step();
      if (back) undo.unshift(back);
    });
  }
  return undo;
}

async function runAll(tasks: readonly Undo[]): Promise<void> {
  for (const task of tasks) await attempt(task);
}

/** A step that fails or hangs must not block the sign-out. */
async function attempt(task: () => void | Promise<void>): Promise<void> {
  try {
    await inTime(Promise.resolve(task()), STEP_TIMEOUT_MS);
  } catch (error) {
    authDiagnostics('push.unregister_before_sign_out.error', { message: messageOf(error) });
  }
}

/**
 * The SDK's own `signOut` drops the local session before its request. Offline it would report success, and
 * the user would be signed in again at the next start. So the server ends the sessions first.
 */
async function endSessions(service: AuthService): Promise<void> {
  if (service.client?.sessions.length) await service.client.removeSessions();
  if (service.client?.sessions.length) throw new Error('The session could not be ended.');
  await service.setActive({ session: null });
}

async function forgetSessions(service: AuthService): Promise<void> {
  const { client } = service;
  if (client) {
    client.sessions = [];
    client.lastActiveSessionId = null;
  }
  await service.setActive({ session: null });
  await forgetDevice();
}
