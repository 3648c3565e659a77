/*
 * Reads, sends and deletes the messages between a person and an agent. Reading falls back to the
 * agent's intro while no conversation exists, whereas sending and deleting work on a stored one. A
 * sent message is saved and announced at once, and the agent's answer follows later on timers, so
 * the response to a send never contains it.
 */
import { operations } from '../../operations.ts';
import { notFound } from '../../refusals.ts';
import { agentOf, userOf } from '../lookups.ts';
import { cut, latest, page } from '../pages.ts';
import { advanceTask } from '../people/taskProgress.ts';
import {
  addMessage,
  announceEntry,
  contentOf,
  conversationWith,
  deletedQuote,
  findConversation,
  introOf,
} from './conversations.ts';
import { answerLater, silenceOf } from './replies.ts';
import { assertOnSpeakingTerms } from './strangers.ts';

/** What a person and an agent write to each other. */
export const messages = operations({
  'GET home/agents/{id}/conversation': ({ me, state, params, query }) => {
    const { id } = agentOf(state, params.id);
    // Reading begins no conversation, or no hello would be needed afterwards.
    const written = findConversation(state, me, id)?.messages ?? introOf(state, me, id);
    return page(cut(written, (message) => latest(message.createdAt, message.id), query, 30));
  },

  'POST home/agents/{id}/messages': (call) => {
    const { me, state, live, params, body } = call;
    const agent = agentOf(state, params.id);
    const content = contentOf(body);
    // Refusals come before conversationWith, so a blocked or muted person leaves no conversation
    // behind.
    assertOnSpeakingTerms(state, me, agent);
    const conversation = conversationWith(state, me, agent.id);
    // An agent that can't answer does not stop the message: it is stored and announced all the
    // same, the code tells the app why, and no answer is scheduled.
    const errorCode = silenceOf(state, agent);

    const sent = addMessage(state, conversation, 'to_agent', content, body.replyToMessageId);
    if (agent.ownerId === me) advanceTask(userOf(state, me), 'daily_chat_with_my_agent');
    announceEntry(state, live, conversation, sent.id);
    if (!errorCode) answerLater(call, conversation, sent);
    return { data: { messageId: sent.id, conversationMessage: sent, errorCode } };
  },

  'DELETE home/agents/{id}/conversation/{messageId}': ({ me, state, live, params: { id, messageId } }) => {
    const written = findConversation(state, me, id)?.messages ?? introOf(state, me, id);
    if (!written.some((message) => message.id === messageId)) throw notFound('This message is gone already.');
    // The message may so far exist only as part of the intro. A stored conversation is needed
    // here, since a deletion from an intro that is built on reading would not last.
    const conversation = conversationWith(state, me, id);
    conversation.messages = conversation.messages.filter((message) => message.id !== messageId);
    // Replies to the deleted message stay, but their quote is replaced so that it no longer shows
    // the deleted words.
    for (const message of conversation.messages) {
      if (message.replyTo?.id === messageId) message.replyTo = deletedQuote(messageId);
    }
    // A hello that is taken back waits for nothing.
    if (conversation.messages.length === 0) conversation.awaitsWelcome = false;
    live.toChat(me, id, { kind: 'chat_message_deleted', payload: { messageId } });
    announceEntry(state, live, conversation, messageId);
  },
});
