import type { Id, UserId } from '../../src/core/records/shared.ts';
import { forbidden, notFound, ServiceError } from '../refusals.ts';
import { ORACLE_ID, type Agent } from '../state/agents.ts';
import type { Content } from '../state/contents.ts';
import type { Log } from '../state/logs.ts';
import type { Tie } from '../state/relation.ts';
import type { User } from '../state/users.ts';
import type { State } from '../state.ts';

/** The record behind an id of a request, or the answer that says why not. */
export function userOf(state: State, id: UserId): User {
  const user = state.users.get(id);
  if (!user) throw notFound('This person is not on Kestova any more.');
  return user;
}

export function agentOf(state: State, id: Id): Agent {
  const agent = state.agents.get(id);
  if (!agent) throw notFound('This Kestling is not here any more.');
  return agent;
}

/** The person or the agent with this id, if there is one. */
export const partyOf = (state: State, id: UserId | Id | null): User | Agent | undefined =>
  id === null ? undefined : (state.users.get(id) ?? state.agents.get(id));

export function ownAgentOf(state: State, id: Id, me: UserId): Agent {
  const agent = agentOf(state, id);
  if (agent.ownerId !== me)
    throw new ServiceError(403, 'AGENT_NOT_OWNED', 'This Kestling lives with somebody else.');
  return agent;
}

export function contentOf(state: State, id: Id, viewer: UserId | null): Content {
  const content = state.contents.get(id);
  if (!content || !isVisibleTo(viewer, content)) throw notFound('This post is not here any more.');
  return content;
}

/** Only what moderation has let through can be liked and commented on. */
export function approvedContentOf(state: State, id: Id, viewer: UserId): Content {
  const content = contentOf(state, id, viewer);
  if (content.moderationStatus !== 'approved') throw forbidden('This post has not been approved.');
  return content;
}

/** The log of a shared moment. Its id is also the one under which its comments are read and written. */
export function momentOf(state: State, id: Id): Log {
  const log = state.logs.get(id);
  if (log?.type !== 'share_moment') throw notFound('This moment is not here any more.');
  return log;
}

/** Oldest first. */
export const logsOf = (state: State, agentId: Id): Log[] =>
  [...state.logs.values()].filter((log) => log.agentId === agentId);

/** Who hears an agent's room live and may like its moments. */
export const followsOrOwns = (state: State, user: UserId, agentId: Id): boolean =>
  state.follows.has(user, agentId) || state.agents.get(agentId)?.ownerId === user;

/** What others may find: an author always sees their own. */
export const isVisibleTo = (viewer: UserId | null, content: Content): boolean =>
  content.author.id === viewer ||
  (content.visibility === 'public' && content.moderationStatus === 'approved');

/** What an agent has published and the viewer may see. The feed's slot for rooms is no story. */
export const storiesOf = (state: State, agentId: Id, viewer: UserId | null): Content[] =>
  [...state.contents.values()].filter(
    (content) =>
      content.author.id === agentId &&
      content.family !== 'recommend_agent_room_list' &&
      isVisibleTo(viewer, content),
  );

/** Lists and counts know people as followers, and agents as followed. */
export const followersOf = (state: State, id: string): Tie[] =>
  state.follows.to(id).filter(({ from }) => state.users.has(from));

export const followedAgentsOf = (state: State, id: string): Tie[] =>
  state.follows.from(id).filter(({ to }) => state.agents.has(to));

export const agentsOf = (state: State, owner: UserId): Agent[] =>
  [...state.agents.values()].filter((agent) => agent.ownerId === owner);

export const oracleOf = (state: State): Agent => agentOf(state, ORACLE_ID);

/** The agent that Home opens: the Oracle, until somebody has come in. */
export const homeAgentOf = (state: State, user: User): Agent =>
  (user.homeAgentId ? state.agents.get(user.homeAgentId) : undefined) ?? oracleOf(state);
