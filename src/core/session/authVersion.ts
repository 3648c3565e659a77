import { settings } from '@/platform/settings';
import { storage } from '@/platform/storage';
import { authDiagnostics, messageOf } from './authDiagnostics';

const STORAGE_KEY = 'AUTH_VERSION';

/**
 * Builds may ask everybody to sign in anew, by a changed auth version. A session that was made in this run of the
 * app, or under the same version earlier, is accepted.
 */
let accepted: string | null = null;

export async function isAuthVersionAccepted(): Promise<boolean> {
  const { version } = settings.auth;
  return !version || accepted === version || (await storage.getItem(STORAGE_KEY)) === version;
}

/** Accepts the session that is about to be made; gives the way back, should it fail. */
export function acceptAuthVersionProvisionally(): () => void {
  const former = accepted;
  accepted = settings.auth.version || former;
  return () => {
    accepted = former;
  };
}

export async function storeAuthVersion(): Promise<void> {
  const { version } = settings.auth;
  if (!version) return;
  accepted = version;
  await storage.setItem(STORAGE_KEY, version);
}

/** The user is signed in already: storage that fails now costs no more than another sign-in some day. */
export const markAuthVersionCurrent = (): Promise<void> =>
  storeAuthVersion().catch((error: unknown) =>
    authDiagnostics('auth_version.error', { authVersion: settings.auth.version, message: messageOf(error) }),
  );
