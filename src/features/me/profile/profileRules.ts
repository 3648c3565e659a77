import { ageInDays } from '@/core/format/time';
import type { ProfileAgentRef, PublicUserProfile, UserProfile } from '@/core/records/account';

export type AnyUserProfile = UserProfile | PublicUserProfile;

/** Whether this is the signed-in user's own record. */
export const isUserProfile = (record: AnyUserProfile): record is UserProfile => 'managedAgents' in record;

/** The first agent that has moved in; the Oracle lives with nobody. */
export function livesWithAgentOf(record: AnyUserProfile): ProfileAgentRef | null {
  const agents = isUserProfile(record) ? record.managedAgents : record.publicAgents;
  if (!Array.isArray(agents)) return null;
  const agent = agents.find(({ role, setupState }) => role !== 'oracle' && setupState === 'ready');
  return agent?.id && agent.name ? agent : null;
}

/** The text whose first character stands in for a missing picture. */
export function avatarNameOf(record: AnyUserProfile): string {
  const email = isUserProfile(record) ? record.email : null;
  return record.name?.trim() || (email?.split('@')[0] ?? '');
}

const DAYS_PER_MONTH = 30;
const MONTHS_PER_YEAR = 12;

/** The age of an account in the largest unit that it has filled; never less than a day. */
export function cakeDayOf(createdAt: string | null, nowMs: number) {
  const days = ageInDays(createdAt, nowMs) ?? 1;
  if (days < DAYS_PER_MONTH) return { unit: 'days', count: days } as const;
  const months = Math.floor(days / DAYS_PER_MONTH);
  if (months < MONTHS_PER_YEAR) return { unit: 'months', count: months } as const;
  return { unit: 'years', count: Math.floor(months / MONTHS_PER_YEAR) } as const;
}
