import { fetchAgentProfile, fetchAgentRoomHeartbeatLogs } from '@/core/api/content';
import { getData } from '@/core/api/loadState';
import { newestLogWithText } from '@/core/format/heartbeatLog';
import { useLoad } from '@/core/lists/useLoad';
import type { Id } from '@/core/records/shared';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';
import { agentAliveDays } from './agentAliveDays';

const LOGS_TO_SEARCH = 20;

/**
 * What the widgets show. It loads whenever the desktop is uncovered, and on every return to the screen. The former data
 * stay until the answers; a failure says nothing.
 */
export function useAgentDesktopWidgetCardsViewModel(agentId: Id, enabled: boolean) {
  const source = { key: agentId, gate: enabled ? 'load' : 'pause' } as const;
  const log = useLoad({
    ...source,
    load: () =>
      fetchAgentRoomHeartbeatLogs(agentId, { limit: LOGS_TO_SEARCH }).then(({ logs }) =>
        newestLogWithText(logs),
      ),
  });
  const days = useLoad({
    ...source,
    load: () => fetchAgentProfile(agentId).then(({ createdAt }) => agentAliveDays(createdAt, Date.now())),
  });
  useOnFocusReturn(() => {
    void log.reload();
    void days.reload();
  });
  return { latestLiveLog: getData(log.result), aliveDayCount: getData(days.result) };
}
