import { create } from 'zustand';
import type { ActivationTaskResult } from '@/core/records/account';
import { useOnboardingStore } from './onboardingStore';

interface ActivationTaskResultStore {
  taskResult: ActivationTaskResult | null;
  /** Also updates the completion flag in the onboarding store. */
  setTaskResult(result: ActivationTaskResult | null): void;
  clearTaskResult(): void;
}

/** How far the user's agent is from being activated. */
export const useActivationTaskResultStore = create<ActivationTaskResultStore>()((set) => ({
  taskResult: null,

  setTaskResult(taskResult) {
    if (taskResult) useOnboardingStore.getState().setOnboardingCompleted(taskResult.onboardingCompleted);
    set({ taskResult });
  },

  clearTaskResult: () => set({ taskResult: null }),
}));
