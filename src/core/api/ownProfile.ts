import { useEffect } from 'react';
import { once } from '@/core/commands/commands';
import type { UserProfile } from '@/core/records/account';
import { guardedLoad, guardedSave } from '@/core/session/guard';
import { currentSessionEpoch, useAuthIdentity } from '@/core/session/identity';
import { useUserProfileStore } from '@/core/stores/userProfileStore';
import { fetchMyProfile, updateMySettings } from './account';

let attempt = 0;
let isBehind = false;

/** True if the profile couldn't be reloaded after a change, so that the stored balance may be stale. */
export const isOwnProfileBehind = (): boolean => isBehind;

const fetchIntoStore = () =>
  guardedLoad(fetchMyProfile, {
    into: useUserProfileStore,
    write(profile) {
      isBehind = false;
      useUserProfileStore.getState().setProfile(profile);
    },
  });

/** Loads the signed-in user's profile into its store. Concurrent calls share one request. */
export const loadOwnProfile = (): Promise<UserProfile> =>
  once(`ownProfile:${currentSessionEpoch()}:${attempt}`, fetchIntoStore);

/** The signed-in user's profile. Loads it if nothing has yet, as when a link led straight to the screen. */
export function useOwnProfile(): UserProfile | null {
  const { isAuthenticated } = useAuthIdentity();
  const profile = useUserProfileStore((state) => state.profile);
  const mustLoad = isAuthenticated && profile === null;
  useEffect(() => {
    if (mustLoad) loadOwnProfile().catch(() => undefined);
  }, [mustLoad]);
  return profile;
}

/**
 * Call after a save or a payment. Always sends a new request, as a running one may have begun before the
 * change. Never rejects: the change itself has succeeded.
 */
export async function reloadOwnProfile(): Promise<void> {
  await fetchIntoStore().catch((error: unknown) => {
    isBehind = true;
    console.warn('[profile] failed to reload after a change', error);
  });
}

/** For a request that hangs: the next `loadOwnProfile` sends a new one instead of sharing it. */
export function giveUpOwnProfile(): void {
  attempt += 1;
}

/** Changes the given fields ("" clears one) and updates the profile store. */
export async function saveOwnSettings(patch: Parameters<typeof updateMySettings>[0]): Promise<void> {
  const epoch = currentSessionEpoch();
  let isStored = false;
  await guardedSave(() => updateMySettings(patch), {
    into: useUserProfileStore,
    write(profile) {
      if (!profile) return;
      useUserProfileStore.getState().setProfile(profile);
      isStored = true;
    },
  });
  if (isStored || epoch !== currentSessionEpoch()) return;
  // A newer response, such as that of a task claim, was stored first. Only a reload brings both changes.
  await reloadOwnProfile();
}
