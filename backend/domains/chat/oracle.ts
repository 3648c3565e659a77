/*
 * Runs a person's talk with the Oracle, from the opening line to the verdict. Sending a message
 * and opening the event stream both pass openGate first, which refuses them during a cooldown,
 * while reading stays possible. Each Oracle line is stored immediately and sent over the live
 * stream after a short pause, framed by a start and a done event.
 */
import type { ChatMessage } from '../../../src/core/records/chat.ts';
import { operations, type Call } from '../../operations.ts';
import { ServiceError } from '../../refusals.ts';
import { oracleLines } from '../../seeds/chat/oracleLines.ts';
import type { Conversation } from '../../state/messages.ts';
import { oracleOf } from '../lookups.ts';
import { cut, latest, page } from '../pages.ts';
import { addMessage, contentOf, conversationWith } from './conversations.ts';
import { isCoolingDown, latestVerdictOf, nextOracleLine, withRetry } from './verdicts.ts';

/** So long the Oracle seems to think. */
const TURN_MS = 700;

/** The conversation at the gate, which ends with an agent or with a closed door. */
export const oracle = operations({
  'GET users/me/oracle/conversation': ({ me, state, query }) => {
    const { messages } = conversationWith(state, me, oracleOf(state).id);
    const slice = cut(messages, ({ createdAt, id }) => latest(createdAt, id), query, 30);
    // The verdict is looked up in the whole conversation, not in the page, so it is found even
    // when the page asked for doesn't contain it.
    const verdict = latestVerdictOf(messages);
    return {
      ...page({ ...slice, items: slice.items.map((message) => withRetry(message, state.now())) }),
      latestChallengeResult: verdict ? withRetry(verdict, state.now()) : null,
    };
  },

  'POST users/me/oracle/conversation/messages': (call) => {
    const { me, state, live, language, body } = call;
    const conversation = openGate(call);
    const sent = addMessage(state, conversation, 'to_agent', contentOf(body), body.replyToMessageId);
    // The Oracle reads at once: the message counts as read at the very time it was written, and
    // this is set before the app hears of it.
    Object.assign(sent, { read: true, readAt: sent.createdAt });
    live.toOracle(me, { event: 'conversation_message', data: sent });
    // The answer must already be in the conversation here, because nextOracleLine counts the
    // answers to choose between a question and the verdict.
    const line = nextOracleLine(state, conversation, oracleLines[language]);
    takeTurn(call, addMessage(state, conversation, 'to_parent', line));
    return { data: { conversationMessage: sent } };
  },

  'POST users/me/oracle/conversation/events': (call) => {
    const { me, state, live, language, origin } = call;
    // The gate is checked before the stream opens, so a cooldown is still reported as an ordinary
    // error response.
    const conversation = openGate(call);
    return (response) => {
      // The stream has to be open before the turn starts, or its first event would miss this app.
      // A conversation that has begun gets no second opening line.
      live.oracleStreams.open(me, origin, response);
      if (conversation.messages.length > 0) return;
      const opening = { messageType: 'text' as const, data: null, body: oracleLines[language].opening };
      takeTurn(call, addMessage(state, conversation, 'to_parent', opening));
    };
  },
});

/**
 * Finds the person's conversation with the Oracle, or throws a 429 while the latest verdict is a
 * denial whose waiting time is still running. A passed verdict closes nothing.
 */
function openGate({ me, state }: Call): Conversation {
  const conversation = conversationWith(state, me, oracleOf(state).id);
  const verdict = latestVerdictOf(conversation.messages);
  if (verdict && isCoolingDown(verdict, state.now())) {
    throw new ServiceError(
      429,
      'oracle_cooldown_active',
      'The gate is closed for a moment. Please come back later.',
    );
  }
  return conversation;
}

/**
 * Lets the Oracle think before it speaks. What it will say is already part of the conversation: an app that opens a
 * new stream meanwhile would never hear it otherwise.
 */
function takeTurn({ me, state, live }: Call, message: ChatMessage): void {
  live.toOracle(me, { event: 'turn_started', data: {} });
  state.clock.after(TURN_MS, () => {
    live.toOracle(me, { event: 'conversation_message', data: message });
    live.toOracle(me, { event: 'done', data: {} });
  });
}
