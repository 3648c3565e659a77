/*
 * Works out whether this phone can get pushes and describes it for registration.
 * `resolveNativePushDevice` goes through hardware, Android services, channel and permission before
 * it reads a token, then hands that token to `resolveNativePushDeviceFromTokenResponse`, which can
 * also be entered directly with a token. Both turn every outcome, thrown errors included, into a
 * `NativePushDeviceResult`, and log and track the steps on the way.
 */
import { deviceId } from '@/core/api/request/headers';
import { trimmedText } from '@/core/format/untyped';
import type { PushDeviceRegistration } from '@/core/records/inbox';
import { messageOf } from '@/core/session/authDiagnostics';
import { device } from '@/platform/device/device';
import { push, type PushPermission, type PushToken } from '@/platform/notifications/push';
import { appDisplayName, logPush, trackResolution } from '../push/pushReports';

const CHANNEL_ID = 'kestova_notification';

/** Only "request-if-needed" may show the system's permission dialog. */
export type PushPermissionMode = 'request-if-needed' | 'granted-only';

/**
 * The token is called `token` here and becomes `deviceToken` only when the device is registered.
 */
export interface NativePushDevice extends Omit<PushDeviceRegistration, 'deviceToken'> {
  token: string;
}

/**
 * Callers tell the cases apart by `status`; `canAskAgain` is there only for a denied permission.
 */
export type NativePushDeviceResult =
  | { status: 'resolved'; device: NativePushDevice }
  | { status: 'permission_denied'; canAskAgain: boolean }
  | { status: 'unsupported'; reason: 'not_physical_device' | 'android_gms_unavailable' }
  | { status: 'failed'; message: string };

/** Finds out whether this phone can receive pushes, and under which token. Never rejects. */
export async function resolveNativePushDevice(mode: PushPermissionMode): Promise<NativePushDeviceResult> {
  // Logs and tracks a skip together; `params` comes last, so it could override `mode`.
  const skip = (why: string, params: Record<string, unknown>) => {
    logPush(`native push skipped: ${why}`, { mode });
    trackResolution('push_device_register_skipped', { mode, ...params });
  };
  try {
    if (!device.isPhysical) {
      const reason = 'not_physical_device';
      skip('not a physical device', { reason });
      return { status: 'unsupported', reason };
    }
    if (device.os === 'android') {
      // Checked before the permission, so that a phone without GMS never shows the dialog for
      // pushes it can't get.
      const services = await detectMobileServices();
      if (!services.hasGms) {
        skip('Android GMS unavailable', withoutGmsParams(services));
        return WITHOUT_GMS;
      }
      // Android asks for the permission only once the app has a channel.
      await push.ensureChannel({ id: CHANNEL_ID, name: appDisplayName() });
      logPush('android notification channel ensured', { channelId: CHANNEL_ID });
    }
    const permission = await resolvePermission(mode);
    if (!isAllowed(permission)) {
      skip('notification permission unavailable', { reason: 'permission_unavailable' });
      return { status: 'permission_denied', canAskAgain: permission.canAskAgain };
    }
    // Awaited inside the `try`, so a rejected `readToken` also ends as a "failed" result.
    return await resolveNativePushDeviceFromTokenResponse(await push.readToken());
  } catch (error) {
    return failure('native push resolve failed', error);
  }
}

