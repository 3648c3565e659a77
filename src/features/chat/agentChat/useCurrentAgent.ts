import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { fetchHomeAgentById } from '@/core/api/home';
import type { HomeAgent } from '@/core/records/home';
import type { AgentProfileUpdate } from '@/core/records/sockets';
import { useAgentDesktopHomeStore } from '@/core/stores/agents/agentDesktopHomeStore';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';

/** Keeps the agent record of a chat current; its screen holds the record and is handed each new one. */
export function useCurrentAgent(agent: HomeAgent, onAgentRefreshed: (agent: HomeAgent) => void) {
  const { id } = agent;
  // Two updates may arrive between two renderings.
  const latest = useRef(agent);
  useLayoutEffect(() => {
    latest.current = agent;
  }, [agent]);

  const [refresh, setRefresh] = useState<symbol | null>(null);
  const refreshAgent = () => setRefresh(Symbol('refresh'));

  // No live update tells of availability or orders, and the page that the user comes back from may have changed them.
  useOnFocusReturn(refreshAgent);

  const handOver = useEffectEvent(onAgentRefreshed);
  useEffect(() => {
    if (!refresh) return;
    let isWanted = true;
    fetchHomeAgentById(id).then(
      (fresh) => isWanted && handOver(fresh),
      () => undefined, // The record that is held still serves.
    );
    return () => {
      isWanted = false;
    };
  }, [id, refresh]);

  const mergeProfile = (update: AgentProfileUpdate) => {
    // The unread summary brings newer desktops than the record's.
    const desktop = useAgentDesktopHomeStore.getState().byAgentId[id];
    latest.current = { ...latest.current, ...update, ...desktop, id };
    onAgentRefreshed(latest.current);
  };

  return { mergeProfile, refreshAgent };
}
