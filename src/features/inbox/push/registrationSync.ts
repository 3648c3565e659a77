import { unregisterNotificationDevice } from '@/core/api/notification';
import { messageOf } from '@/core/session/authDiagnostics';
import { currentSessionEpoch } from '@/core/session/identity';
import { appState } from '@/platform/app/appState';
import { push, type PushToken } from '@/platform/notifications/push';
import {
  deviceParams,
  resolveNativePushDevice,
  resolveNativePushDeviceFromTokenResponse,
  type NativePushDevice,
  type NativePushDeviceResult,
  type PushPermissionMode,
} from '../shared/nativePushDevice';
import { registerNativePushDevice } from '../shared/registerNativePushDevice';
import { inTurn } from './deviceRequests';
import { errorCodeOf, logPush, trackPush } from './pushReports';

/** The syncs for one signed-in user. */
interface Run {
  identity: string | null;
  isCancelled: boolean;
}

/** What the service was last told since the app started. */
let registered: { device: NativePushDevice; identity: string | null } | null = null;

/** The next sync registers the device, changed or not. */
export function forgetRegisteredDevice(): void {
  registered = null;
}

/** Keeps the device registered for the signed-in user, until the returned function is called. */
export function startRegistrationSync(identity: string | null, firstMode: PushPermissionMode): () => void {
  const run: Run = { identity, isCancelled: false };
  const sync = (mode: PushPermissionMode, failureMessage: string) =>
    void syncRegistration(run, mode).catch((error: unknown) => {
      logPush(failureMessage, { mode, error: messageOf(error) });
      trackPush('push_device_register_failed', { mode, error_code: errorCodeOf(error) });
    });

  sync(firstMode, 'initial registration sync failed');
  // The user may have allowed notifications in the system's settings.
  const stopWatchingApp = appState.subscribe((phase) => {
    logPush('app state changed', { phase });
    if (phase !== 'active') return;
    logPush('app active resync triggered');
    sync('granted-only', 'app active registration sync failed');
  });
  const stopWatchingToken = push.onTokenChange((response) => {
    syncTokenResponse(run, response).catch((error: unknown) => {
      logPush('push token listener sync failed', { error: messageOf(error) });
      trackPush('push_token_refresh_failed', {
        token_response_type: response.type,
        error_code: errorCodeOf(error),
      });
    });
  });
  return () => {
    run.isCancelled = true;
    stopWatchingApp();
    stopWatchingToken();
  };
}

async function syncRegistration(run: Run, mode: PushPermissionMode): Promise<void> {
  logPush('registration sync started', { mode });
  // The last user's unregistration may still run, and would take back the token that is read before its end.
  await inTurn(async () => undefined);
  await registerDeviceIfChanged(run, deviceOf(await resolveNativePushDevice(mode)));
}

async function syncTokenResponse(run: Run, response: PushToken): Promise<void> {
  logPush('push token listener fired', { type: response.type });
  trackPush('push_token_refreshed', { token_response_type: response.type });
  await registerDeviceIfChanged(run, deviceOf(await resolveNativePushDeviceFromTokenResponse(response)));
}

function deviceOf(result: NativePushDeviceResult): NativePushDevice | null {
  if (result.status === 'resolved') return result.device;
  logPush('native push resolve skipped', result);
  return null;
}

const isRegistered = ({ token, platform, pushProvider }: NativePushDevice, { identity }: Run) =>
  registered?.identity === identity &&
  registered.device.token === token &&
  registered.device.platform === platform &&
  registered.device.pushProvider === pushProvider;

async function registerDeviceIfChanged(run: Run, device: NativePushDevice | null): Promise<void> {
  if (run.isCancelled) {
    logPush('registration sync skipped', { reason: 'cancelled' });
    trackPush('push_device_register_skipped', { reason: 'cancelled', is_authenticated: true });
    return;
  }
  if (!device) return;
  const params = { ...deviceParams(device), is_authenticated: true };
  if (isRegistered(device, run)) {
    logPush('registration sync skipped: already registered');
    trackPush('push_device_register_skipped', { ...params, reason: 'already_registered' });
    return;
  }

  logPush('register device requested', params);
  trackPush('push_device_register_requested', params);
  try {
    await registerNativePushDevice(device);
  } catch (error) {
    logPush('register device failed', { error: textWithoutToken(error, device.token) });
    trackPush('push_device_register_failed', { ...params, error_code: errorCodeOf(error) });
    return;
  }
  logPush('register device succeeded', params);
  trackPush('push_device_registered', params);
  if (!run.isCancelled) registered = { device, identity: run.identity };
}

/** Before a sign-out, while the session is still valid; it follows every registration under way. Never rejects. */
export function unregisterCurrentNativePushDevice(): Promise<void> {
  const epoch = currentSessionEpoch();
  return inTurn(async () => {
    const result = await resolveNativePushDevice('granted-only');
    // The sign-out has gone on without it, and the device may be the next user's by now.
    if (epoch !== currentSessionEpoch()) return;
    if (result.status === 'resolved') await safeUnregisterDevice(result.device.token);
    else logPush('sign-out unregister skipped: no current native device token');
  });
}

/**
 * For as long as nobody is signed in: a session may have ended without the device being unregistered, also while the
 * app was closed. The service takes back no registration without a session, so the system has to. Never rejects.
 */
export function unregisterGuestDevice(): Promise<void> {
  const remembered = registered;
  const epoch = currentSessionEpoch();
  const isGuest = () => epoch === currentSessionEpoch();
  return inTurn(async () => {
    const isRemembered = remembered !== null && remembered === registered;
    if (isRemembered) forgetRegisteredDevice();
    if (!isGuest()) return;
    await push.withdrawToken().then(
      () => logPush('device token withdrawn'),
      (error: unknown) => logPush('device token not withdrawn', { error: messageOf(error) }),
    );
    if (isRemembered && isGuest()) await safeUnregisterDevice(remembered.device.token);
  });
}

async function safeUnregisterDevice(deviceToken: string): Promise<void> {
  logPush('unregister device requested');
  trackPush('push_device_unregister_requested');
  try {
    await unregisterNotificationDevice(deviceToken);
    forgetRegisteredDevice();
    logPush('unregister device succeeded');
    trackPush('push_device_unregistered');
  } catch (error) {
    logPush('unregister device failed', { error: textWithoutToken(error, deviceToken) });
    trackPush('push_device_unregister_failed', { error_code: errorCodeOf(error) });
  }
}

/** A failure may quote the request, and with it the token. */
const textWithoutToken = (error: unknown, token: string): string =>
  messageOf(error).replaceAll(token, '…').replaceAll(encodeURIComponent(token), '…');
