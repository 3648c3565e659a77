import { useEffect, useState } from 'react';
import { fetchAgentRoomHeartbeatLogs } from '@/core/api/content';
import { successOr } from '@/core/api/loadState';
import { useLoad } from '@/core/lists/useLoad';
import type { HeartbeatLog } from '@/core/records/rooms';
import type { Id } from '@/core/records/shared';

const REQUESTED_LOGS = 50;
const KEPT_ENTRIES = 30;
const SHOWN_ROWS = 2;
const ROTATION_MS = 1500;

const tickerEntries = (logs: readonly HeartbeatLog[] | undefined): HeartbeatLog[] =>
  (logs ?? []).filter(({ type }) => type === 'tool_call' || type === 'thinking').slice(0, KEPT_ENTRIES);

/** What the agent has lately thought and done, two entries at a time. It goes round one snapshot. */
export function useTickerRows(agentId: Id, standsStill: boolean): HeartbeatLog[] {
  const { result } = useLoad({
    key: agentId,
    load: async () =>
      tickerEntries((await fetchAgentRoomHeartbeatLogs(agentId, { limit: REQUESTED_LOGS })).logs),
  });
  const entries = successOr(result, []);
  const count = entries.length;
  const [index, setIndex] = useState(0);
  // Another agent's entries begin at their first.
  if (count === 0 && index !== 0) setIndex(0);

  useEffect(() => {
    if (standsStill || count <= 1) return undefined;
    const timer = setInterval(() => setIndex((last) => (last + 1) % count), ROTATION_MS);
    return () => clearInterval(timer);
  }, [standsStill, count]);

  return [...entries.slice(index), ...entries.slice(0, index)].slice(0, SHOWN_ROWS);
}
