import { settings } from '@/platform/settings';
import { authDiagnostics, messageOf } from './authDiagnostics';
import { isAuthVersionAccepted, storeAuthVersion } from './authVersion';
import { getAuthIdentity, subscribeToIdentity } from './identity';
import { signOut } from './signOut';

/** Signs the user out once if their session is older than this build's auth version. */
export function watchAuthVersion(): () => void {
  let hasRun = false;
  let checked: string | undefined;

  const check = async () => {
    const { source, isAuthenticated } = getAuthIdentity();
    // After a failure, check again only when the user has signed in or out.
    const situation = `${source}:${isAuthenticated}`;
    const isDue = !hasRun && isAuthenticated && checked !== situation;
    checked = situation;
    if (!isDue) return;

    hasRun = true;
    const values = { source, isAuthenticated, authVersion: settings.auth.version };
    try {
      const result = await runAuthSessionMigrationOnce();
      authDiagnostics('auth_version.checked', { result, ...values });
    } catch (error) {
      authDiagnostics('auth_version.error', { ...values, message: messageOf(error) });
      hasRun = false;
    }
  };

  void check();
  return subscribeToIdentity(() => void check());
}

async function runAuthSessionMigrationOnce(): Promise<'already_current' | 'signed_out'> {
  if (await isAuthVersionAccepted()) return 'already_current';
  await signOut();
  await storeAuthVersion();
  return 'signed_out';
}
