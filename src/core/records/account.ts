/** The user, onboarding, agent activation and daily tasks. */
import type { Day, Id, Other, RelationSummary, Time, Url, UserId } from './shared.ts';

export interface UserProfile {
  // managedAgents is always present: it marks the record as one's own profile
  id: UserId;
  name: string | null;
  avatarUrl: Url | null;
  bio: string | null;
  email: string | null;
  createdAt: Time;
  birthDate: Day | null;
  relationSummary: RelationSummary;
  managedAgents: ProfileAgentRef[];
  balance: number;
  onboardingCompleted: boolean;
}
export interface ProfileAgentRef {
  id: Id;
  name: string;
  avatarUrl: Url | null;
  role: 'oracle' | Other;
  setupState: 'ready' | Other;
} // oracle = the gatekeeper persona
export interface PublicUserProfile {
  // must not carry managedAgents
  id: UserId;
  name: string | null;
  avatarUrl: Url | null;
  bio: string | null;
  createdAt: Time;
  relationSummary: RelationSummary;
  publicAgents: ProfileAgentRef[];
}
export interface OnboardingSession {
  config: { version: string | number; steps: OnboardingStep[] };
  profile: OnboardingProfile;
  progress: OnboardingProgress;
}
// the app stores `profile` of a completed session as the user's profile, so it is a whole UserProfile plus the answers.
export type OnboardingProfile = UserProfile & { gender?: 'male' | 'female' | 'other' | Other | null } & {
  [profileField: string]: unknown;
};
export interface OnboardingProgress {
  completed: boolean;
  completedAt: Time | null;
  currentStepIndex: number;
}
export interface OnboardingStep {
  id: 'name' | 'avatar' | 'gender' | 'birthDate' | Other; // chooses the illustration
  kind: 'break' | 'avatar' | 'preset-avatar' | 'choice' | 'date' | 'input' | Other; // other = input that never blocks
  title: string;
  subtitle?: string;
  hint?: string;
  placeholder?: string;
  imageUrl?: Url;
  profileField?: string; // without it the step is inert and always passes
  skip?: boolean;
  input?: { multiline?: boolean; maxLength?: number };
  choice?: {
    options: { value: string; label: string; imageUrl?: Url }[];
    multiple?: boolean;
    min?: number;
    max?: number;
  };
  date?: { from?: Day; to?: Day }; // inclusive
  presetAvatar?: { presets: { key: string; assetUrl: Url; displayUrl?: Url }[] };
}
export interface ActivationTaskResult {
  agentActivationStatus: 'active' | Other;
  activationEligible: boolean;
  inviteGranted: boolean;
  qualifiedActivitySeconds: number;
  qualifiedActivityTargetSeconds: number;
  agentCakeDayProgress: number; // target 18000; progress 0..1
  onboardingCompleted: boolean; // always send it: the app copies it into its onboarding gate
  tasks?: UserTask[]; // when present it replaces the user's whole task list
}
export interface AttributionDeviceContext {
  appsflyerUid: string;
  os: 'android';
  osVersion: string;
  appVersion?: string;
  advertisingId?: string;
  limitAdTracking: boolean;
}
export interface UserTask {
  type:
    | 'daily_check_in'
    | 'enable_push_notifications'
    | 'set_up_profile'
    | 'daily_chat_with_my_agent'
    | 'daily_react_to_posts'
    | 'complete_3_day_streak'
    | 'enter_inner_world'
    | 'follow_5_kestlings'
    | 'react_to_5_posts'
    | Other; // unique in the list
  status: 'todo' | 'completed' | 'claimed'; // completed = done, reward not yet claimed
  visible: boolean;
  imageUrl?: Url;
  rewardTokens: number;
  current: number;
  total: number;
}
