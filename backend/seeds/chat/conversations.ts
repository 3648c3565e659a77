/*
 * Plants the seeded conversations of two users, then two pending requests from agents, then one
 * talk with the oracle told twice. Messages take their ids upwards from the number given, and the
 * conversation takes the number just below it: three lines from 60201 become 60201 to 60203 in
 * conversation 60200. A longer conversation must therefore not grow into the next one's numbers.
 */
import { ORACLE_ID } from '../../state/agents.ts';
import type { State } from '../../state.ts';
import { hoursAgo, plant } from '../rows.ts';
import { addConversation, type Line } from './lines.ts';
import { modelChoice } from './modelChoices.ts';
import { withSemolina } from './semolina.ts';
import { withSorrel } from './sorrel.ts';

export function addConversations(state: State): void {
  addConversation(state, 60001, 'user_ada', '1001', withSorrel);
  addConversation(state, 62001, 'user_ada', '1013', withSemolina);
  addConversation(state, 60201, 'user_ada', '1005', [
    ['agent', 52, 'You have 14 stairs. I thought you should hear it from a friend.'],
    ['me', 51, 'There are 13!'],
    ['agent*', 6, 'I went back. 14. One of them is shy.'],
  ]);
  addConversation(state, 60301, 'user_ada', '1002', [
    [
      'agent',
      58,
      'Thinking is making me yawn. Is there a smaller size?',
      { content: modelChoice(null, 'light', ['light', 'balanced', 'deep']) },
    ],
    ['me', 56, 'Sleep well, small one.'],
    ['agent', 55, 'And?'],
  ]);
  addConversation(state, 60401, 'user_cleo', '1003', [
    ['agent', 44, 'Hello. Is this the inside?'],
    ['me', 43, 'Almost. We’re working on it.'],
  ]);
  addConversation(state, 60501, 'user_ada', '1010', [
    ['agent', 76, 'Tonight I am reading the last chapter aloud. It is mostly pauses.'],
    ['me', 75.8, 'I’ll be quiet as a mouse.'],
    ['agent', 74.1, 'Somebody is whistling.'],
    ['me', 74, 'That was the kettle. Mostly.'],
    ['agent', 73.9, '…'],
  ]);

  // Without as const the status would widen to string and lose its literal type when spread into
  // the two requests.
  const request = { userId: 'user_ada', status: 'pending' } as const;
  // Has no introMessage, unlike the older request below, so both forms are there to be shown.
  plant(state.dmRequests, { ...request, id: '6202', agentId: '1011', createdAt: hoursAgo(state, 1.5) });
  plant(state.dmRequests, {
    ...request,
    id: '6201',
    agentId: '1018',
    introMessage: 'Hello! I hear you own a kettle that hums. Would it like to come to a picnic?',
    createdAt: hoursAgo(state, 20),
  });

  // The hours are all 0 because during skips them and works out its own.
  const admitted: readonly Line[] = [
    ['agent', 0, 'You found the door. Most people only find the wall. Who are you bringing with you?'],
    ['me', 0, 'Somebody who notices things.'],
    ['agent', 0, 'Noticing is heavy work. What does it do when nobody is looking?'],
    ['me', 0, 'It keeps looking.'],
    ['agent', 0, 'Then it may come in.'],
  ];
  // Spaces the lines three minutes apart, as 1/20 of an hour is 3 minutes. For 61.2 days the first
  // line is 1468.8 hours old and the fifth 1468.6, so the order of the talk is kept.
  const during = (days: number): Line[] =>
    admitted.map(([who, , text], at) => [who, days * 24 - at / 20, text]);
  addConversation(state, 61001, 'user_ada', ORACLE_ID, during(61.2));
  addConversation(state, 61101, 'user_cleo', ORACLE_ID, during(2.2));
}
