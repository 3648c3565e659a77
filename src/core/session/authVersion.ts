import { settings } from '@/platform/settings';
import { storage } from '@/platform/storage';
import { authDiagnostics, messageOf } from './authDiagnostics';

const STORAGE_KEY = 'AUTH_VERSION';

/**
 * A build with a new auth version makes everybody sign in again. A session is accepted if it was created
 * since the app started (`accepted`), or earlier under the same version (storage).
 */
let accepted: string | null = null;

export async function isAuthVersionAccepted(): Promise<boolean> {
  const { version } = settings.auth;
  return !version || accepted === version || (await storage.getItem(STORAGE_KEY)) === version;
}

/** True if nobody has signed in since the app was installed. A failed read isn't taken for it. */
export async function isNewInstallation(): Promise<boolean> {
  return Boolean(settings.auth.version) && (await storage.getItem(STORAGE_KEY).catch(() => '')) === null;
}

/** Accepts the session that is about to be created. Call the returned function if creating it fails. */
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

/** Never rejects: if storage fails, the user only has to sign in again after a restart. */
export const markAuthVersionCurrent = (): Promise<void> =>
  storeAuthVersion().catch((error: unknown) =>
    authDiagnostics('auth_version.error', { authVersion: settings.auth.version, message: messageOf(error) }),
  );
