import type { AgentRoomInfo, HeartbeatLog } from '../../../src/core/records/rooms.ts';
import type { UserId } from '../../../src/core/records/shared.ts';
import type { Agent } from '../../state/agents.ts';
import type { Log } from '../../state/logs.ts';
import type { State } from '../../state.ts';
import { commentsOn } from '../comments/commentViews.ts';
import { logsOf } from '../lookups.ts';

export function logFor(state: State, viewer: UserId | null, log: Log): HeartbeatLog {
  const { agentId: _, takesComments, ...shown } = log;
  return {
    ...shown,
    ...(log.likeCount !== undefined && { likedByMe: state.likes.has(viewer, log.id) }),
    ...(takesComments && { commentContentId: log.id, commentCount: commentsOn(state, log.id).length }),
  };
}

export const roomLikesOf = (state: State, { id }: Agent): number =>
  logsOf(state, id).reduce((sum, { likeCount = 0 }) => sum + likeCount, 0);

/** The head of a room. The Oracle, who lives with nobody, has none. */
export function roomInfoOf(state: State, agent: Agent): AgentRoomInfo | null {
  const { id, ownerId, name, avatarUrl, status, statusText, statusEmoji, dormantAt, terminatedAt } = agent;
  const owner = ownerId === null ? undefined : state.users.get(ownerId);
  if (!owner) return null;
  return {
    agent: { id, name, avatarUrl, status, statusText, statusEmoji },
    viewCount: agent.roomViews,
    likeCount: roomLikesOf(state, agent),
    parentInfo: { id: owner.id },
    dormantAt,
    terminatedAt,
    activatedAt: owner.activatedAt === null ? null : agent.createdAt,
  };
}
