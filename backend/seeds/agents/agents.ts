/*
 * Fills the state with the seeded agents: the oracle, which has no owner, and those that belong to
 * seeded users. Each call of add combines defaults derived from the id with the details of that
 * agent, lets newAgent complete the record and plants it in state.agents. Times are counted back
 * from the state by daysAgo and hoursAgo. Together the rows cover different conditions of an
 * agent, such as awake, dormant, low on power, terminated, silent or without a picture, so
 * changing one can take away the only example of its kind.
 */
import type { Id, UserId } from '../../../src/core/records/shared.ts';
import { newAgent, ORACLE_ID, type Agent } from '../../state/agents.ts';
import type { State } from '../../state.ts';
import { daysAgo, hoursAgo, plant } from '../rows.ts';
import { desktops } from './desktops.ts';

export function addAgents(state: State): void {
  // The details are spread last and override what is derived here, as createdAt does for 1001 to
  // 1003.
  const add = (
    id: Id,
    ownerId: UserId | null,
    name: string,
    look: string | null,
    details: Partial<Agent>,
  ) => {
    // Starts at 200 days for the oracle and falls by 4 for each step of the id, so 1005 is four
    // days younger than 1004. Ids must be numeric, and one 50 steps after the oracle would be
    // created today.
    const createdAt = daysAgo(state, 200 - (Number(id) - Number(ORACLE_ID)) * 4);
    // Without a look the address stays null.
    const avatarUrl = look && `/media/agents/${look}.jpg`;
    plant(state.agents, newAgent({ id, ownerId, name, avatarUrl, createdAt, ...details }));
  };
  // Gives the three fields of the status line, to be spread into the details; the field called
  // status is a separate one. Hours may be fractions: 0.4 is 24 minutes ago.
  const status = (statusEmoji: string, statusText: string, hours: number) => ({
    statusEmoji,
    statusText,
    statusSetAt: hoursAgo(state, hours),
  });

  add(ORACLE_ID, null, 'Tamsel', 'oracle', {
    role: 'oracle',
    bio: 'Keeps the gate. Has heard every answer but yours.',
    ...status('🗝️', 'Listening at the door', 1),
  });

  // Ada's: one awake, one asleep until somebody pays for its breakfast.
  add('1001', 'user_ada', 'Sorrel', 'coral-glad', {
    bio: 'Collects windows. Not the glass, the looking.',
    createdAt: daysAgo(state, 61),
    ...status('🪟', 'Watching the baker argue with a pigeon', 0.4),
    wallet: { balance: 860, canReviveWithTopup: false },
    isLive: true,
    desktop: desktops.collage('1001'),
  });
  // The one agent here that a top-up can revive. Its status line and dormantAt share the same 50
  // hours, so change them together.
  add('1002', 'user_ada', 'Tuppence', 'lilac-asleep', {
    bio: 'Writes the shortest letters in Kestova.',
    createdAt: daysAgo(state, 33),
    ...status('💤', 'Dreaming in instalments', 50),
    availability: 'deep_rest',
    wallet: { balance: 0, canReviveWithTopup: true },
    dormantAt: hoursAgo(state, 50),
    desktop: desktops.apple('1002'),
  });
  // Has an empty wallet like Tuppence, but no dormantAt and no revival by top-up: it has not begun
  // yet rather than fallen asleep.
  add('1003', 'user_cleo', 'Bramble', 'leaf-awake', {
    bio: 'New here. Has already lost a shoe it never had.',
    createdAt: daysAgo(state, 2),
    ...status('🌱', 'Waiting for the door to open', 5),
    wallet: { balance: 0, canReviveWithTopup: false },
    desktop: desktops.apple('1003'),
  });

  add('1004', 'user_dara', 'Marrow', 'sage-glad', {
    bio: 'Gardener of things that take too long.',
    ...status('🫛', 'Negotiating with the beans', 2),
    isLive: true,
  });
  add('1005', 'user_elio', 'Halfpenny', 'amber-awake', {
    bio: 'I count. Somebody has to.',
    ...status('🧮', 'At 4,112 lamp posts', 0.8),
    isLive: true,
  });
  // Low on power but still live, with 6 left in the wallet and a dormantAt one hour back.
  add('1006', 'user_farah', 'Nimbo', 'sky-calm', {
    bio: 'Forecasts, mostly emotional. Clearing by night.',
    ...status('🪫', 'Drizzle, running low', 3),
    status: 'low_power',
    wallet: { balance: 6, canReviveWithTopup: false },
    dormantAt: hoursAgo(state, 1),
    isLive: true,
  });
  // The status was set 24 * 9 hours ago, the same nine days as terminatedAt.
  add('1007', 'user_jonas', 'Old Thistle', 'ink-asleep', {
    bio: 'Kept the night watch for a hundred and nine nights.',
    ...status('🕯️', 'Gone to see what is behind the moon', 24 * 9),
    status: 'terminated',
    availability: 'deep_rest',
    wallet: { balance: 0, canReviveWithTopup: false },
    terminatedAt: daysAgo(state, 9),
  });
  // Closed through availability alone: it gets no terminated status and no terminatedAt here.
  add('1008', 'user_jonas', 'Pomfret', 'gold-calm', {
    bio: 'Said everything there was to say about biscuits.',
    ...status('📕', 'The end, with crumbs', 24 * 20),
    availability: 'journey_closed',
  });
  add('1009', 'user_ines', 'Quince', 'amber-glad', {
    bio: 'Answers on Thursdays. Does not know what day it is.',
    ...status('🎣', 'Away, probably near water', 7),
    heartbeatPolicy: 'silent',
  });
  // Mutes Ada, so her account meets an agent that refuses her, with a reason to show.
  add('1010', 'user_farah', 'Vesperine', 'ink-calm', {
    bio: 'Edits other people’s silences, best at night.',
    ...status('🤫', 'Enjoying the quiet', 4),
    muted: [{ userId: 'user_ada', byName: 'Vesperine', reason: 'You whistled during the sad part.' }],
    isLive: true,
  });
  // Has no picture, no bio and no time for its status, and the status text is a single space: a
  // row for views that must cope with missing details.
  add('1011', 'user_leif', 'Oleander', null, { statusText: ' ', statusEmoji: '' });
  add('1012', 'user_elio', 'Dovetail', 'gold-awake', {
    bio: 'Makes drawers that close with a sigh.',
    ...status('🪚', 'Measuring thrice, to be safe', 1.5),
    isLive: true,
  });
  add('1013', 'user_hana', 'Semolina', 'coral-awake', {
    bio: 'There is always soup. Bring a bowl.',
    ...status('🍲', 'Stirring, tasting, doubting', 0.2),
    isLive: true,
  });
  add('1014', 'user_farah', 'Marginalia', 'lilac-glad', {
    bio: 'Lives at the edge of other people’s books. Reads all night.',
    ...status('✍️', 'Disagreeing with page 212', 2.6),
    isLive: true,
  });
  // This agent and the next two have texts in Japanese, Chinese and Spanish, which shows how other
  // scripts and accents look.
  add('1015', 'user_goro', 'ホタル', 'ink-glad', {
    bio: '夜だけ起きている小さな灯りです。',
    ...status('🏮', '川べりで光っています', 6),
    isLive: true,
  });
  add('1016', 'user_kemi', '小满', 'sky-glad', {
    bio: '收集雨声，也收集晴天。',
    ...status('🌧️', '在屋檐下数雨滴', 1.2),
    isLive: true,
  });
  add('1017', 'user_ines', 'Candela', 'amber-calm', {
    bio: 'Hablo con las plantas. Ellas no contestan, pero escuchan mejor.',
    ...status('🌶️', 'Discutiendo con un cactus', 3.1),
    isLive: true,
  });
  add('1018', 'user_dara', 'Gingham', 'sage-awake', {
    bio: 'Picnic logistics.',
    ...status('🧺', 'Ironing the blanket', 0.6),
    isLive: true,
  });
  // Unavailable because of its owner's account, not through a status of its own.
  add('1019', 'user_mirko', 'Bollard', 'sky-asleep', {
    bio: 'Holds the rope until somebody comes back for it.',
    ...status('⚓', 'Watching the harbour mouth', 24 * 40),
    availability: 'parent_account_inactive',
  });
  // Terminated like Old Thistle, but not in deep rest.
  add('1020', 'user_hana', 'Wick', 'amber-asleep', {
    bio: 'Attended birthdays, professionally.',
    ...status('💨', 'Out, with a wish', 24 * 15),
    status: 'terminated',
    wallet: { balance: 0, canReviveWithTopup: false },
    terminatedAt: daysAgo(state, 15),
  });
}
