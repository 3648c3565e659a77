import { once } from '@/core/commands/commands';
import type { UserProfile } from '@/core/records/account';
import { guardedLoad, guardedSave } from '@/core/session/guard';
import { currentSessionEpoch } from '@/core/session/identity';
import { useUserProfileStore } from '@/core/stores/userProfileStore';
import { fetchMyProfile, updateMySettings } from './account';

let attempt = 0;
let isBehind = false;

/** The profile couldn't be read after a change: the balance in its store may be that from before. */
export const isOwnProfileBehind = (): boolean => isBehind;

const fetchIntoStore = () =>
  guardedLoad(fetchMyProfile, {
    into: useUserProfileStore,
    write(profile) {
      isBehind = false;
      useUserProfileStore.getState().setProfile(profile);
    },
  });

/** Brings the signed-in user's profile into its store; whoever asks meanwhile shares the request. */
export const loadOwnProfile = (): Promise<UserProfile> =>
  once(`ownProfile:${currentSessionEpoch()}:${attempt}`, fetchIntoStore);

/**
 * After a save or a payment. A load under way may be older than the change, so none is shared. It never fails:
 * the change has succeeded whatever becomes of this.
 */
export async function reloadOwnProfile(): Promise<void> {
  await fetchIntoStore().catch((error: unknown) => {
    isBehind = true;
    console.warn('[profile] failed to reload after a change', error);
  });
}

/** On a phone a request may stay without an end: nobody shares it any more, so the next one to ask sends another. */
export function giveUpOwnProfile(): void {
  attempt += 1;
}

/** Changes the fields given, "" clearing one, and brings the new profile into its store. */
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
  // A later claim has overtaken the answer, and only the server knows both.
  await reloadOwnProfile();
}
