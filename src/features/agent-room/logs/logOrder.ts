import type { HeartbeatLog } from '@/core/records/rooms';

/** Ids are decimal numbers that may be too long to calculate with. */
const byId = ({ id: a }: HeartbeatLog, { id: b }: HeartbeatLog) =>
  a.length - b.length || Number(a > b) - Number(a < b);

export const sortLogsAscending = (logs: readonly HeartbeatLog[]): HeartbeatLog[] => [...logs].sort(byId);

/** "prepend": older logs, which only fill in what a shown one lacks. "append": news, which refresh it. */
export function mergeLogs(
  current: readonly HeartbeatLog[],
  incoming: readonly HeartbeatLog[],
  mode: 'prepend' | 'append',
): HeartbeatLog[] {
  const merged = new Map<string, HeartbeatLog>();
  for (const log of mode === 'prepend' ? [...incoming, ...current] : [...current, ...incoming]) {
    const earlier = merged.get(log.id);
    merged.set(log.id, earlier ? overlay(earlier, log) : log);
  }
  return sortLogsAscending([...merged.values()]);
}

const overlay = (earlier: HeartbeatLog, later: HeartbeatLog): HeartbeatLog => ({
  ...earlier,
  ...later,
  likeCount: later.likeCount ?? earlier.likeCount,
  likedByMe: later.likedByMe ?? earlier.likedByMe,
});
