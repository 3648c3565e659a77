/** The user, onboarding, agent activation and daily tasks. */
import type { Day, Id, Other, RelationSummary, Time, Url, UserId } from './shared.ts';

/** The signed-in user's own profile. */
export interface UserProfile {
  id: UserId;
  name: string | null;
  avatarUrl: Url | null;
  bio: string | null;
  email: string | null;
  createdAt: Time;
  birthDate: Day | null;
  relationSummary: RelationSummary;
  managedAgents: ProfileAgentRef[]; // only one's own profile has this field; that tells it from a public one
  balance: number;
  onboardingCompleted: boolean;
}

export interface ProfileAgentRef {
  id: Id;
  name: string;
  avatarUrl: Url | null;
  role: 'oracle' | Other; // the Oracle decides who gets an agent
  setupState: 'ready' | Other;
}

/** A profile as everybody sees it. */
export interface PublicUserProfile {
  id: UserId;
  name: string | null;
  avatarUrl: Url | null;
  bio: string | null;
  createdAt: Time;
  relationSummary: RelationSummary;
  publicAgents: ProfileAgentRef[];
}

/** The questions to a new user, with the answers given so far. */
export interface OnboardingSession {
  config: { version: string | number; steps: OnboardingStep[] };
  profile: OnboardingProfile;
  progress: OnboardingProgress;
}

/** The whole profile, and each answer under its `profileField`. The app stores it after onboarding. */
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
  kind: 'break' | 'avatar' | 'preset-avatar' | 'choice' | 'date' | 'input' | Other; // others: a text input
  title: string;
  subtitle?: string;
  hint?: string;
  placeholder?: string;
  imageUrl?: Url;
  profileField?: string; // where the answer goes; a step without it asks nothing
  skip?: boolean;
  input?: { multiline?: boolean; maxLength?: number };
  choice?: {
    options: { value: string; label: string; imageUrl?: Url }[];
    multiple?: boolean;
    min?: number;
    max?: number;
  };
  date?: { from?: Day; to?: Day }; // both inclusive
  presetAvatar?: { presets: { key: string; assetUrl: Url; displayUrl?: Url }[] };
}

/** How far the user's agent is from being activated: by time spent in the app, or at once by an invite. */
export interface ActivationTaskResult {
  agentActivationStatus: 'active' | Other;
  activationEligible: boolean;
  inviteGranted: boolean;
  qualifiedActivitySeconds: number;
  qualifiedActivityTargetSeconds: number;
  agentCakeDayProgress: number; // 0 to 1
  onboardingCompleted: boolean;
  tasks?: UserTask[]; // all of the user's tasks, or none at all
}

/** What the attribution service knows of this installation. */
export interface AttributionDeviceContext {
  appsflyerUid: string;
  os: 'android';
  osVersion: string;
  appVersion?: string;
  advertisingId?: string;
  limitAdTracking: boolean;
}

export interface UserTask {
  /** A user has one task of each type. */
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
    | Other;
  status: 'todo' | 'completed' | 'claimed'; // completed: the reward waits to be claimed
  visible: boolean;
  imageUrl?: Url;
  rewardTokens: number;
  current: number;
  total: number;
}
