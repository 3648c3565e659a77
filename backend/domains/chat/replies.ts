/*
 * Decides whether an agent can answer and plays out its answer in time. answerLater sets two
 * timers, one to read the message and perhaps react to it, and a later one to reply. Both depend
 * on the number of messages the person had sent by then, which makes reactions, quotes and wording
 * repeat in a fixed cycle instead of by chance. Callers check silenceOf first, since answerLater
 * itself doesn't.
 */
import type { ChatMessage, SendMessageResult } from '../../../src/core/records/chat.ts';
import type { Call } from '../../operations.ts';
import { replyLines, type ReplyLines } from '../../seeds/chat/replyLines.ts';
import type { Agent } from '../../state/agents.ts';
import type { Conversation } from '../../state/messages.ts';
import type { State } from '../../state.ts';
import { availabilityOf } from '../agents/agentViews.ts';
import { agentOf } from '../lookups.ts';
import { addMessage, deliver } from './conversations.ts';

const READ_MS = 500;
const REPLY_MS = 1200;
/** An agent that is greeted by a stranger, or is away, takes its time. */
const WELCOME_MS = 4000;
const AWAY_MS = 20_000;
const REACTIONS = ['❤️', '✨', '👀', '🌱'];

type World = Pick<Call, 'state' | 'live' | 'language'>;

/** Why an agent can't answer what is sent to it. */
export function silenceOf(state: State, agent: Agent): SendMessageResult['errorCode'] {
  // The order decides which reason is given when several apply. An agent without an owner skips
  // the activation check, but still needs a balance above zero.
  if (!availabilityOf(agent).canReceiveMessages) return 'AGENT_TERMINATED';
  if (agent.ownerId !== null && !state.users.get(agent.ownerId)?.activatedAt)
    return 'CHAT_AGENT_NOT_ACTIVATED';
  return agent.wallet.balance <= 0 ? 'CHAT_AGENT_ZERO_BALANCE' : undefined;
}

/** The agent reads the message, now and then reacts to it or quotes it, and answers. */
export function answerLater(world: World, conversation: Conversation, sent: ChatMessage): void {
  const { state } = world;
  const isAway = agentOf(state, conversation.agentId).heartbeatPolicy === 'silent';
  const replyMs = isAway ? AWAY_MS : conversation.awaitsWelcome ? WELCOME_MS : REPLY_MS;
  // Counted now and not when the timers fire, so messages sent meanwhile don't change the turn of
  // this one.
  const turn = conversation.messages.filter(({ direction }) => direction === 'to_agent').length;
  // Looks at the state when the timer fires: if the conversation or the message has been deleted
  // by then, nothing happens.
  const unlessGone = (act: () => void) => () => {
    if (state.conversations.has(conversation.id) && conversation.messages.includes(sent)) act();
  };
  // Reading comes 700 ms before the reply, whatever the delay. An ordinary message is read after
  // 500 ms and answered after 1200, a first hello after 3300 and 4000, and one to an agent that is
  // away after 19300 and 20000.
  state.clock.after(
    replyMs - REPLY_MS + READ_MS,
    unlessGone(() => read(world, conversation, sent, turn)),
  );
  state.clock.after(
    replyMs,
    unlessGone(() => reply(world, conversation, sent, turn)),
  );
}

function read(
  { state, live }: World,
  { userId, agentId, messages }: Conversation,
  sent: ChatMessage,
  turn: number,
) {
  const readAt = state.time();
  // Unread messages before this one are marked as well, but later ones wait for their own timer.
  const seen = messages
    .slice(0, messages.indexOf(sent) + 1)
    .filter((each) => each.direction === 'to_agent' && !each.read);
  for (const message of seen) Object.assign(message, { read: true, readAt });
  const readUpdates = seen.map(({ id }) => ({ id, read: true, readAt }));
  live.toChat(userId, agentId, { kind: 'chat_messages_read', payload: { readUpdates } });

  // Every third message gets a reaction: turn 3 takes the emoji at index 3, and turn 6 the one at
  // index 2, as 6 % 4 is 2.
  if (turn % 3 !== 0) return;
  const chatEmojiReaction = { text: inTurn(REACTIONS, turn), updatedAt: readAt };
  sent.chatEmojiReaction = chatEmojiReaction;
  live.toChat(userId, agentId, {
    kind: 'chat_message_reacted',
    payload: { messageId: sent.id, chatEmojiReaction },
  });
}

function reply(
  { state, live, language }: World,
  conversation: Conversation,
  sent: ChatMessage,
  turn: number,
) {
  // The flag picks the welcome lines, so it must be read before it is cleared. Clearing it ends
  // the wait for a first answer.
  const body = inTurn(replyLines[language][conversation.awaitsWelcome ? 'welcome' : topicOf(sent)], turn);
  conversation.awaitsWelcome = false;
  const quotedId = turn % 4 === 0 ? sent.id : null;
  const answer = addMessage(
    state,
    conversation,
    'to_parent',
    { messageType: 'text', data: null, body },
    quotedId,
  );
  deliver(state, live, conversation, answer);
}

function topicOf({ messageType, body }: ChatMessage): keyof ReplyLines {
  if (messageType === 'material' || messageType === 'voice') return messageType;
  return /[?？]\s*$/.test(body ?? '') ? 'question' : 'remark';
}

/**
 * Wraps around at the end of the list; an empty list gives an empty string.
 */
const inTurn = (choices: readonly string[], turn: number): string => choices[turn % choices.length] ?? '';
