/*
 * Decides from an agent's availability and status which banner a chat shows, and which copy keys
 * explain an unavailable agent.
 */
import type { HomeAgent } from '@/core/records/home';
import { normalizeAgentStatus } from '@/ui/people/agentStatus';

type Agent = Pick<HomeAgent, 'availability' | 'status'>;

/**
 * Only an explicit `false` refuses; an agent without availability data counts as reachable.
 */
export const refusesMessages = ({ availability }: Agent): boolean =>
  availability?.canReceiveMessages === false;

/**
 * The order matters: an agent with low power that also refuses messages is 'deceased', because the
 * low-power banner would hide that nothing gets through.
 */
export function bannerOf(agent: Agent): 'deceased' | 'lowPower' | null {
  if (agent.availability?.state === 'deep_rest' || refusesMessages(agent)) return 'deceased';
  return normalizeAgentStatus(agent.status) === 'low_power' ? 'lowPower' : null;
}

export const chatUnavailableCopyKey = (state: string | undefined) =>
  state === 'deep_rest' ? 'chat.deceased.title' : 'chat.deceased.unavailableTitle';

export function chatUnavailableSubtitleCopyKey(state: string | undefined) {
  if (state === 'deep_rest') return 'chat.deceased.subtitle';
  return state === 'parent_account_inactive'
    ? 'chat.deceased.parentAccountInactive'
    : 'chat.deceased.unavailableSubtitle';
}
