/*
 * Checks how a timeline grows from pages, live messages, read updates and reactions, and how
 * unsent copies are shown among the stored messages. Most tests give a message its number as both
 * its id and its second after noon, so the expected strings read as an order in time. Pages come
 * newest first, while the timeline runs oldest first.
 */
import { idsOf, testMessage } from './testMessages';
import {
  addLiveMessage,
  applyReadUpdates,
  joinNewestPage,
  joinOlderPage,
  mergeMessages,
  newUnsent,
  reactToMessage,
  withUnsent,
  type Timeline,
  type Unsent,
} from './timeline';

const EMPTY: Timeline = { items: [], extra: null, next: null };
const m = (id: number) => testMessage(String(id), id, { body: `No. ${id}` });
const page = (ids: number[], next: string | null) => ({ items: ids.map(m), next });
/**
 * Shows the ids and the cursor for older pages, as in "4 5 → a".
 */
const told = ({ items, next }: Timeline) => `${idsOf(items)} → ${next}`;

test('the first page sets the cursor, also after live messages, and a refetch that meets it keeps it', () => {
  const first = joinNewestPage(mergeMessages(EMPTY, [m(4)]), page([5, 4], 'a'));
  expect(told(first)).toBe('4 5 → a');
  const older = joinOlderPage(first, page([3, 2], 'b'));
  // 5 is on both sides, so nothing is missing between them, and the cursor stays at b, below the
  // oldest message held.
  expect(told(joinNewestPage(older, page([6, 5], 'c')))).toBe('2 3 4 5 6 → b');
});

test('a refetch that leaves a gap restarts the paging, even if a live message is on both sides', () => {
  // 9 came live and proves nothing about 3 to 7, which may be missing. So 1 and 2 go, the cursor
  // becomes c, and 10 stays because it is newer than the page.
  const held = mergeMessages(joinNewestPage(EMPTY, page([2, 1], null)), [m(9), m(10)]);
  expect(told(joinNewestPage(held, page([9, 8], 'c')))).toBe('8 9 10 → c');
});

test('what was deleted while the phone slept goes, but not what may have just arrived or lies on an older page', () => {
  const slept = mergeMessages(joinNewestPage(EMPTY, page([6, 5, 4, 3, 2, 1], 'a')), [m(7)]);
  // The page spans 3 to 6 and lacks 5, so 5 is gone. 7 is newer than the page, and 1 and 2 are
  // older, so their absence says nothing.
  expect(told(joinNewestPage(slept, page([6, 4, 3], 'b')))).toBe('1 2 3 4 6 7 → a');
});

test('an older message of the same time as the last on the page stays, however the server orders them', () => {
  // Both are from second 1, so a page that ends with the first may have cut off the second.
  const [first, second] = [testMessage('1', 1), testMessage('2', 1)];
  const held = joinNewestPage(EMPTY, { items: [m(3), first, second], next: null });
  expect(told(joinNewestPage(held, { items: [m(3), first], next: 'b' }))).toBe('1 2 3 → null');
});

test('live messages stand in order and once', () => {
  const arrivals = [m(5), m(4), m(5), m(6)];
  expect(idsOf(arrivals.reduce(addLiveMessage, mergeMessages(EMPTY, [m(1)])).items)).toBe('1 4 5 6');
});

test('a read update waits for its message', () => {
  // Nothing is held yet, so the update for 2 has to be kept until the page brings it. This `told`
  // is a timeline, not the helper above.
  const told = applyReadUpdates(EMPTY, [{ id: '2', read: true, readAt: null }]);
  expect(joinNewestPage(told, page([2, 1], null)).items.map(({ read }) => read)).toEqual([false, true]);
});

test('the latest reaction holds', () => {
  const react = (timeline: Timeline, text: string, updatedAt: string) =>
    reactToMessage(timeline, '1', { text, updatedAt });
  // "old" comes second but bears the earlier month, so it must not replace "new".
  const reacted = react(react(mergeMessages(EMPTY, [m(1)]), 'new', '2026-02'), 'old', '2026-01');
  expect(reacted.items[0]?.chatEmojiReaction?.text).toBe('new');
  expect(react(reacted, 'undated', '').items[0]?.chatEmojiReaction?.text).toBe('undated');
});

