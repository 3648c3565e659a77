/*
 * Serves the agents a person chats with at home: the one to start with, the latest one or one by
 * its id. It also takes the click on the verdict card and the reading of a conversation, which
 * change the state.
 */
import { operations } from '../../operations.ts';
import { conversationOf, readConversation } from '../chat/conversations.ts';
import { agentOf, agentsOf, homeAgentOf, ownAgentOf, userOf } from '../lookups.ts';
import { cut, latest } from '../pages.ts';
import { homeAgentFor } from './agentViews.ts';

/** The agent that a person comes home to. */
export const home = operations({
  'GET home/entry-agent': ({ me, state }) => ({
    data: homeAgentFor(state, me, homeAgentOf(state, userOf(state, me))),
  }),

  'GET home/agents/latest': ({ me, state }) => {
    // The empty query sets no limits of its own; the cut is used for its order, and its first item
    // is taken.
    const { items } = cut(agentsOf(state, me), ({ createdAt, id }) => latest(createdAt, id), {});
    return { data: items[0] ? homeAgentFor(state, me, items[0]) : null };
  },

  'GET home/agents/{id}': ({ me, state, params }) => ({
    data: homeAgentFor(state, me, agentOf(state, params.id)),
  }),

  'POST home/agents/{id}/passed-verdict-card/click': ({ me, state, params }) => {
    // Only the owner gets past this line. The view is built after the changes, so the reply
    // already shows them.
    const agent = ownAgentOf(state, params.id, me);
    agent.hasClickedPassedVerdictCard = true;
    agent.setupState = 'ready';
    userOf(state, me).homeAgentId = agent.id;
    return { data: homeAgentFor(state, me, agent) };
  },

  'POST home/agents/{id}/conversation/read': ({ me, state, live, params, body }) => ({
    data: readConversation(state, live, conversationOf(state, me, params.id), body.readUntilMessageId),
  }),
});
