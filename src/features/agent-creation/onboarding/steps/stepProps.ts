import type { OnboardingProfile, OnboardingStep } from '@/core/records/account';

/** Between the screen's edges and a step's controls. */
export const STEP_MARGIN = 32;

export interface StepProps {
  step: OnboardingStep;
  profile: OnboardingProfile;
  onChange: (field: string, value: string | string[]) => void;
}

/** What a step's body and its decoration both need. */
export interface AnsweringProps extends Omit<StepProps, 'onChange'> {
  avatarUploading: boolean;
  avatarUploadProgress: number | null;
  uploadAvatar: () => void;
  setProfileValue: StepProps['onChange'];
}

export const presetFieldOf = ({ profileField }: OnboardingStep): string => profileField || 'avatarUrl';
