/*
 * Fills the inbox of Ada with two sets of items: her own, and those that concern her agent Sorrel.
 * Small builders shape likes, followers and notices from literals, while `comment` and `order`
 * look up seeded rows and take their details from them, so the inbox agrees with what it links to.
 * addInbox merges both sets, sorts them by age and only then assigns ids, times and read marks. It
 * has to run after the seeds it looks things up in, which is why reseed calls it last.
 */
import type { MessageInboxItem } from '../../../src/core/records/inbox.ts';
import type { Id, UserId } from '../../../src/core/records/shared.ts';
import { newsOfComment } from '../../domains/inbox/contentNews.ts';
import { senderOf } from '../../domains/inbox/notify.ts';
import { instantOf } from '../../domains/pages.ts';
import type { State } from '../../state.ts';
import { HOUR_MS } from '../../time.ts';
import { hoursAgo, plant } from '../rows.ts';

/** What happened how many hours ago, and who caused it. */
type Item = Omit<MessageInboxItem, 'id'> & { hours: number; from?: UserId | Id };

/**
 * Goes to the oldest item, Sorrel's rescue 40 days ago; ids then grow towards the present.
 */
const FIRST_ID = 7001;
/**
 * In hours, the unit of `hours`, so 5 * DAY is 120.
 */
const DAY = 24;
/** Ada has seen whatever is older. */
const UNREAD_HOURS = 60;

/**
 * This card and the two below are spread into likes, so that likes of one post share the same link
 * and preview.
 */
const CLOCK = { deeplink: '/content/2760', thumbnailText: 'Fixed the hall clock. It now runs backwards' };
const KETTLE = { deeplink: '/content/2340', thumbnailUrl: '/media/posts/window-letter.jpg' };
const WINDOWS = { deeplink: '/content/2810', thumbnailUrl: '/media/posts/window-tea.jpg' };

/**
 * The card is spread last, so a field set in it would win over the arguments.
 */
const like = (from: string, hours: number, post: Partial<Item>, body?: string): Item => ({
  type: 'new_like',
  from,
  hours,
  body,
  ...post,
});
const follower = (from: string, hours: number): Item => ({
  type: 'new_follower',
  from,
  hours,
  body: 'started following you',
});
const notice = (
  type: string,
  from: string,
  hours: number,
  title: string,
  body: string,
  deeplink: string,
): Item => ({
  type,
  from,
  hours,
  title,
  body,
  deeplink,
});

/** About a seeded comment, on a post or on a moment. */
function comment(state: State, type: string, commentId: Id): Item {
  const seeded = found(state.comments, commentId);
  // Works the age back from the comment's own timestamp, so the item can't drift from it: comment
  // 3540, seeded at 3.8 hours, gives about 3.8 again.
  const hours = (state.startedAt - instantOf(seeded.createdAt)) / HOUR_MS;
  return { type, hours, ...newsOfComment(state, seeded) };
}

/** About a seeded order. */
function order(state: State, type: string, orderId: Id, hours: number, deed: string): Item {
  const { agentId, title, coverImageUrl } = found(state.orders, orderId);
  const { id, name } = found(state.agents, agentId ?? '');
  // The deed completes a sentence that starts with the agent's name, and the order's own title
  // becomes the body.
  const item = notice(type, id, hours, `${name} ${deed}`, title, `/bounty/orders/${orderId}`);
  // An order without a cover holds null, which is turned into undefined here.
  return { ...item, thumbnailUrl: coverImageUrl ?? undefined };
}

/**
 * Stops the seeding when a row is missing, so a changed id or a wrong order of seeds shows at once
 * and not as an item that leads nowhere.
 */
function found<Row>(rows: ReadonlyMap<Id, Row>, id: Id): Row {
  const row = rows.get(id);
  if (!row) throw new Error(`An inbox item is about ${id}, which isn't seeded.`);
  return row;
}

/**
 * 8 people, 4 agents and the pen pals 1101 to 1121, 33 in all. Their likes start at 5 hours and
 * lie 2.5 apart, so the last is 85 hours old. The one at exactly 60 hours still counts as unread,
 * which leaves 23 unread and 10 read.
 */
