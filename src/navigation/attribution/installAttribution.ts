/*
 * Connects the app to the attribution service and passes on what it reports. initAppsFlyer must
 * run first: it registers two listeners that both lead to handlePayload, which opens the link,
 * keeps the invite code and hands the params to syncPayload for storage, analytics and the server.
 * The module variables hold the receiver and whether the client has started; setUserId, track and
 * the device id depend on that start.
 */
import Constants from 'expo-constants';
import { router } from 'expo-router';
import { normalizeAnalyticsScalar, type AnalyticsParams } from '@/core/analytics/analytics';
import { syncAppsFlyerAttribution } from '@/core/api/account';
import { inTime } from '@/core/commands/inTime';
import { trimmedText } from '@/core/format/untyped';
import type { AttributionDeviceContext } from '@/core/records/account';
import { usePendingActivationInviteStore } from '@/core/stores/newcomer/pendingActivationInviteStore';
import { appInfo } from '@/platform/app/appInfo';
import { device } from '@/platform/device/device';
import { attribution } from '@/platform/linking/attribution';
import { buildPendingDeepLinkEnvelopePath, openPendingDeepLink } from '../links/pendingDeepLink';
import { isNewTarget } from '../links/shortLinkTaps';
import { readAttributionPayload, type AttributionSource } from './installAttributionPayload';
import { saveAttribution } from './installAttributionStorage';

// The client of the install-attribution service, which is optional: without its two build settings every
// function here does nothing, and its errors are never shown.

/** Receives where the install, or the link that opened the app, came from. */
interface AttributionAnalytics {
  setUserProperties(properties: AnalyticsParams): void;
  track(event: string, params: AnalyticsParams): void;
}

/** The phone may take long to find its ids, and requests wait for them. */
const ID_TIMEOUT_MS = 1500;

let analytics: AttributionAnalytics | undefined;
let isInitialized = false;

/**
 * Takes the new receiver even when the client already runs, so later payloads go to the latest
 * one. The flag is set after start has returned, so a failed start can be tried again by another
 * call.
 */
export function initAppsFlyer(receiver: AttributionAnalytics): void {
  analytics = receiver;
  const { devKey, appId } = readKeys();
  if (isInitialized || !devKey || !appId) return;
  try {
    start(devKey, appId);
    isInitialized = true;
  } catch {
    return;
  }
  void syncDeviceContext();
}

function start(devKey: string, appId: string): void {
  // The listeners are registered before the start, so that a payload delivered right away finds
  // them.
  attribution.onInstallConversion((payload) => handlePayload('install_conversion', payload));
  attribution.onDeepLink((payload) => handlePayload('deep_link', payload));
  attribution.initialize({
    devKey,
    appId,
    isDebug: false,
    onInstallConversionDataListener: true,
    onDeepLinkListener: true,
    timeToWaitForATTUserAuthorization: 10,
    manualStart: true,
  });
  attribution.start();
}

/** Passes the signed-in user's id to the service; "" after signing out. */
export function setUserId(userId: string): void {
  if (isInitialized) attribution.setCustomerUserId(userId.trim());
}

/**
 * Events sent before the start are dropped, not queued.
 */
export function track(event: string, params: Readonly<Record<string, unknown>> = {}): void {
  const name = event.trim();
  if (!isInitialized || !name) return;
  const scalars = Object.entries(params).flatMap(([key, value]) => {
    const scalar = normalizeAnalyticsScalar(value);
    // Compares with undefined, so that a value of false or 0 is still sent.
    return key && scalar !== undefined ? [[key, scalar] as const] : [];
  });
  attribution.logEvent(name, Object.fromEntries(scalars)).catch(ignore);
}

export async function getAppsFlyerUid(): Promise<string | undefined> {
  if (!isInitialized) return undefined;
  // A failure becomes undefined, and the next line does the same for a blank id, so callers have
  // one case to check.
  const id = await inTime(attribution.readDeviceId(), ID_TIMEOUT_MS).catch(ignore);
  return id?.trim() || undefined;
}

/** What the server needs to match this phone with an install; undefined while the SDK has no device id. */
export async function getAppsFlyerDeviceContext(): Promise<AttributionDeviceContext | undefined> {
  const appsflyerUid = await getAppsFlyerUid();
  if (!appsflyerUid) return undefined;
  const appVersion = appInfo.version ?? Constants.expoConfig?.version;
  // The two ids are read one after the other, so this can take up to 1500 + 1500 = 3000 ms.
  const advertisingId = await readAdvertisingId();
  // An unknown version or advertising id leaves its key out altogether. An advertising id that
  // came too late counts as limited tracking, too.
  return {
    appsflyerUid,
    os: 'android',
    osVersion: device.osVersion ?? '',
    ...(appVersion && { appVersion }),
    ...(advertisingId && { advertisingId }),
    limitAdTracking: !advertisingId,
  };
}

/**
 * A missing or blank setting comes out as an empty text, which keeps the client off.
 */
function readKeys(): { devKey: string; appId: string } {
  const keys: Partial<Record<string, unknown>> = Constants.expoConfig?.extra?.appsflyer ?? {};
  return { devKey: trimmedText(keys.devKey), appId: trimmedText(keys.iosAppId) };
}

async function readAdvertisingId(): Promise<string | undefined> {
  const id = await inTime(attribution.readAdvertisingId(), ID_TIMEOUT_MS).catch(ignore);
  return id?.trim() || undefined;
}

/**
 * Both listeners may bring the same link, and isNewTarget lets it open once. The invite code and
 * the params are handled at each delivery, whether or not the link was new.
 */
function handlePayload(source: AttributionSource, payload: unknown): void {
  const { params, link, inviteCode } = readAttributionPayload(source, payload);
  if (link && isNewTarget(link)) {
    // The time makes the path differ from that of an earlier tap on the same link.
    const nonce = String(Date.now());
    openPendingDeepLink(buildPendingDeepLinkEnvelopePath({ deeplink: link, nonce }), router);
  }
  if (inviteCode) void usePendingActivationInviteStore.getState().setInviteCode(inviteCode);
  if (params) void syncPayload(params);
}

/**
 * Waits for the device id first, so that storage and analytics get the same record with the id in
 * it. Without an id they still get the params.
 */
async function syncPayload(params: AnalyticsParams): Promise<void> {
  const appsflyerUid = await getAppsFlyerUid();
  const known = appsflyerUid ? { ...params, appsflyer_uid: appsflyerUid } : params;
  void saveAttribution(known);
  analytics?.setUserProperties(known);
  analytics?.track('af_attribution', known);
  if (known.af_is_first_launch === true) {
    const first = { ...known, event_type: 'first_attribution', user_acquisition: true };
    analytics?.track('af_first_attribution', first);
  }
  await syncDeviceContext();
}

async function syncDeviceContext(): Promise<void> {
  const context = await getAppsFlyerDeviceContext();
  // Nothing is sent without a device id, and a failed request is dropped; the next payload or
  // start sends the context again.
  if (context) await syncAppsFlyerAttribution('android', context).catch(ignore);
}

const ignore = () => undefined;
