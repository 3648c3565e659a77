/*
 * Turns a stored agent into the record a viewer gets, with access and desktop depending on who is
 * looking.
 */
import type { HomeAgent } from '../../../src/core/records/home.ts';
import type { AgentAvailability, UserId } from '../../../src/core/records/shared.ts';
import type { Agent } from '../../state/agents.ts';

/**
 * Both fields must agree: an agent whose availability is active but whose status is terminated
 * cannot receive messages.
 */
export const availabilityOf = ({ availability, status }: Agent): AgentAvailability => ({
  state: availability,
  canReceiveMessages: availability === 'active' && status !== 'terminated',
});

/** An agent as the person sees it who opens its chat. */
export function homeAgentFor(agent: Agent, viewer: UserId): HomeAgent {
  const { id, name, avatarUrl, role, setupState, hasClickedPassedVerdictCard, heartbeatPolicy } = agent;
  const { status, statusText, statusEmoji, statusSetAt, wallet, desktop } = agent;
  const isOwner = agent.ownerId === viewer;
  // Muting is kept per person, so the same agent can be muted for one viewer and active for
  // another. Without an entry, name and reason become null.
  const muting = agent.muted.find(({ userId }) => userId === viewer);
  return {
    id,
    name,
    avatarUrl,
    isOwner,
    role,
    setupState,
    hasClickedPassedVerdictCard,
    accessState: muting ? 'muted' : 'active',
    mutedByDisplayName: muting?.byName ?? null,
    mutedReason: muting?.reason ?? null,
    availability: availabilityOf(agent),
    status,
    statusText,
    statusEmoji,
    statusSetAt,
    heartbeatPolicy,
    walletStatus: wallet,
    desktopHome: isOwner ? desktop : null,
    canUseDesktopLayout: isOwner && desktop !== null,
  };
}
