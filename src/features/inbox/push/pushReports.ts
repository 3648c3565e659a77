import Constants from 'expo-constants';
import { analytics } from '@/core/analytics/analytics';
import { device } from '@/platform/device/device';

type Details = Readonly<Record<string, unknown>>;

/** What the system calls the app, and the title of a push that has none. */
export const appDisplayName = (): string => Constants.expoConfig?.name ?? 'Kestova';

/**
 * One line about pushes. `personal` is for what a push says and carries, which only a development build logs. The
 * device token belongs in neither.
 */
export const logPush = (message: string, details: Details = {}, personal: Details = {}): void =>
  console.info(`[push] ${message}`, __DEV__ ? { ...details, ...personal } : details);

const trackAs = (producer: string) => (event: string, params?: Details) =>
  analytics.track(event, { producer, platform: device.os, ...params });

/** For the steps that find out whether this phone can receive pushes. */
export const trackResolution = trackAs('mobile_native_push_registration');
export const trackPush = trackAs('mobile_push_bootstrap');

export const errorCodeOf = (error: unknown): string =>
  error instanceof Error ? error.name : 'unknown_error';
