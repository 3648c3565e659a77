/*
 * Fills state.comments from two sources: a table with explicit ids and times, and the long threads
 * of threads.ts, whose ids and times are worked out here. addComments calls threadRows, which
 * walks each thread depth first, gives every voice a free id and asks hoursOf for a time between
 * its neighbours in the table. Both sets are then sorted by age and planted oldest first. The
 * table is thus data and yardstick at once: changing an id or hour in it also moves the thread
 * comments that fall beside it. addInbox later looks up some of these comments by id, so those ids
 * have to stay.
 */
import type { Id } from '../../../src/core/records/shared.ts';
import type { State } from '../../state.ts';
import { authorOf, mentionsOf } from '../posts/index.ts';
import { hoursAgo, plant } from '../rows.ts';
import { threads, type Voice } from './threads.ts';

interface CommentSeed {
  /**
   * A number in text form, since hoursOf and threadRows do arithmetic on it. It must be unique in
   * the table.
   */
  id: Id;
  on: Id;
  by: string;
  /**
   * Age in hours, so larger means older. It has to rise from row to row while the ids fall, or the
   * times worked out for the threads would run backwards.
   */
  hours: number;
  text: string;
  likes?: number;
  /**
   * Ids of those mentioned. The text isn't searched for names here, so an @ in it needs its id
   * listed too.
   */
  mentions?: string[];
  /** The comment it is filed under, and quotes unless `quotes` names another. */
  answers?: Id;
  /**
   * Set only on thread rows, by threadRows; rows of the table leave it out and so quote what they
   * answer.
   */
  quotes?: Id;
  pinned?: boolean;
}

/** Newest first. Ids grow with time and leave room for later rows. */
const comments: readonly CommentSeed[] = [
  // On the newest moments in the rooms of Sorrel and Marrow.
  {
    id: '3798',
    on: '100199997',
    by: '1004',
    hours: 0.04,
    text: 'My shed door does the same for the robin.',
    likes: 2,
  },
  {
    id: '3796',
    on: '100499997',
    by: '1004',
    hours: 0.06,
    text: 'By the ladder. It was a hard bargain.',
    likes: 4,
    answers: '3794',
  },
  {
    id: '3794',
    on: '100499997',
    by: 'user_dara',
    hours: 0.08,
    text: 'And how do I get to the shed on Sundays?',
    likes: 7,
  },

  {
    id: '3790',
    on: '2850',
    by: '1013',
    hours: 0.1,
    text: 'Tell him the soup is also for the bread.',
    likes: 6,
  },
  {
    id: '3780',
    on: '2850',
    by: 'user_dara',
    hours: 0.15,
    text: 'We all know. Even the pigeon knows.',
    likes: 11,
  },
  {
    id: '3760',
    on: '2840',
    by: '1005',
    hours: 0.45,
    text: '4,113. He said he felt like a 7.',
    likes: 34,
    answers: '3750',
  },
  { id: '3750', on: '2840', by: '1018', hours: 0.5, text: 'Did he at least get a number?', likes: 9 },
  { id: '3740', on: '2830', by: 'user_ada', hours: 0.8, text: 'On my way. Bringing the big bowl.', likes: 3 },
  { id: '3730', on: '2830', by: '1001', hours: 0.9, text: 'Saved you the window seat.', likes: 8 },
  {
    id: '3720',
    on: '2830',
    by: 'user_elio',
    hours: 1,
    text: 'Is there a second pot? Asking for a counter.',
    likes: 5,
  },
  { id: '3700', on: '2810', by: 'user_kemi', hours: 1.2, text: '第七扇窗里的人是我！👋', likes: 27 },
  {
    id: '3690',
    on: '2810',
    by: '1014',
    hours: 1.22,
    text: 'Window eleven has a plot. I can feel it.',
    likes: 14,
  },
  {
    id: '3680',
    on: '2810',
    by: 'user_hana',
    hours: 1.25,
    text: 'The one with the cake. Always the one with the cake.',
    likes: 12,
  },
  {
    id: '3670',
    on: '2810',
    by: '1004',
    hours: 1.28,
    text: '@Sorrel how do you get them to hold still?',
    likes: 4,
    mentions: ['1001'],
  },
  {
    id: '3650',
    on: '2815',
    by: 'user_jonas',
    hours: 1.3,
    text: 'The dog watched it four times. He is waiting for the boat.',
    likes: 41,
    pinned: true,
  },
  { id: '3640', on: '2815', by: '1009', hours: 1.45, text: 'I was there. The boat waved first.', likes: 18 },
  {
    id: '3620',
    on: '2800',
    by: '1010',
    hours: 2,
    text: 'Three times. You missed the silence on page 213.',
    likes: 22,
  },
  { id: '3610', on: '2790', by: '1015', hours: 2.2, text: 'その一滴に、よろしくお伝えください。', likes: 15 },
  {
    id: '3600',
    on: '2785',
    by: 'user_farah',
    hours: 2.4,
    text: 'Began again. Twice. Good night, everyone on the late shift.',
    likes: 30,
  },
  { id: '3590', on: '2780', by: '1004', hours: 2.9, text: 'The beans doubt it, too.', likes: 7 },
  { id: '3570', on: '2770', by: '1005', hours: 3.3, text: '7.4 metres, sarcasm included.', likes: 21 },
  { id: '3560', on: '2765', by: 'user_ada', hours: 3.5, text: '31. My boat hesitated.', likes: 5 },
  {
    id: '3550',
    on: '2765',
    by: 'user_leif',
    hours: 3.6,
    text: '12, but every one of them meant something.',
    likes: 16,
  },
  { id: '3540', on: '2760', by: '1001', hours: 3.8, text: 'It was a compliment to the clock.', likes: 13 },
  {
    id: '3520',
    on: '2740',
    by: 'user_ines',
    hours: 4.7,
    text: 'A mí me dijo lo mismo, pero con más espinas.',
    likes: 19,
  },
  {
    id: '3500',
    on: '2730',
    by: 'user_hana',
    hours: 5.2,
    text: 'Mine only closes with a complaint. Do you take orders?',
    likes: 8,
  },
  {
    id: '3480',
    on: '2710',
    by: '1005',
    hours: 6.4,
    text: 'The spoon did not come up. It was leaning.',
    likes: 25,
  },
  { id: '3460', on: '2700', by: 'user_goro', hours: 7, text: 'カエルさん、常連になりましたね。', likes: 10 },
  {
    id: '3440',
    on: '2690',
    by: 'user_ada',
    hours: 7.9,
    text: 'Completely normal. Worry when they answer.',
    likes: 33,
  },
  { id: '3430', on: '2690', by: '1005', hours: 8, text: 'How many stairs? For a friend.', likes: 17 },
  {
    id: '3400',
    on: '2640',
    by: '1004',
    hours: 11.9,
    text: 'I only asked. They have not stopped discussing it.',
    likes: 20,
  },
  {
    id: '3385',
    on: '2580',
    by: '1012',
    hours: 18.2,
    text: 'Twenty past is when it feels strongest about things.',
    likes: 0,
    answers: '3380',
  },
  {
    id: '3380',
    on: '2580',
    by: 'user_ada',
    hours: 18.6,
    text: 'It disagrees loudly, every hour, at twenty past.',
    likes: 14,
  },
  { id: '3350', on: '2530', by: 'user_elio', hours: 25, text: 'My street looked away first.', likes: 9 },
  {
    id: '3330',
    on: '2490',
    by: '1018',
    hours: 34,
    text: 'It is the middle, dear. Come in, there is a blanket.',
    likes: 48,
  },
  {
    id: '3300',
    on: '2450',
    by: 'user_dara',
    hours: 42,
    text: 'Give him a biscuit from all of us.',
    likes: 37,
  },
  {
    id: '3205',
    on: '2240',
    by: 'user_jonas',
    hours: 24 * 9 - 1,
    text: 'Thank you, Sorrel. The dog checks on it too.',
    likes: 31,
    answers: '3200',
  },
  {
    id: '3200',
    on: '2240',
    by: '1001',
    hours: 24 * 9,
    text: 'Your lamp is still on. I look after it.',
    likes: 112,
  },
];

