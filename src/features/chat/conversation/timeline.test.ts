import { idsOf, testMessage } from './testMessages';
import {
  addLiveMessage,
  applyReadUpdates,
  joinNewestPage,
  joinOlderPage,
  mergeMessages,
  reactToMessage,
  type Timeline,
} from './timeline';

const EMPTY: Timeline = { items: [], extra: null, next: null };
const m = (id: number) => testMessage(String(id), id, { body: `No. ${id}` });
const page = (ids: number[], next: string | null) => ({ items: ids.map(m), next });
const told = ({ items, next }: Timeline) => `${idsOf(items)} → ${next}`;

test('the first page sets the cursor, also after live messages, and a refetch that meets it keeps it', () => {
  const first = joinNewestPage(mergeMessages(EMPTY, [m(4)]), page([5, 4], 'a'));
  expect(told(first)).toBe('4 5 → a');
  const older = joinOlderPage(first, page([3, 2], 'b'));
  expect(told(joinNewestPage(older, page([6, 5], 'c')))).toBe('2 3 4 5 6 → b');
});

test('a refetch that leaves a gap restarts the paging, even if a live message is on both sides', () => {
  const held = mergeMessages(joinNewestPage(EMPTY, page([2, 1], null)), [
    testMessage('msg-1', 3),
    m(9),
    m(10),
  ]);
  expect(told(joinNewestPage(held, page([9, 8], 'c')))).toBe('msg-1 8 9 10 → c');
});

test('live messages stand in order and once, and confirm their copies', () => {
  const held = mergeMessages(EMPTY, [m(1), testMessage('msg-1', 2)]);
  const arrivals = [testMessage('3', 3), m(5), m(4), m(5), m(6)];
  expect(idsOf(arrivals.reduce(addLiveMessage, held).items)).toBe('1 3 4 5 6');
});

test('a read update waits for its message', () => {
  const told = applyReadUpdates(EMPTY, [{ id: '2', read: true, readAt: null }]);
  expect(joinNewestPage(told, page([2, 1], null)).items.map(({ read }) => read)).toEqual([false, true]);
});

test('the latest reaction holds', () => {
  const react = (timeline: Timeline, text: string, updatedAt: string) =>
    reactToMessage(timeline, '1', { text, updatedAt });
  const reacted = react(react(mergeMessages(EMPTY, [m(1)]), 'new', '2026-02'), 'old', '2026-01');
  expect(reacted.items[0]?.chatEmojiReaction?.text).toBe('new');
  expect(react(reacted, 'undated', '').items[0]?.chatEmojiReaction?.text).toBe('undated');
});
