import Constants from 'expo-constants';
import { getAuthIdentity } from '@/core/session/identity';
import { getAuthTokenAsync } from '@/core/session/token';
import { getCurrentLocale } from '@/i18n/i18n';
import { appInfo } from '@/platform/app/appInfo';
import { updates } from '@/platform/app/updates';
import { device } from '@/platform/device/device';
import { settings } from '@/platform/settings';
import { storage } from '@/platform/storage';
import { connectionFailure } from './errors';
import { randomId } from './randomId';

const DEVICE_ID_KEY = 'kestova:app-device-id';
const UNKNOWN = 'Unknown';

/** The headers of a request. The caller's headers override the defaults, but never the token. */
export async function buildApiHeaders(options?: {
  headers?: Readonly<Record<string, string>>;
}): Promise<Record<string, string>> {
  const requestId = randomId('local', '-');
  const headers: Record<string, string> = {
    'Content-Type': 'application/json',
    'Accept-Language': getCurrentLocale(),
    'X-Client-Ts': new Date().toISOString(),
    'X-Request-Id': requestId,
    'X-Client-Request-Id': requestId,
    ...(await getAppMetadataHeaders()),
    ...options?.headers,
  };
  if (settings.debugHeader) headers['X-Debug'] = 'true';
  const token = await requestToken();
  if (token) headers.Authorization = `Bearer ${token}`;
  return headers;
}

/**
 * The token to send; null for a guest. Rejects if somebody is signed in whose token can't be renewed now: without it the
 * server would answer a guest, from whom it hides private posts.
 */
export async function requestToken(): Promise<string | null> {
  // Read before the wait: a session that ends meanwhile doesn't make this a guest's request.
  const { isAuthenticated } = getAuthIdentity();
  const token = await getAuthTokenAsync();
  if (!token && isAuthenticated) throw connectionFailure('no session token');
  return token;
}

/** Which app this is, for the server and for support mails. */
export async function getAppMetadataHeaders(): Promise<Record<string, string>> {
  const { slug, android } = Constants.expoConfig ?? {};
  return {
    'X-App-Version': appVersionName(),
    'X-App-Version-Code': appVersionCode(),
    'X-App-Channel': textOf(updates.running.channel),
    'X-App-Update-Runtime-Version': textOf(updates.running.runtimeVersion),
    'X-App-Update-Id': textOf(updates.running.updateId),
    'X-App-Device-Id': await deviceId(),
    'X-App-Source': appInfo.applicationId ?? android?.package ?? UNKNOWN,
    'X-App-Name': slug ?? 'kestova',
    'X-App-Platform': device.os,
  };
}

export const appVersionName = (): string => appInfo.version ?? Constants.expoConfig?.version ?? UNKNOWN;

export const appVersionCode = (): string =>
  textOf(appInfo.build ?? Constants.expoConfig?.android?.versionCode);

const textOf = (value: string | number | null | undefined): string => String(value ?? '').trim() || UNKNOWN;

let heldDeviceId: Promise<string> | null = null;

/** The id of this installation, which survives a sign-out. Concurrent first calls share one read. */
export function deviceId(): Promise<string> {
  heldDeviceId ??= readOrCreateDeviceId().catch(() => {
    // Let the next call try the storage again.
    heldDeviceId = null;
    return UNKNOWN;
  });
  return heldDeviceId;
}

async function readOrCreateDeviceId(): Promise<string> {
  const stored = await storage.getItem(DEVICE_ID_KEY);
  if (stored?.trim()) return stored;
  const created = randomId('local', '-');
  await storage.setItem(DEVICE_ID_KEY, created);
  return created;
}
