import type { Id, UserId } from '../../src/core/records/shared.ts';
import type { State } from '../state.ts';
import type { Agent } from '../state/agents.ts';
import { languages, type Language, type User } from '../state/users.ts';
import { forbidden, notFound } from './refusals.ts';

/** The record behind an id of a request, or the answer that says why not. */
export function userOf(state: State, id: UserId | undefined): User {
  const user = state.users.get(id ?? '');
  if (!user) throw notFound('This person is not on Kestova any more.');
  return user;
}

export function agentOf(state: State, id: Id | undefined): Agent {
  const agent = state.agents.get(id ?? '');
  if (!agent) throw notFound('This Kestling is not here any more.');
  return agent;
}

export function ownAgentOf(state: State, id: Id | undefined, me: UserId): Agent {
  const agent = agentOf(state, id);
  if (agent.ownerId !== me) throw forbidden('This Kestling lives with somebody else.');
  return agent;
}

export const agentsOf = (state: State, owner: UserId): Agent[] =>
  [...state.agents.values()].filter((agent) => agent.ownerId === owner);

export const oracleOf = (state: State): Agent =>
  agentOf(state, [...state.agents.values()].find(({ role }) => role === 'oracle')?.id);

/** The agent that Home opens: the Oracle, until somebody has come in. */
export const homeAgentOf = (state: State, user: User): Agent =>
  (user.homeAgentId ? state.agents.get(user.homeAgentId) : undefined) ?? oracleOf(state);

/** What the `Accept-Language` header asks for. */
export const languageOf = (accepted: string | undefined): Language =>
  languages.find((language) => accepted?.toLowerCase().startsWith(language)) ?? 'en';
