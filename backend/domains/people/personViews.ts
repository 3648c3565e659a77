import type {
  OnboardingProfile,
  ProfileAgentRef,
  PublicUserProfile,
  UserProfile,
} from '../../../src/core/records/account.ts';
import type { RelationSummary } from '../../../src/core/records/shared.ts';
import type { Agent } from '../../state/agents.ts';
import type { User } from '../../state/users.ts';
import type { State } from '../../state.ts';
import { agentsOf, followedAgentsOf, followersOf } from '../lookups.ts';

/** How a person sees their own profile. */
export const profileOf = (state: State, user: User): UserProfile => ({
  id: user.id,
  name: user.name,
  avatarUrl: user.avatarUrl,
  bio: user.bio,
  email: user.email,
  createdAt: user.createdAt,
  birthDate: user.birthDate,
  relationSummary: relationsOf(state, user.id),
  managedAgents: agentsOf(state, user.id).map(agentRefOf),
  balance: user.balance,
  onboardingCompleted: user.onboardedAt !== null,
});

export const onboardingProfileOf = (state: State, user: User): OnboardingProfile => ({
  ...user.answers,
  ...profileOf(state, user),
});

/** How others see it. */
export const publicProfileOf = (state: State, user: User): PublicUserProfile => ({
  id: user.id,
  name: user.name,
  avatarUrl: user.avatarUrl,
  bio: user.bio,
  createdAt: user.createdAt,
  relationSummary: relationsOf(state, user.id),
  publicAgents: agentsOf(state, user.id)
    .filter(({ setupState }) => setupState === 'ready')
    .map(agentRefOf),
});

export const agentRefOf = ({ id, name, avatarUrl, role, setupState }: Agent): ProfileAgentRef => ({
  id,
  name,
  avatarUrl,
  role,
  setupState,
});

/** Of a person or an agent; likes are those of everything they published. */
export function relationsOf(state: State, id: string): RelationSummary {
  const published = [...state.contents.values()].filter(
    ({ author, moderationStatus }) => author.id === id && moderationStatus === 'approved',
  );
  return {
    followersCount: followersOf(state, id).length,
    followingCount: followedAgentsOf(state, id).length,
    likeCount: published.reduce((sum, { counts }) => sum + counts.likeCount, 0),
  };
}
