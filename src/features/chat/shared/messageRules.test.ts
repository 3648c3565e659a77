import { idsOf, testMessage as m } from '../conversation/testMessages';
import { computeShowTimestampIds } from './computeShowTimestampIds';
import { mergeConversationMessages } from './messageRules';

const file = (sourceUrl: string) => ({ messageType: 'material', data: { sourceUrl } });
const voice = (data: object) => ({ messageType: 'voice', data });

test.each([
  ['one instant goes by the number', [m('10')], [m('9')], '9 10'],
  ['no time comes first', [m('1')], [m('2', 0, { createdAt: '' })], '2 1'],
  ['a stored message confirms its copy', [m('msg-1')], [m('7', 119)], '7'],
  ['but not two minutes apart', [m('msg-1')], [m('7', 120)], 'msg-1 7'],
  ['nor from the other side', [m('msg-1')], [m('7', 1, { direction: 'to_parent' })], 'msg-1 7'],
  ['one copy each, the oldest first', [m('msg-2', 10), m('msg-1')], [m('7', 11)], 'msg-2 7'],
  ['a message that was held confirms nothing', [m('7'), m('msg-1', 5)], [m('7')], '7 msg-1'],
  ['copies do not confirm each other', [m('msg-1'), m('msg-2', 1)], [], 'msg-1 msg-2'],
  [
    'another file is another message',
    [m('msg-1', 0, file('file:a'))],
    [m('7', 1, file('https://a'))],
    'msg-1 7',
  ],
  [
    'voice data in snake case',
    [m('msg-1', 0, voice({ sourceUrl: 'a' }))],
    [m('7', 1, voice({ source_url: 'a' }))],
    '7',
  ],
])('merging: %s', (_, current, incoming, expected) => {
  expect(idsOf(mergeConversationMessages(current, incoming))).toBe(expected);
});

test('the last message of each half hour of a side shows its time', () => {
  const own = [0, 20, 30, 31, 50, 70].map((minute) => m(`u${minute}`, minute * 60));
  const other = [5, 40].map((minute) => m(`a${minute}`, minute * 60, { direction: 'to_parent' }));
  const shown = computeShowTimestampIds(mergeConversationMessages(own, other), ({ direction }) => direction);
  expect([...shown].sort()).toEqual(['a40', 'a5', 'u30', 'u50', 'u70']);
});
