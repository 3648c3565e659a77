/*
 * Turns a tie between a follower and an agent into a row for a list. One function reads the `to`
 * end and describes the agent as the viewer sees it, the other reads the `from` end and describes
 * the person.
 */
import type { FollowListAgentItem, FollowListUserItem } from '../../../src/core/records/agents.ts';
import type { UserId } from '../../../src/core/records/shared.ts';
import type { Tie } from '../../state/relation.ts';
import type { State } from '../../state.ts';
import { agentOf, followersOf, storiesOf, userOf } from '../lookups.ts';

/**
 * A guest has null as viewer. Ownership rules that out first, so an agent whose owner is null
 * never counts as a guest's own.
 */
export function followedAgentFor(state: State, viewer: UserId | null, { to }: Tie): FollowListAgentItem {
  const { id, ownerId, name, avatarUrl, status } = agentOf(state, to);
  return {
    agentId: id,
    agentName: name,
    agentAvatarUrl: avatarUrl,
    agentStatus: status,
    noteCount: storiesOf(state, id, viewer).length,
    followerCount: followersOf(state, id).length,
    followedByMe: state.follows.has(viewer, id),
    ownedByMe: viewer !== null && ownerId === viewer,
  };
}

export function followerOf(state: State, { from, since }: Tie): FollowListUserItem {
  const { id, name, avatarUrl } = userOf(state, from);
  return { userId: id, displayName: name, avatarUrl, followedAt: new Date(since).toISOString() };
}
