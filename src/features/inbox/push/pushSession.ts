import { inTime } from '@/core/commands/inTime';
import { authDiagnostics, messageOf } from '@/core/session/authDiagnostics';
import { beforeSignOut } from '@/core/session/signOut';
import type { PushPermissionMode } from '../shared/nativePushDevice';
import { clearNativeAppBadgeCount, startBadgeSync } from './appBadge';
import {
  forgetRegisteredDevice,
  startRegistrationSync,
  unregisterCurrentNativePushDevice,
} from './registrationSync';

const SIGN_OUT_WAIT_MS = 5000;

/**
 * Keeps the device registered and the icon's count current for one signed-in user, takes both back before a sign-out,
 * and restores them when it fails. Gives the way to end it.
 */
export function startPushSession(identity: string | null): () => void {
  const startSyncs = (mode: PushPermissionMode) => [startRegistrationSync(identity, mode), startBadgeSync()];
  let syncs = startSyncs('request-if-needed');
  let hasEnded = false;
  const stopSyncs = () => syncs.splice(0).forEach((stop) => stop());

  const restore = () => {
    if (hasEnded) return;
    stopSyncs();
    // An unregistration without an answer may have reached the server all the same.
    forgetRegisteredDevice();
    syncs = startSyncs('granted-only');
  };
  const withdrawStep = beforeSignOut(async () => {
    stopSyncs();
    const leaving = [clearNativeAppBadgeCount('auth sign out'), unregisterCurrentNativePushDevice()];
    await inTime(Promise.all(leaving), SIGN_OUT_WAIT_MS).catch((error: unknown) =>
      authDiagnostics('push.unregister_before_sign_out.error', { message: messageOf(error) }),
    );
    return restore;
  });

  return () => {
    hasEnded = true;
    stopSyncs();
    withdrawStep();
  };
}
