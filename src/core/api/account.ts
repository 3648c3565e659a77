import type { AttributionDeviceContext } from '@/core/records/account';
import type { ParentAccount } from '@/core/records/operations';
import type { UserId } from '@/core/records/shared';
import { loadData, sendForData } from './endpoint';

/** Whoever loads the profile also keeps it, with `setProfile` of its store. */
export const fetchMyProfile = () => loadData('GET users/me/profile');

/** Changes the fields given; "" clears one. Gives the whole profile. */
export const updateMySettings = (patch: ParentAccount['PATCH users/me/settings']['body']) =>
  sendForData('PATCH users/me/settings', { body: patch });

export const deleteMyAccount = () => sendForData('DELETE users/me');

export const updateLocale = (locale: ParentAccount['PUT users/me/locale']['body']['locale']) =>
  sendForData('PUT users/me/locale', { body: { locale } });

export const fetchPublicProfile = (userId: UserId) =>
  loadData('GET users/{id}/profile', { path: { id: userId } });

/** The user's own agents, without the Oracle. */
export const fetchMyAgents = () => loadData('GET users/me/agents');

/** Made by the first request. */
export const getOrCreateMyInviteCode = () => loadData('GET users/me/invite-code');

export const syncAppsFlyerAttribution = (platform: string, appsflyer: AttributionDeviceContext) =>
  sendForData('POST users/me/appsflyer-attribution', {
    body: { platform: normalizeActivityPlatformForRequest(platform), appsflyer },
  });

const PLATFORMS: readonly string[] = ['ios', 'android', 'web', 'unknown'];

export function normalizeActivityPlatformForRequest(platform: string): string {
  const name = platform.trim().toLowerCase();
  return PLATFORMS.includes(name) ? name : 'unknown';
}
