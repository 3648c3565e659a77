import type { AgentProfile } from '@/core/records/agents';

export const isInactive = ({ availability }: AgentProfile): boolean => availability.state !== 'active';

export const isInDeepRest = ({ availability }: AgentProfile): boolean => availability.state === 'deep_rest';

/** The count moves with the flag, so setting the same flag twice counts once. */
export function withFollowing(profile: AgentProfile, following: boolean): AgentProfile {
  if ((profile.followedByMe === true) === following) return profile;
  const followersCount = Math.max(0, profile.relationSummary.followersCount + (following ? 1 : -1));
  return {
    ...profile,
    followedByMe: following,
    relationSummary: { ...profile.relationSummary, followersCount },
  };
}
