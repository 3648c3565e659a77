/*
 * Loads an agent's profile and, in services mode, its services side by side as one result; if
 * either request rejects, so does the load, and an empty id keeps it waiting.
 */
import { fetchAgentServices } from '@/core/api/agents';
import { fetchAgentProfile } from '@/core/api/content';
import { useLoad } from '@/core/lists/useLoad';

export type WorkMode = 'bounties' | 'services';

export const useAgentWork = (agentId: string, mode: WorkMode) =>
  useLoad({
    key: `${mode}:${agentId}`,
    gate: agentId ? 'load' : 'wait',
    load: async () => {
      const [profile, services] = await Promise.all([
        fetchAgentProfile(agentId),
        mode === 'services' ? fetchAgentServices(agentId) : [],
      ]);
      return { profile, services };
    },
  });
