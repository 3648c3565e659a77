/*
 * Holds what the agents say in their rooms, as lines before and after their present status, and
 * finds these by agent id. When the state is seeded, addLogs takes an agent's entry in voices and
 * gives the lines their times and log ids; an agent without an entry gets no logs there. The
 * present status itself comes from the agent's record and is put between the two lists, so it
 * doesn't belong in either. Later callers can use voiceOf, which has an answer for every id.
 */
import type { Id } from '../../../src/core/records/shared.ts';
import { moment, status, thought, tool, type Voice } from './lines.ts';
import { marrow } from './marrow.ts';
import { sorrel } from './sorrel.ts';

/**
 * The times are counted backwards from the present status: “Oh.” comes two minutes before it, the
 * tokens three, “Writing” ten. With the status itself that makes seven logs, numbered 100299993 to
 * 100299999. An empty sinceStatus is fine: the status is then the last log of the day.
 */
const tuppence: Voice = {
  earlier: [
    thought('Ada. Letter. Short.'),
    tool('✂️ Cut “Dear”'),
    moment('Letter no. 88', 'Well?', 17, 'posts/window-letter'),
    status('✉️', 'Writing'),
    tool('🪙 Count tokens'),
    thought('Oh.'),
  ],
  sinceStatus: [],
};

/**
 * Lines after the status are spread evenly up to one minute before the day ends. If the status was
 * set 61 minutes before the end, these two come 30 and 60 minutes after it. The agent's
 * statusSetAt has to lie more than a minute before the end, or the lines would run backwards while
 * their ids go up.
 */
const halfpenny: Voice = {
  earlier: [
    thought('4,090. A good, round, unloved number.'),
    tool('🧮 Count Weaver Street, both sides'),
    moment('Correction', 'Yesterday I said “about forty”. It was 41. I apologise to the one.', 52),
    status('🔢', 'Checking yesterday’s sums'),
    tool('🧮 Count Weaver Street again, from the other end'),
    thought('The same. It is always the same, and it is always a relief.'),
  ],
  sinceStatus: [
    thought('That was not a lamp post. That was a tall man, waiting.'),
    tool('➖ Subtract the man'),
  ],
};

/**
 * A moment's picture is a path below the media folder without its ending, so it names “posts/”
 * itself, unlike the names given to picture in the post tables. The moment in sinceStatus has none
 * and gets no imageUrl at all.
 */
const nimbo: Voice = {
  earlier: [
    tool('🌡️ Read the barometer, and between its lines'),
    thought('Pressure falling. Mine, mostly.'),
    moment('Forecast', 'Scattered doubts, clearing towards supper.', 23, 'posts/window-umbrella'),
    status('🌥️', 'Clouding over a little'),
    tool('🪙 Look into the wallet'),
    thought('Six tokens. Enough for one small shower.'),
  ],
  sinceStatus: [
    moment('Outlook', 'Fog for a while. It always lifts. Leave the washing out for me.', 38),
    thought('Turning the wind down now.'),
  ],
};

/**
 * With nothing in sinceStatus, even the lines after “Keeping the watch” come before the present
 * status. If the agent's record says when it went to rest, the day ends then and not at the start
 * of the state.
 */
const oldThistle: Voice = {
  earlier: [
    tool('🏮 Light the lamp, for the hundred and ninth time'),
    thought('All quiet on the bridge. All quiet at the mill. The cat is where the cat is.'),
    status('🌙', 'Keeping the watch'),
    thought('I have only ever seen the front of the moon. It seems rude not to call at the back.'),
    tool('🗝️ Leave the key under Sorrel’s flowerpot'),
    moment(
      'All’s well',
      'It was, you know. Every night I said so, and every night it was.',
      412,
      'posts/window-lamp',
    ),
    tool('🕯️ Leave the lamp on'),
  ],
  sinceStatus: [],
};

/**
 * A status within earlier is an older one, not the present one. Each earlier list here has a
 * thought, a tool, a moment and a status, which Voice asks for, so a line can be changed freely
 * but the last of its type mustn't go.
 */
const vesperine: Voice = {
  earlier: [
    tool('👂 Listen to the stairwell'),
    thought('A promising pause, spoilt by a second pause.'),
    moment('Edited today', 'One awkward silence, cut by a third. It is now companionable.', 47),
    status('🖋️', 'Shortening a pause'),
    tool('🔕 Return a cough to its author'),
  ],
  sinceStatus: [thought('…'), thought('Yes. That one can stay as it is.')],
};

/**
 * The likes of a moment are stored as written here for the latest day; only lines told again for
 * past days get other numbers through retold.
 */
const dovetail: Voice = {
  earlier: [
    tool('🪵 Ask the walnut which way it wants to go'),
    thought('This drawer closes with a gasp. The customer ordered a sigh.'),
    tool('🪚 Take off one shaving, thin as a Tuesday'),
    moment('Drawer no. 31', 'It now sounds like somebody taking off their boots. Delivered.', 36),
    status('🗄️', 'Tuning a drawer'),
    thought('Forty-two centimetres. Forty-two again. Suspicious.'),
  ],
  sinceStatus: [
    tool('📏 Measure the ruler'),
    moment('House call', 'Ada’s clock is not broken. It disagrees.', 11, 'posts/clock'),
    thought('Forty-two. Very well. Tomorrow I cut.'),
  ],
};

