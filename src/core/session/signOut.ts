import { inTime } from '@/core/commands/inTime';
import { authDiagnostics, messageOf } from './authDiagnostics';
import { getAuthService, type AuthService } from './authService';
import { forgetDevice } from './credentials';

type Undo = () => void | Promise<void>;
/** Runs while the session is still valid. What it gives back runs when the user stays signed in after all. */
export type SignOutStep = () => void | Undo | Promise<void | Undo>;

/** The user waits behind a dialog, so leaving an account takes no longer than this. */
export const SIGN_OUT_TIMEOUT_MS = 30_000;
/** A step without an answer leaves time for the sign-out itself. */
const STEP_TIMEOUT_MS = 10_000;

const steps = new Set<SignOutStep>();

/** Registers what has to happen before every sign-out; gives the way to take it back. */
export function beforeSignOut(step: SignOutStep): () => void {
  steps.add(step);
  return () => steps.delete(step);
}

export interface SignOutOptions {
  /** The account is gone, so the phone forgets its session even if the service doesn't answer. */
  accountDeleted?: boolean;
}

/**
 * Rejects when the user is still signed in. The change of identity that follows a success clears the stores of
 * the user.
 */
export async function signOut({ accountDeleted = false }: SignOutOptions = {}): Promise<void> {
  const deadline = Date.now() + SIGN_OUT_TIMEOUT_MS;
  const undo = await runSteps();
  const service = getAuthService();
  if (!service) return;
  const endInTime = () => inTime(endSessions(service), Math.max(0, deadline - Date.now()));
  try {
    await endInTime();
  } catch (error) {
    if (accountDeleted) return endInTime().catch(() => forgetSessions(service));
    // These need the network that has just failed; the user doesn't wait for them.
    void runAll(undo);
    throw error;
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

/** Nothing that surrounds a sign-out may keep it from happening. */
async function attempt(task: () => void | Promise<void>): Promise<void> {
  try {
    await inTime(Promise.resolve(task()), STEP_TIMEOUT_MS);
  } catch (error) {
    authDiagnostics('push.unregister_before_sign_out.error', { message: messageOf(error) });
  }
}

/**
 * The service's own `signOut` drops the session on this side before it asks the server: without a network it
 * reports success, and the user is signed in again at the next start. So the server ends the sessions first.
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
