import { once } from '@/core/commands/commands';
import type { UserProfile } from '@/core/records/account';
import { guardedLoad } from '@/core/session/guard';
import { currentSessionEpoch } from '@/core/session/identity';
import { useUserProfileStore } from '@/core/stores/userProfileStore';
import { fetchMyProfile } from './account';

let attempt = 0;

/** Brings the signed-in user's profile into its store; whoever asks meanwhile shares the request. */
export const loadOwnProfile = (): Promise<UserProfile> =>
  once(`ownProfile:${currentSessionEpoch()}:${attempt}`, () =>
    guardedLoad(fetchMyProfile, {
      into: useUserProfileStore,
      write: (profile) => useUserProfileStore.getState().setProfile(profile),
    }),
  );

/** On a phone a request may stay without an end: nobody shares it any more, so the next one to ask sends another. */
export function giveUpOwnProfile(): void {
  attempt += 1;
}
