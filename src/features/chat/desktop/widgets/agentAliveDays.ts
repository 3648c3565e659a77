import { ageInDays } from '@/core/format/time';

/** Whole days since the agent came to be; its first day counts as one. */
export function agentAliveDays(createdAt: string | null | undefined, nowMs: number): number {
  return ageInDays(createdAt, nowMs) ?? 1;
}
