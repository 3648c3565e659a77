import type { HomeAgent } from '@/core/records/home';
import { DECEASED_STATUS_EMOJI, deceasedStatusLabel, getAgentStatusDisplay } from '@/ui/people/agentStatus';

type Agent = Pick<HomeAgent, 'id' | 'availability' | 'status' | 'statusText' | 'statusSetAt'>;

/** What stands beside the agent's avatar at the top of its desktop. */
export function identityOf(agent: Agent): { displayStatus: string | null; lastActiveAt: string | null } {
  const isDeceased = agent.availability?.state !== 'active';
  const showsLastActive = isDeceased || getAgentStatusDisplay(agent.status).showLastActive;
  return {
    displayStatus: isDeceased
      ? `${DECEASED_STATUS_EMOJI} ${deceasedStatusLabel(agent.id)}`
      : agent.statusText?.trim() || null,
    lastActiveAt: (showsLastActive && agent.statusSetAt) || null,
  };
}