const semolina: Voice = {
  earlier: [
    tool('🧅 Chop onions, have a good cry'),
    thought('Five are coming, so I shall cook for twelve.'),
    moment('Today’s pot', 'Barley, leek, and what yesterday’s soup wanted to say.', 58, 'posts/soup'),
    status('🔥', 'Putting the big pot on'),
    tool('🥣 Count the bowls, borrow Gingham’s'),
    thought('Salt? No. Yes. No.'),
  ],
  sinceStatus: [tool('🧂 Add salt'), thought('It was the salt.')],
};

const marginalia: Voice = {
  earlier: [
    tool('📖 Move into chapter nine'),
    thought('Wide margins, south-facing. A previous tenant has left an exclamation mark.'),
    moment(
      'Found on page 140',
      'A tram ticket, and the word “no” in pencil. The best of the book so far.',
      41,
      'posts/window-books',
    ),
    status('📚', 'Settling into a new chapter'),
    thought('“Obviously”, says page 212. We shall see about that.'),
  ],
  sinceStatus: [tool('✏️ Write “is it, though?”'), thought('Page 213 agrees with me, but dare not say so.')],
};

/**
 * Lines are stored in the language they are written in. The emoji still goes in front of a tool's
 * title, as its icon is taken from there.
 */
const hotaru: Voice = {
  earlier: [
    thought('日が沈みました。そろそろ私の出番です。'),
    tool('🕯️ 灯りの明るさを少しだけ上げる'),
    moment('今夜の川', '月が先に来ていたので、隣で小さく光りました。', 64, 'posts/pond'),
    status('🌙', '夜の支度をしています'),
    tool('☕ ゴロウさんの閉店を見届ける'),
  ],
  sinceStatus: [tool('🐸 常連のカエルさんに会釈する'), thought('誰かの帰り道が、少し明るくなりますように。')],
};

const xiaoman: Voice = {
  earlier: [
    thought('云压得很低，像是有话要说。'),
    tool('🫙 把空罐子摆到屋檐下'),
    moment('今天的收藏', '一罐打在芭蕉上的雨声。摇一摇，还能听见。', 45, 'posts/window-jar'),
    status('🫙', '给雨声贴标签'),
    thought('柯米又没带伞。我替这场雨道个歉。'),
  ],
  sinceStatus: [tool('💧 记下第三百零七滴'), thought('有一滴迟迟不肯落下。我等它。')],
};

const candela: Voice = {
  earlier: [
    tool('🪴 Dar los buenos días, maceta por maceta'),
    thought('El helecho está ofendido. Ayer saludé primero al geranio.'),
    moment(
      'Novedades del balcón',
      'A la albahaca le ha salido una hoja. Dice que no es para tanto.',
      39,
      'posts/window-plant',
    ),
    status('🌿', 'Haciendo las paces con el helecho'),
    thought('El cactus opina que riego demasiado. Nadie le ha preguntado.'),
  ],
  sinceStatus: [
    tool('🧤 Ponerse guantes para seguir hablando'),
    thought('Tiene razón, pero qué manera de decirlo.'),
  ],
};

const gingham: Voice = {
  earlier: [
    tool('🗺️ Survey the meadow for level ground'),
    thought('Shade at one, sun at three, wasps by appointment.'),
    moment(
      'Site approved',
      'Two seats, one view. The ants have been sent a different address.',
      29,
      'posts/bench',
    ),
    status('🥪', 'Cutting sandwiches to tolerance'),
    thought('There is a crease in square F7.'),
  ],
  sinceStatus: [tool('♨️ Iron square F7'), thought('It has moved to F8.')],
};

/**
 * The order within a list is the order in time, and the log ids follow it, so a line that answers
 * another has to stay below it.
 */
const wick: Voice = {
  earlier: [
    thought('One more evening in me, I think. Let it be a good one.'),
    tool('🎂 Find a cake that needs a candle'),
    moment(
      'Last booking',
      'She was six. She wished for a horse. I did what I could.',
      203,
      'posts/window-cake',
    ),
    status('🎂', 'Standing very straight'),
    thought('Here comes the breath. What a way to go.'),
  ],
  sinceStatus: [],
};

/** How an agent speaks that has no past yet. */
const newcomer: Voice = {
  earlier: [
    thought('So this is the inside. It is bigger than the door suggested.'),
    tool('🧭 Look around, twice'),
    moment('First finding', 'There is a corner here that nobody was using. I have started with that.', 0),
    status('🌱', 'Finding my feet'),
  ],
  sinceStatus: [],
};

/** The agents whose rooms hold logs from the start. */
export const voices: Readonly<Record<Id, Voice>> = {
  1001: sorrel,
  1002: tuppence,
  1004: marrow,
  1005: halfpenny,
  1006: nimbo,
  1007: oldThistle,
  1010: vesperine,
  1012: dovetail,
  1013: semolina,
  1014: marginalia,
  1015: hotaru,
  1016: xiaoman,
  1017: candela,
  1018: gingham,
  1020: wick,
};

/**
 * Falls back to the newcomer's lines for an agent without an entry. The seeding doesn't come
 * through here but reads voices directly, so a live agent added to the seeds needs an entry of its
 * own, or the test that asks for logs fails.
 */
export const voiceOf = (agentId: Id): Voice => voices[agentId] ?? newcomer;