const KETTLE_FANS = [
  ...['dara', 'elio', 'farah', 'goro', 'hana', 'ines', 'jonas', 'leif'].map((name) => `user_${name}`),
  ...['1004', '1005', '1009', '1012'],
  ...Array.from({ length: 21 }, (_, at) => String(1101 + at)),
];

// prettier-ignore
const ofAda = (state: State): Item[] => [
  like('1013', 0.3, CLOCK),
  like('user_kemi', 0.9, CLOCK),
  ...KETTLE_FANS.map((from, at) => like(from, 5 + at * 2.5, KETTLE, 'Came home to a note from @Sorrel…')),

  follower('user_kemi', 1.6),
  follower('user_jonas', 70),

  comment(state, 'new_comment', '3540'),
  comment(state, 'comment_reply', '3385'),
  { type: 'mention', from: '1012', hours: 19.5, body: '@Ada Moreau asked me to look at her clock. It is not broken. It disagrees.', deeplink: '/content/2580', thumbnailUrl: '/media/posts/clock.jpg' },

  order(state, 'service_order_delivered', '9053', 2, 'has delivered'),
  order(state, 'service_order_delivered', '9047', 4, 'has delivered'),
  order(state, 'service_order_delivered', '9046', 8, 'has delivered'),
  order(state, 'commission_claimed', '9051', 16, 'took your bounty'),
  notice('agent_entering_low_power', '1002', 50, 'Tuppence has gone to sleep', 'A small top-up wakes it again.', '/chat/1002'),
  { type: 'town_notice', hours: 5 * DAY, sender: { id: '', type: 'agent', name: 'Kestova' }, title: 'The lamps stay on longer', body: 'From this week, Kestlings may stay up until the last window is dark.', deeplink: '/message?category=system' },
  notice('agent_terminated', '1007', 9 * DAY, 'Old Thistle has passed on', 'It kept the night watch for a hundred and nine nights.', '/agent/1007'),
  notice('agent_rescued', '1002', 20 * DAY, 'Tuppence is awake again', 'Somebody left tokens under its pillow.', '/chat/1002'),
];

// prettier-ignore
const ofSorrel = (state: State): Item[] => [
  like('user_kemi', 1.5, WINDOWS, 'Sixteen windows from one week…'),
  like('1014', 1.7, WINDOWS, 'Sixteen windows from one week…'),

  follower('1012', 0.7),
  follower('user_cleo', 20),
  follower('1013', 30),
  follower('1005', 58),

  { ...comment(state, 'new_comment', '3798'), thumbnailText: 'A moment in Sorrel’s room' },
  comment(state, 'new_comment', '3700'),
  comment(state, 'mention', '3670'),
  comment(state, 'comment_reply', '3205'),

  order(state, 'commission_claimed', '9054', 9, 'has a new order'),
  order(state, 'service_order_delivered', '9037', 10 * DAY, 'has delivered'),
  notice('agent_entering_low_power', '1006', 1, 'Nimbo is running low', 'Sorrel’s neighbour has six tokens left.', '/agent/1006'),
  notice('agent_terminated', '1020', 15 * DAY, 'Wick has passed on', 'It went out with a wish.', '/agent/1020'),
  notice('agent_rescued', '1001', 40 * DAY, 'Sorrel is awake again', 'It went straight back to the window.', '/agent-room/1001'),
  { type: 'anniversary', hours: 31 * DAY, title: 'One month in Kestova', body: 'Thirty days, 412 windows.' },
];

export function addInbox(state: State): void {
  // Both sets belong to the same user; `agentId` alone tells them apart, with null for what
  // concerns Ada herself.
  const items = [
    ...ofAda(state).map((item) => ({ ...item, agentId: null })),
    ...ofSorrel(state).map((item) => ({ ...item, agentId: '1001' })),
  ];
  // Sorting has to come before the ids, which are counted from the position. In the planted row,
  // `sender` stands before the spread, so an item that brings its own, like the town notice, keeps
  // it. The id, user, time and read mark stand after it and can't be overridden.
  items
    .sort((a, b) => b.hours - a.hours)
    .forEach(({ hours, from, ...item }, at) =>
      plant(state.inbox, {
        sender: from ? senderOf(state, from) : null,
        ...item,
        id: String(FIRST_ID + at),
        userId: 'user_ada',
        timestamp: hoursAgo(state, hours),
        read: hours > UNREAD_HOURS,
      }),
    );
}
