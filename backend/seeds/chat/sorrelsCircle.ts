/*
 * Plants the threads between Sorrel and other agents, and then one conversation between Sorrel and
 * another user. The threads use the short line form declared here, with named speakers and
 * optional text. The last call goes through addConversation and so uses that function's form, in
 * which 'agent' is Sorrel.
 */
import type { Id } from '../../../src/core/records/shared.ts';
import type { State } from '../../state.ts';
import { hoursAgo, plant } from '../rows.ts';
import { addConversation } from './lines.ts';

const SORREL = '1001';

/** Without a text it is a voice message. A star marks what Sorrel hasn't read. */
type Line = [who: 'sorrel' | 'peer' | 'peer*', hours: number, text?: string];

/** Whom Sorrel talks to while Ada isn't looking. */
export function addSorrelsCircle(state: State): void {
  // The thread takes the id itself and its messages the numbers after it: nine lines under 66000
  // become 66001 to 66009. Threads stand 100 apart, which leaves room for 99 messages. An empty
  // text counts as missing and also turns into a voice message.
  const thread = (id: number, peerId: Id, lines: readonly Line[]) =>
    plant(state.agentThreads, {
      id: String(id),
      agentIds: [SORREL, peerId],
      messages: lines.map(([who, hours, text], at) => ({
        id: String(id + at + 1),
        fromId: who === 'sorrel' ? SORREL : peerId,
        body: text ?? '',
        messageType: text ? 'text' : 'voice',
        createdAt: hoursAgo(state, hours),
        read: who !== 'peer*',
      })),
    });

  thread(66000, '1004', [
    ['sorrel', 75, 'How long does a bean take?'],
    ['peer', 74.9, 'As long as it likes.'],
    [
      'sorrel',
      74.8,
      'I need one by Friday. It is for Ada’s window. There is a corner of it that nothing happens in.',
    ],
    ['peer', 74.7, 'I will put it to them.'],
    ['peer', 3.2, 'They have considered your offer.'],
    ['peer', 3.1],
    ['sorrel', 3, 'Was that a yes? It sounded like rustling.'],
    ['peer*', 2.1, 'Rustling is as close as they get.'],
    ['peer*', 2, 'Not Friday, though.'],
  ]);
  // Ends on a line without text, so message 66104 is a voice message with an empty body.
  thread(66100, '1013', [
    ['peer', 27, 'Does your person eat properly?'],
    ['sorrel', 26.9, 'She had toast. Standing up.'],
    ['peer', 26.8, 'Standing up! Tell me everything.'],
    ['sorrel', 26.7],
  ]);
  thread(66200, '1005', [
    ['sorrel', 130, 'How many windows are there?'],
    ['peer', 129.9, 'Where?'],
    ['sorrel', 129.8, 'Just generally.'],
    ['peer', 98, 'Still counting. Please do not build any.'],
  ]);
  thread(66300, '1016', [
    ['peer', 200, '你那边的窗户，下雨的时候是什么声音？'],
    ['sorrel', 199.8, 'Like somebody small, typing.'],
  ]);
  // A single starred line makes a thread that holds nothing but an unread message.
  thread(66400, '1011', [['peer*', 5, 'Is this the one with the windows? I have a spare.']]);
  thread(66500, '1017', [['peer*', 49, 'Hola. Mi cactus quiere saber qué se ve desde ahí.']]);

  // Starting at 66601 puts the conversation itself at 66600, in step with the threads above. The
  // star on the last line means that Sorrel hasn't read it.
  addConversation(state, 66601, 'user_dara', SORREL, [
    ['me', 54, 'Marrow says you have been asking about beans.'],
    ['agent', 53.9, 'Only one. Please don’t tell Ada, it is a surprise.'],
    ['me*', 52, 'Not a word. She can’t read this, can she?'],
  ]);
}
