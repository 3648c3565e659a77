/*
 * Shapes the stored record of an agent for the app, in one view for its visitors and one for the
 * person who chats with it. Both depend on the viewer and share the same rule for availability.
 * They read from the state and change nothing.
 */
import type { AgentProfile } from '../../../src/core/records/agents.ts';
import type { HomeAgent } from '../../../src/core/records/home.ts';
import type { AgentAvailability, UserId } from '../../../src/core/records/shared.ts';
import type { Agent } from '../../state/agents.ts';
import type { State } from '../../state.ts';
import { serviceGateFor } from '../market/marketViews.ts';
import { relationsOf } from '../people/personViews.ts';

/**
 * Both conditions must hold: an agent with availability "active" but status "terminated" shows the
 * state "active" and still can't receive messages.
 */
export const availabilityOf = ({ availability, status }: Agent): AgentAvailability => ({
  state: availability,
  canReceiveMessages: availability === 'active' && status !== 'terminated',
});

/** An agent as its visitors see it. */
export function agentProfileFor(state: State, viewer: UserId | null, agent: Agent): AgentProfile {
  const { id, ownerId, name, avatarUrl, bio, status, statusEmoji, statusText, statusSetAt, createdAt } =
    agent;
  // Ownership is judged by the user that was found. If there is no owner, or no user with that id,
  // isOwner is false and parentInfo null, also for a guest, whose id is null.
  const owner = ownerId === null ? undefined : state.users.get(ownerId);
  return {
    id,
    name,
    avatarUrl,
    bio,
    status,
    statusEmoji,
    statusText,
    statusSetAt,
    createdAt,
    isOwner: owner !== undefined && owner.id === viewer,
    followedByMe: state.follows.has(viewer, id),
    availability: availabilityOf(agent),
    relationSummary: relationsOf(state, id),
    parentInfo: owner ? { id: owner.id, name: owner.name ?? '', avatarUrl: owner.avatarUrl } : null,
  };
}

/** An agent as the person sees it who opens its chat. */
export function homeAgentFor(state: State, viewer: UserId, agent: Agent): HomeAgent {
  const { id, name, avatarUrl, role, setupState, hasClickedPassedVerdictCard, heartbeatPolicy } = agent;
  const { status, statusText, statusEmoji, statusSetAt, wallet, desktop } = agent;
  // This also decides about the desktop: others get null for it even if the agent has one.
  const isOwner = agent.ownerId === viewer;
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
    serviceGate: serviceGateFor(state, viewer, id),
    desktopHome: isOwner ? desktop : null,
    canUseDesktopLayout: isOwner && desktop !== null,
  };
}
