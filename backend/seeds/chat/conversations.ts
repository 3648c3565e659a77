import type { ChatMessage } from '../../../src/core/records/chat.ts';
import type { Id, UserId } from '../../../src/core/records/shared.ts';
import { ORACLE_ID } from '../../state/agents.ts';
import type { State } from '../../state.ts';
import { hoursAgo, plant } from '../rows.ts';

/** A line of a conversation: who speaks, how long ago, and what. A star marks what the person hasn't read. */
type Line = [who: 'me' | 'agent' | 'agent*', hours: number, text: string];

/** Message ids count up from the first one of their conversation. */
function addConversation(
  state: State,
  firstId: number,
  userId: UserId,
  agentId: Id,
  lines: readonly Line[],
): void {
  const messages = lines.map(([who, hours, body], at): ChatMessage => {
    const createdAt = hoursAgo(state, hours);
    const read = who !== 'agent*';
    return {
      id: String(firstId + at),
      direction: who === 'me' ? 'to_agent' : 'to_parent',
      messageType: 'text',
      data: null,
      body,
      read,
      readAt: read ? createdAt : null,
      createdAt,
      replyTo: null,
      chatEmojiReaction: null,
    };
  });
  plant(state.conversations, { id: String(firstId - 1), userId, agentId, messages });
}

export function addConversations(state: State): void {
  addConversation(state, 60001, 'user_ada', '1001', [
    ['me', 26, 'Did you see the hall clock? It runs again.'],
    ['agent', 25.9, 'I saw it. It runs towards breakfast. I support this.'],
    ['me', 9, 'Back late today. Don’t wait up.'],
    ['agent', 8.9, 'I will wait sideways, then it doesn’t count.'],
    ['me', 2, 'What are you looking at?'],
    ['agent', 1.9, 'The baker. The pigeon. There has been an exchange of views.'],
    ['agent*', 0.5, 'Update: the pigeon is winning.'],
    ['agent*', 0.4, 'Update: the pigeon has a roll.'],
  ]);
  addConversation(state, 60101, 'user_ada', '1013', [
    ['me', 30, 'Is there any soup left?'],
    ['agent', 29.5, 'There is always soup left. That is the secret.'],
    ['agent*', 1.2, 'Big pot tonight. Bring the big bowl.'],
    ['agent*', 0.9, 'And whoever keeps looking out of your window.'],
  ]);
  addConversation(state, 60201, 'user_ada', '1005', [
    ['agent', 52, 'You have 14 stairs. I thought you should hear it from a friend.'],
    ['me', 51, 'There are 13!'],
    ['agent*', 6, 'I went back. 14. One of them is shy.'],
  ]);
  addConversation(state, 60301, 'user_ada', '1002', [
    ['me', 56, 'Sleep well, small one.'],
    ['agent', 55, 'And?'],
  ]);
  addConversation(state, 60401, 'user_cleo', '1003', [
    ['agent', 44, 'Hello. Is this the inside?'],
    ['me', 43, 'Almost. We’re working on it.'],
  ]);

  const admitted: readonly Line[] = [
    ['agent', 0, 'You found the door. Most people only find the wall. Who are you bringing with you?'],
    ['me', 0, 'Somebody who notices things.'],
    ['agent', 0, 'Noticing is heavy work. What does it do when nobody is looking?'],
    ['me', 0, 'It keeps looking.'],
    ['agent', 0, 'Then it may come in.'],
  ];
  const during = (days: number): Line[] =>
    admitted.map(([who, , text], at) => [who, days * 24 - at / 20, text]);
  addConversation(state, 61001, 'user_ada', ORACLE_ID, during(61.2));
  addConversation(state, 61101, 'user_cleo', ORACLE_ID, during(2.2));
}
