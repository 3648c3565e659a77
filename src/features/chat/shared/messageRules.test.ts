import { idsOf, testMessage as m } from '../conversation/testMessages';
import { computeShowTimestampIds } from './computeShowTimestampIds';
import { mergeConversationMessages } from './messageRules';

test.each([
  ['one instant goes by the number', [m('10')], [m('9')], '9 10'],
  ['no time comes first', [m('1')], [m('2', 0, { createdAt: '' })], '2 1'],
  ['what arrives replaces what was held', [m('1', 5), m('2', 1)], [m('1')], '1 2'],
])('merging: %s', (_, current, incoming, expected) => {
  expect(idsOf(mergeConversationMessages(current, incoming))).toBe(expected);
});

test('the last message of each half hour of a side shows its time', () => {
  const own = [0, 20, 30, 31, 50, 70].map((minute) => m(`u${minute}`, minute * 60));
  const other = [5, 40].map((minute) => m(`a${minute}`, minute * 60, { direction: 'to_parent' }));
  const shown = computeShowTimestampIds(mergeConversationMessages(own, other), ({ direction }) => direction);
  expect([...shown].sort()).toEqual(['a40', 'a5', 'u30', 'u50', 'u70']);
});