/** Describes this device for a push token that the system has issued. Never rejects. */
export async function resolveNativePushDeviceFromTokenResponse({
  type,
  data,
}: PushToken): Promise<NativePushDeviceResult> {
  const skip = (message: string, params: Record<string, unknown>) => {
    logPush(message, { type });
    trackResolution('push_token_resolve_skipped', { ...params, token_response_type: type });
  };
  try {
    logPush('device token response received', { type });
    // Checked before anything else is read: without a token the device has nothing to register.
    const token = trimmedText(data);
    if (!token) {
      skip('device token response ignored: empty token', { reason: 'empty_token' });
      return { status: 'failed', message: 'Empty native push token' };
    }
    // Looked up again because a token may come in without the checks of `resolveNativePushDevice`.
    // On iOS it stays undefined, and spreading it below adds no fields.
    const services = device.os === 'android' ? await detectMobileServices() : undefined;
    // A check that failed gives null, which counts as no GMS, just like false.
    if (services && !services.hasGms) {
      skip('android token ignored: GMS unavailable', withoutGmsParams(services));
      return WITHOUT_GMS;
    }
    const { os, brand, manufacturer, modelName, osName, osVersion } = device;
    const appDeviceId = await deviceId();
    const resolved: NativePushDevice = {
      token,
      platform: os,
      pushProvider: os === 'ios' ? 'apns' : 'fcm',
      providerMetadata: { appDeviceId, ...services, brand, manufacturer, modelName, osName, osVersion },
    };
    // Goes through `deviceParams`, which leaves out the token and the device id.
    logPush('native device resolved', deviceParams(resolved));
    trackResolution('push_token_resolved', { ...deviceParams(resolved), token_response_type: type });
    return { status: 'resolved', device: resolved };
  } catch (error) {
    return failure('native device resolve failed', error);
  }
}

/** The fields that logs and analytics may contain. */
export const deviceParams = ({ platform, pushProvider, providerMetadata }: NativePushDevice) => ({
  platform,
  push_provider: pushProvider,
  has_gms: providerMetadata.hasGms,
  has_hms: providerMetadata.hasHms,
});

/** Null if the check failed. */
interface MobileServices {
  hasGms: boolean | null;
  hasHms: boolean | null;
}

/**
 * Each check catches its own error. If the GMS check throws and the HMS check gives true, the
 * result is { hasGms: null, hasHms: true } rather than a rejection that loses both.
 */
async function detectMobileServices(): Promise<MobileServices> {
  const [hasGms, hasHms] = await Promise.all([
    device.hasGms().catch(() => null),
    device.hasHms().catch(() => null),
  ]);
  logPush('android provider metadata detected', { hasGms, hasHms });
  return { hasGms, hasHms };
}

/**
 * Shared by both resolvers. `as const` keeps the literal types that the result union asks for. It
 * may stand below them, since they read it only when called.
 */
const WITHOUT_GMS = { status: 'unsupported', reason: 'android_gms_unavailable' } as const;

/**
 * Analytics get plain booleans here: an HMS check that failed (null) is sent as false.
 */
const withoutGmsParams = ({ hasHms }: MobileServices) => ({
  reason: WITHOUT_GMS.reason,
  has_gms: false,
  has_hms: hasHms === true,
});

/**
 * Either sign is enough: a status other than "granted" still passes if `granted` is true.
 */
const isAllowed = ({ status, granted }: PushPermission) => status === 'granted' || granted;

/**
 * Reads the current permission first and asks only if that isn't enough and the mode permits it.
 * In "granted-only" mode the insufficient permission is returned as it is, and the caller turns it
 * into "permission_denied".
 */
async function resolvePermission(mode: PushPermissionMode): Promise<PushPermission> {
  // Hands the permission back, so that a step can be reported and returned in one expression.
  const report = (step: 'checked' | 'requested', permission: PushPermission) => {
    const { status, granted, canAskAgain } = permission;
    logPush(`notification permission ${step}`, { mode, ...permission });
    trackResolution(`push_permission_${step}`, { mode, status, granted, can_ask_again: canAskAgain });
    return permission;
  };
  const current = report('checked', await push.readPermission());
  if (isAllowed(current)) return current;
  if (mode === 'request-if-needed') return report('requested', await push.requestPermission());
  logPush('notification permission not requested during passive sync', { mode, status: current.status });
  return current;
}

/**
 * Turns a caught error into a result, which is how both resolvers keep from rejecting.
 */
function failure(logged: string, error: unknown): NativePushDeviceResult {
  const message = messageOf(error);
  logPush(logged, { error: message });
  return { status: 'failed', message };
}
