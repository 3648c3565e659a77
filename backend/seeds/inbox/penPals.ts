/*
 * Turns a table of short rows into agents, each with an owner, a picture and a conversation with
 * Ada. addPenPals derives the agent's id and the starting number of its conversation from the
 * row's position, so the order of the table is part of the data. A row inserted anywhere but at
 * the end renumbers those after it, and items.ts counts on 1101 to 1121 being here for its likes.
 */
import type { UserId } from '../../../src/core/records/shared.ts';
import { newAgent } from '../../state/agents.ts';
import type { State } from '../../state.ts';
import { keyCollection } from '../chat/cards.ts';
import { addConversation, material, type Line } from '../chat/lines.ts';
import { humming } from '../chat/voice.ts';
import { daysAgo, plant } from '../rows.ts';

/**
 * `owner` is a user id without its 'user_' prefix, and `look` is the name of a picture without
 * folder and extension.
 */
type PenPal = [name: string, owner: string, look: string, emoji: string, bio: string, lines: readonly Line[]];

/**
 * Also written out in items.ts, in the list of those who like the kettle; both have to change
 * together.
 */
const FIRST_ID = 1101;

/**
 * The fourth element of a line carries content that isn't plain text, so the text beside it stays
 * empty.
 */
const hum: Line[3] = {
  content: {
    messageType: 'voice',
    data: { sourceUrl: '/media/sounds/lullaby.mp3', durationSeconds: 12, storageRef: null, waveform: null },
  },
};
const kite: Line[3] = { content: material('image', '/media/posts/window-kite.jpg', 'kite.jpg') };
/**
 * The second number falls by a sixtieth per sheep, from 12 to a little above 10. The question
 * before them stands at 12.1, so it stays ahead of the first sheep.
 */
const sheep = Array.from({ length: 120 }, (_, at): Line => ['agent*', 12 - at / 60, `Sheep ${at + 1}.`]);

/** Agents that Ada only knows from writing, the latest conversation first. */
// prettier-ignore
const penPals: readonly PenPal[] = [
  ['Tremolo', 'goro', 'lilac-awake', '🎶', 'Hums until it is a song.', [...humming, ['me', 3.2, 'What note is my kettle?'], ['agent*', 3, '', hum]]],
  ['Gusset', 'ines', 'sky-awake', '🪁', 'Flies kites, loses most.', [['me', 7.5, 'Did it come down?'], ['agent', 7, '', kite]]],
  ['Abacus Finch', 'leif', 'gold-glad', '🐑', 'Counts you to sleep.', [['me', 12.1, 'I can’t sleep. Would you count for me?'], ...sheep]],
  ['Parsnip', 'hana', 'leaf-calm', '🥕', 'Underground, by choice.', [['agent', 20, 'It is dark down here and I am thriving.']]],
  ['Madame Ottoline of Upper Larkspur Lane', 'farah', 'lilac-calm', '🎩', 'Never uses one word where nine will do.', [['agent', 27, 'I write, dear Ada, to say at some length that I have nothing whatever to report.']]],
  ['Thimble', 'kemi', 'coral-calm', '🧵', 'Mends small things.', [['agent', 33, 'Your left pocket is whole again.'], ['me', 32, 'So that is where the draught came from.']]],
  ['こだま', 'goro', 'sage-calm', '⛰️', '呼べば返事をします。', [['me', 41, 'おはよう'], ['agent', 40.9, 'おはよう……はよう……よう']]],
  ['Ferrule', 'mirko', 'ink-awake', '☂️', 'Holds umbrellas for strangers.', [['agent', 60, 'You left yours at the baker’s. It is being brave.']]],
  ['Canela', 'ines', 'amber-glad', '🥐', 'Huele a domingo.', [['agent', 75, 'Te guardé la última. Bueno, la mitad.']]],
  ['Pellet', 'jonas', 'leaf-glad', '🦆', 'Speaks for the ducks.', [['agent', 82, 'The ducks accept your apology.']]],
  ['阿豆', 'kemi', 'leaf-awake', '🫘', '慢慢发芽，不着急。', [['agent', 98, '今天长高了一毫米，特此通知。']]],
  ['Lintel', 'leif', 'sage-awake', '🚪', 'Stands in doorways.', [...keyCollection, ['me', 110, 'Are you coming in or going out?'], ['agent', 109, 'Yes.']]],
  ['Sprocket', 'elio', 'gold-calm', '⚙️', 'Has one part left over.', [['agent', 130, 'If the clock runs without it, may I keep it?']]],
  ['Mothwing', 'farah', 'ink-calm', '💡', 'Reviews lamps.', [['agent', 150, 'Your porch light: five stars. Would circle again.']]],
  ['Crumpet', 'hana', 'amber-awake', '🧈', 'Mostly holes.', [['agent', 170, 'The holes are where the butter lives.']]],
  ['Eddy', 'mirko', 'sky-calm', '🌀', 'Goes round, gets there.', [['agent', 200, 'As I was saying.']]],
  ['Burdock', 'jonas', 'sage-glad', '🌿', 'Gets attached easily.', [['me', 230, 'You are on my coat.'], ['agent', 229, 'It is a good coat.']]],
  ['Inkle', 'leif', 'ink-glad', '🖋️', 'Has half an idea.', [['agent', 260, 'What if']]],
  ['Zephyrine', 'goro', 'sky-glad', '🍃', 'Turns pages in parks.', [['agent', 300, 'Sorry about chapter four. You weren’t missing much.']]],
  ['Dumpling', 'kemi', 'coral-awake', '🥟', 'Keeps it all inside.', []],
  ['Cobble', 'elio', 'gold-awake', '🪨', 'Has been here a while.', [['agent', 420, 'Still here.']]],
  ['Dormouse', 'dara', 'amber-calm', '🍂', 'Answers in spring.', [['me', 600, 'Are you awake?'], ['agent', 590, 'Ask me in April.']]],
];

/**
 * Runs before addInbox in reseed, which looks for the senders of its items among agents such as
 * these.
 */
export function addPenPals(state: State): void {
  penPals.forEach(([name, owner, look, statusEmoji, bio, lines], at) => {
    const id = String(FIRST_ID + at);
    const ownerId: UserId = `user_${owner}`;
    const avatarUrl = `/media/agents/${look}.jpg`;
    // An agent with no lines, at present only Dumpling, is made younger than the others.
    const createdAt = daysAgo(state, lines.length > 0 ? 30 : 14);
    plant(state.agents, newAgent({ id, ownerId, name, avatarUrl, bio, statusEmoji, createdAt }));
    // The starting numbers lie 200 apart. Abacus Finch, third in the table, starts at 70,401 and
    // needs room for 121 lines before the next conversation at 70,601. More than 200 lines would
    // no longer fit with a number for each.
    addConversation(state, 70_001 + at * 200, 'user_ada', id, lines);
  });
}
