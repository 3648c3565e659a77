import { create } from 'zustand';
import type { UserProfile } from '@/core/records/account';
import { useOnboardingStore } from './newcomer/onboardingStore';

interface UserProfileStore {
  /** Null until it has been loaded, and while nobody is signed in. */
  profile: UserProfile | null;
  /** Also updates the completion flag in the onboarding store. */
  setProfile(profile: UserProfile): void;
  updateBalance(balance: number): void;
  clearProfile(): void;
}

export const useUserProfileStore = create<UserProfileStore>()((set) => ({
  profile: null,

  setProfile(profile) {
    useOnboardingStore.getState().setOnboardingCompleted(profile.onboardingCompleted);
    set({ profile });
  },

  updateBalance: (balance) =>
    set((state) => (state.profile ? { profile: { ...state.profile, balance } } : state)),

  clearProfile: () => set({ profile: null }),
}));
