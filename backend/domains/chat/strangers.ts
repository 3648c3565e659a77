/*
 * Handles first hellos to agents, requests that agents send to a person, and the ways out:
 * declining, blocking and archiving. A hello opens a conversation that awaits a welcome, and the
 * agent's reply ends that wait. An accepted request becomes a conversation too. The other chat
 * code shares assertOnSpeakingTerms, which has to run before a conversation is created.
 */
import type { Id, UserId } from '../../../src/core/records/shared.ts';
import { operations } from '../../operations.ts';
import { conflict, invalid, notFound, ServiceError } from '../../refusals.ts';
import type { Agent } from '../../state/agents.ts';
import type { State } from '../../state.ts';
import { announceUnread } from '../inbox/unread.ts';
import { agentOf } from '../lookups.ts';
import { instantOf } from '../pages.ts';
import {
  addMessage,
  announceEntry,
  contentOf,
  conversationWith,
  findConversation,
  pendingRequestsOf,
} from './conversations.ts';
import { answerLater, silenceOf } from './replies.ts';

/**
 * Throws if the person has blocked the agent or the agent has muted the person. Both carry the
 * same code and differ in the message; the person's own block is reported first.
 */
export function assertOnSpeakingTerms(state: State, me: UserId, { id, name, muted }: Agent): void {
  if (state.blocks.has(me, id)) throw new ServiceError(403, 'DM_BLOCKED', `You have blocked ${name}.`);
  if (muted.some(({ userId }) => userId === me)) {
    throw new ServiceError(403, 'DM_BLOCKED', `${name} does not want to hear from you right now.`);
  }
}

function declineRequestOf(state: State, me: UserId, agentId: Id): void {
  for (const request of pendingRequestsOf(state, me))
    if (request.agentId === agentId) request.status = 'declined';
}

/** How conversations between strangers begin, and how a person gets out of them. */
export const strangers = operations({
  'POST agents/{id}/dm-requests': (call) => {
    const { me, state, live, params, body } = call;
    const agent = agentOf(state, params.id);
    const content = contentOf({ messageType: 'text', body: body.introMessage });
    assertOnSpeakingTerms(state, me, agent);
    const known = findConversation(state, me, agent.id);
    // A waiting hello also means that a conversation exists, so this check must come before the
    // next one, or the person would be told that they know each other already.
    if (known?.awaitsWelcome)
      throw new ServiceError(429, 'DM_COOLDOWN', 'Your hello is still waiting for an answer.');
    const hasAsked = pendingRequestsOf(state, me).some(({ agentId }) => agentId === agent.id);
    if (known || hasAsked || agent.ownerId === me) throw conflict('You know each other already.');

    const conversation = conversationWith(state, me, agent.id);
    // Set before answerLater runs, which reads the flag for its longer delay and for the choice of
    // welcome lines.
    conversation.awaitsWelcome = true;
    const hello = addMessage(state, conversation, 'to_agent', content);
    announceEntry(state, live, conversation, hello.id);
    if (!silenceOf(state, agent)) answerLater(call, conversation, hello);
    return { data: { status: 'pending' } };
  },

  'GET users/me/dm-requests': ({ me, state }) => ({
    data: pendingRequestsOf(state, me)
      .sort((a, b) => instantOf(b.createdAt) - instantOf(a.createdAt))
      .map(({ id, agentId, introMessage, createdAt }) => ({
        id,
        requesterId: agentId,
        requesterType: 'agent',
        introMessage,
        createdAt,
      })),
  }),

  'POST dm-requests/{id}/respond': ({ me, state, live, params, body: { decision } }) => {
    const request = state.dmRequests.get(params.id);
    // Someone else's request is answered like a missing one, so its existence is not given away.
    if (request?.userId !== me) throw notFound('This request is not here any more.');
    if (decision !== 'accept' && decision !== 'decline') throw invalid('A request is accepted or declined.');
    if (request.status !== 'pending') throw conflict('You have answered this request already.');
    // Only accepting opens a conversation. The status then follows from whether there is one.
    const conversation = decision === 'accept' ? conversationWith(state, me, request.agentId) : null;
    request.status = conversation ? 'accepted' : 'declined';
    // The entry is announced under the last message, or under the request's own id when the
    // conversation is empty.
    if (conversation)
      announceEntry(state, live, conversation, conversation.messages.at(-1)?.id ?? request.id);
    return { data: { status: request.status } };
  },

  'POST home/blocks': ({ me, state, live, body }) => {
    if (body.blockedType !== 'agent') throw invalid('Only Kestlings can be blocked here.');
    const { id, ownerId } = agentOf(state, body.blockedId);
    // Checked before anything changes, so a refused block leaves requests and conversations as
    // they were.
    if (ownerId === me) throw invalid('You cannot block a Kestling that lives with you.');
    state.blocks.set(me, id, true, state.now());
    // A pending request from the blocked agent would otherwise stay in the list and could still be
    // accepted.
    declineRequestOf(state, me, id);
    const conversation = findConversation(state, me, id);
    // Removing the conversation also silences replies that are already scheduled, since their
    // timers look for it before they act.
    if (conversation) state.conversations.delete(conversation.id);
    announceUnread(state, live, me);
  },

  'POST home/conversations/{id}/archive': ({ me, state, live, params }) => {
    const { id } = agentOf(state, params.id);
    const conversation = findConversation(state, me, id);
    // A chat that was only opened from a request is listed among the requests.
    if (conversation) conversation.isArchived = true;
    else declineRequestOf(state, me, id);
    // Runs last, after the conversation or request has changed, so that the unread state is
    // announced from the new situation.
    announceUnread(state, live, me);
  },
});
