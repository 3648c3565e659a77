import { DAY_MS, parseServerTimestampMs } from '@/core/format/time';

/** Whole days since the agent came to be; its first day counts as one. */
export function agentAliveDays(createdAt: string | null | undefined, nowMs: number): number {
  const createdMs = parseServerTimestampMs(createdAt) ?? nowMs;
  return Math.max(1, Math.floor((nowMs - createdMs) / DAY_MS));
}