const yes = (id: string, seconds = 0, fields: object = {}) => testMessage(id, seconds, fields);
const file = (sourceUrl: string) => ({ messageType: 'material', data: { sourceUrl } });
const voice = (data: object) => ({ messageType: 'voice', data });

/** A "yes" that went out when it was made, and whose answer was lost. */
const lost = (message = yes('msg-1'), change: Partial<Unsent> = {}): Unsent => ({
  ...newUnsent(message, [], true),
  postedAt: Date.parse(message.createdAt),
  ...change,
});
/**
 * Changes for `lost`: the answer is still awaited, the user has deleted the copy, or no post of it
 * can have arrived.
 */
const [running, deleted, refused] = [{ isAwaited: true }, { isDeleted: true }, { postedAt: null }];

// Each row gives the stored messages, the unsent copies and the ids expected on screen. A copy
// posted at second 0 matches a message of second 119 but not of 120; one posted again at 7200
// matches 7201. For a deleted copy the span is much narrower: posted again at second 25, it hides
// the message of 26 but not that of 17.
test.each<[string, ReturnType<typeof yes>[], Unsent[], string]>([
  ['what has arrived takes the place of its copy', [yes('7', 119)], [lost()], '7'],
  ['but not two minutes later', [yes('7', 120)], [lost()], 'msg-1 7'],
  ['nor from the other side', [yes('7', 1, { direction: 'to_parent' })], [lost()], 'msg-1 7'],
  [
    'a retry counts from its own time',
    [yes('7', 7201)],
    [lost(undefined, { postedAt: Date.parse(yes('', 7200).createdAt) })],
    '7',
  ],
  ['a refused one has not arrived', [yes('7', 1)], [lost(undefined, refused)], 'msg-1 7'],
  [
    'an earlier one that was shown is another',
    [yes('7', -5)],
    [lost(undefined, { others: [yes('7')] })],
    '7 msg-1',
  ],
  [
    'without a page the time tells an earlier one',
    [yes('7', -60)],
    [{ ...lost(), since: newUnsent(yes('msg-1'), [], false).since }],
    '7 msg-1',
  ],
  ['one each, the oldest first', [yes('7', 11)], [lost(), lost(yes('msg-2', 10))], 'msg-2 7'],
  [
    'one under way goes before one that failed',
    [yes('7', 11)],
    [lost(), lost(yes('msg-2', 10), running)],
    'msg-1 7',
  ],
  ['a deleted one is gone, also when it arrives', [yes('7', 1)], [lost(undefined, deleted)], ''],
  [
    'but not what was said well before or after it, on another device',
    [yes('7', -10), yes('8', 10)],
    [lost(undefined, deleted)],
    '7 8',
  ],
  [
    'nor what was said there between its first try and its retry',
    [yes('7', 17), yes('8', 26)],
    [lost(undefined, { ...deleted, postedAt: Date.parse(yes('', 25).createdAt) })],
    '7',
  ],
  [
    'and takes no other with it',
    [yes('7', 11)],
    [lost(undefined, deleted), lost(yes('msg-2', 10), running)],
    '7',
  ],
  [
    'another file is another message',
    [yes('7', 1, file('https://a'))],
    [lost(yes('msg-1', 0, file('file:a')))],
    'msg-1 7',
  ],
  [
    'voice data in snake case',
    [yes('7', 1, voice({ source_url: 'a' }))],
    [lost(yes('msg-1', 0, voice({ sourceUrl: 'a' })))],
    '7',
  ],
])('unsent messages: %s', (_, stored, unsent, expected) => {
  // A copy that is matched vanishes and its stored message stays, unless the copy was deleted:
  // then neither is shown.
  expect(idsOf(withUnsent(stored, unsent))).toBe(expected);
});