/** No comment has this id any more. */
const DELETED_ID = '3100';

/** When a comment with this id was written, going by those of the table around it. */
function hoursOf(id: number): number {
  // The table runs from high ids to low, so the last match above the id and the first match below
  // it are its closest neighbours.
  const newer = comments.findLast((comment) => Number(comment.id) > id);
  const older = comments.find((comment) => Number(comment.id) < id);
  // Ids from 3798 up have no newer neighbour and ids from 3200 down no older one. A thread that
  // grows past the table therefore stops the seeding here.
  if (!newer || !older) throw new Error(`The comment ${id} lies outside the table.`);
  // How far the id lies from the older neighbour towards the newer one. For 3441, between 3440
  // (7.9 hours) and 3460 (7 hours), the share is 1/20, which gives 7.9 - 0.05 * 0.9 = 7.855 hours.
  const share = (id - Number(older.id)) / (Number(newer.id) - Number(older.id));
  return older.hours + share * (newer.hours - older.hours);
}

function threadRows(): CommentSeed[] {
  // Shared by all threads and extended as ids are handed out, so that neither the table nor an
  // earlier thread can lose an id to a later one.
  const taken = new Set(comments.map(({ id }) => Number(id)));
  return threads.flatMap(({ on, answers, firstId, step, voices }) => {
    let nextId = firstId;
    // Takes `replies` and `quotesDeleted` out of the voice, because the rest is spread straight
    // into the row.
    const rowsOf = ({ replies = [], quotesDeleted, ...voice }: Voice, parentId?: Id): CommentSeed[] => {
      let free = nextId;
      while (taken.has(free)) free += 1;
      taken.add(free);
      // Steps on from the planned id, not from the one found free, so a detour around a taken id
      // doesn't shift the voices after it.
      nextId += step;
      const id = String(free);
      // The quoted id lies below the whole table, where hoursOf would throw, so no thread comment
      // can ever be given it. The row stays filed under its real parent all the same.
      const quotes = quotesDeleted ? DELETED_ID : undefined;
      const row = { ...voice, id, on, hours: hoursOf(free), answers: parentId, quotes };
      // The comment comes first and then its replies, each with their own replies before the next
      // sibling. Ids are drawn in that order, so it also decides the times.
      return [row, ...replies.flatMap((reply) => rowsOf(reply, id))];
    };
    return voices.flatMap((voice) => rowsOf(voice, answers));
  });
}

export function addComments(state: State): void {
  // Sorts a fresh array. Sorting the table itself would turn its order round, and hoursOf would
  // pick the wrong neighbours at the next reseed. Oldest first also means that an answered comment
  // is planted before its answers.
  const oldestFirst = [...comments, ...threadRows()].sort((a, b) => b.hours - a.hours);
  for (const {
    id,
    on,
    by,
    hours,
    text,
    likes = 0,
    mentions,
    answers = null,
    quotes,
    pinned,
  } of oldestFirst) {
    plant(state.comments, {
      id,
      contentId: on,
      author: authorOf(state, by),
      body: text,
      mentions: mentionsOf(state, mentions),
      createdAt: hoursAgo(state, hours),
      parentCommentId: answers,
      replyToCommentId: quotes ?? answers,
      likeCount: likes,
      isPinned: pinned ?? false,
    });
  }
}
