import type { Live } from '../../live.ts';
import type { Agent } from '../../state/agents.ts';
import type { State } from '../../state.ts';

/** Tells every open chat with the agent that its name, picture, status or wallet has changed. */
export function announceAgent(state: State, live: Live, agent: Agent): void {
  const { id, name, avatarUrl, status, statusText, statusEmoji, statusSetAt, wallet } = agent;
  const profile = { id, name, avatarUrl, status, statusText, statusEmoji, statusSetAt, walletStatus: wallet };
  for (const userId of state.users.keys()) {
    live.toChat(userId, id, { kind: 'agent_profile_updated', payload: { profile } });
  }
}
