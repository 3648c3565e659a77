import type { MentionSuggestion } from '@/core/records/contents';
import {
  afterSending,
  EMPTY_DRAFT,
  findMentionQuery,
  pickSuggestion,
  startMention,
  startReply,
  typeText,
  type Draft,
} from './draft';

const person = (name: string): MentionSuggestion => ({
  id: name,
  type: 'user',
  name,
  avatarUrl: null,
  parentInfo: null,
});
const replyTo = (name: string) => ({ commentId: '1', authorName: name, actor: person(name) });

/** "[@Ann] is a tracked mention, and | the caret." */
function draft(marked: string): Draft {
  const plain = (part: string) => part.replace(/[[\]|]/g, '');
  const text = plain(marked);
  const ranges = [...marked.matchAll(/\[@(.*?)\]/g)].map(({ 1: inner = '', index }) => {
    const [name, start] = [plain(inner), plain(marked.slice(0, index)).length];
    return { actor: person(name), insertedText: name, start, end: start + name.length + 1 };
  });
  const caret = plain(marked.split('|')[0] ?? '').length;
  return { ...EMPTY_DRAFT, text, ranges, caret };
}

test.each([
  ['before it', '[@Ann] hi', 'a[@Ann] hi'],
  ['right behind it', '[@Ann] hi', '[@Ann], hi'],
  ['inside it', '[@Ann] hi', '@Anxn hi'],
  ['a second "@" before it', '[@Ann] hi', '@[@Ann] hi'],
  ['one letter for another', '[@Ann] hi', '@Ani hi'],
  ['all of it away', 'so [@Ann] and [@Bob]', 'so  and [@Bob]'],
  ['its last letter away', 'hi [@Ann]', 'hi @An'],
  ['over everything', 'hi [@Ann] there', 'something else entirely'],
])('typing %s', (_, before, after) => {
  expect(typeText(draft(before), draft(after).text).ranges).toEqual(draft(after).ranges);
});

test.each([
  ['hi @an|', 'an'],
  ['@|', ''],
  ['line\n@a|nn', 'a'],
  ['ann@ex|', null],
  ['1@ex|', null],
  ['谢谢@an|', 'an'],
  ['¡@an|', 'an'],
  ['@an |', null],
  ['[@An|n]', null],
  ['|@ann', null],
])('in %j the mention being typed is %j', (marked, token) => {
  expect(findMentionQuery(draft(marked))?.token ?? null).toBe(token);
});

test.each([
  ['hi @an|', 'hi [@Ann] |'],
  ['hi @an|, ok', 'hi [@Ann] |, ok'],
  ['hi @| ok', 'hi [@Ann]| ok'],
  ['[@Ann] @a|', '[@Ann] [@Ann] |'],
  ['no query|', 'no query|'],
])('picking Ann in %j', (before, after) => {
  expect(pickSuggestion(draft(before), person('Ann'))).toEqual(draft(after));
});

test('a reply puts its author first, in place of the one answered before', () => {
  const toAnn = startReply(draft('  nice, [@Cy]'), replyTo('Ann'));
  expect(toAnn).toEqual({ ...draft('[@Ann] |nice, [@Cy]'), replyPrefix: '@Ann' });
  expect(startReply(toAnn, replyTo('Bobby'))).toEqual({
    ...draft('[@Bobby] |nice, [@Cy]'),
    replyPrefix: '@Bobby',
  });
  expect(startReply(toAnn, replyTo('Ann'))).toEqual(toAnn);
  // What the user has changed is theirs.
  expect(startReply(typeText(toAnn, '@An nice'), replyTo('Bob')).text).toBe('@Bob @An nice');
  expect(startReply(draft('@Ann hi'), replyTo('Ann')).ranges).toEqual(draft('[@Ann] hi').ranges);
});

test.each([
  ['', '@'],
  ['hello', 'hello @'],
  ['hello ', 'hello @'],
  ['hello @', 'hello @'],
])('asking for a mention after %j', (before, after) => {
  expect(startMention(draft(before))).toEqual(draft(after));
});

test.each([
  ['Hello [@Ann] |', '|'],
  ['Hello [@Ann] and [@Bo]|', 'and [@Bo]|'],
  ['Other words|', 'Other words|'],
])('once "Hello @Ann" has been sent, %s becomes %s', (held, left) => {
  expect(afterSending(draft(held), 'Hello @Ann')).toEqual(draft(left));
});
