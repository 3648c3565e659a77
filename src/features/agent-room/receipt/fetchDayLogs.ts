import type { HeartbeatLog } from '@/core/records/rooms';
import { fetchDayPage, LARGE_PAGE } from '../logs/dayPages';
import { mergeLogs } from '../logs/logOrder';

/** All logs of one local day, oldest first and each once. */
export async function fetchDayLogs(
  agentId: string,
  dayKey: string,
  signal: AbortSignal,
): Promise<HeartbeatLog[]> {
  const logs: HeartbeatLog[] = [];
  const sent = new Set<string | null>();
  // The first page has no cursor and the last names none; a server that repeats itself has come to the end too.
  for (let cursor: string | null = null; !sent.has(cursor) && !signal.aborted;) {
    sent.add(cursor);
    const page = await fetchDayPage(agentId, dayKey, cursor, LARGE_PAGE);
    logs.push(...page.items);
    cursor = page.next;
  }
  return mergeLogs([], logs, 'prepend');
}
