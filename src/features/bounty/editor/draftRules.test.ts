/*
 * Pins down the rules between the form and the server with tables of cases: what a request
 * contains, when a bounty can be posted, how a typed reward is cleaned and where the deadline
 * wheel starts. Most rows override a few fields of `complete`, so a result can be traced to what
 * the row changes. The deadline cases count from a fixed `NOW` and don't depend on the clock.
 */
import { HOUR_MS } from '@/core/format/time';
import type { BountyDraftRequest } from '@/core/records/bounty';
import { taskWith } from '../task/testTasks';
import {
  cleanReward,
  fieldsFromTask,
  isComplete,
  isOverBalance,
  isSameDraft,
  openingDeadline,
  toDraftRequest,
  type BountyEditorFields,
} from './draftRules';

const complete = fieldsFromTask(taskWith({ brief: 'Hum it', deliverableTag: 'song' }));

// Being sent and being postable are separate: '0' matches the reward pattern but isn't above 0,
// while 'pottery' goes as null yet counts as a filled-in tag. `undefined` means that the key is
// left out, so the server keeps its value; a `maxRevisions` of 0 must still be sent. In the
// deadline row, 18:00 at +08 is 10:00 UTC.
test.each<[Partial<BountyEditorFields>, keyof BountyDraftRequest, unknown, boolean]>([
  [{ rewardPerSlot: '0' }, 'rewardPerSlot', '0', false],
  [{ rewardPerSlot: '1.' }, 'rewardPerSlot', undefined, false],
  [{ rewardPerSlot: '.5' }, 'rewardPerSlot', undefined, false],
  [{ rewardPerSlot: '007' }, 'rewardPerSlot', '007', true],
  [{ title: '  ' }, 'title', undefined, false],
  [{ deliverableTag: 'pottery' }, 'deliverableTag', null, true],
  [{ maxRevisions: 0 }, 'maxRevisions', 0, true],
  [{ maxRevisions: null }, 'maxRevisions', undefined, true],
  [{ faq: [{ question: 'Why?', answer: ' ' }] }, 'faq', [], true],
  [{ deadline: '2025-03-01 18:00:00+08' }, 'deadline', '2025-03-01T10:00:00.000Z', true],
  [{ deadline: ' soon ' }, 'deadline', 'soon', true],
])('%j is sent with %s %j; it can be posted: %s', (patch, key, sent, canPost) => {
  const fields = { ...complete, ...patch };
  expect(toDraftRequest(fields)[key]).toEqual(sent);
  expect(isComplete(fields)).toBe(canPost);
});

// In '1.234,5' the point stands before three digits and a different sign, so it is dropped as
// grouping and the comma becomes the point, whatever the phone's separator. '1.2,5' has no such
// group: both signs become points, and the digits behind the first are joined to 1.25.
test.each([
  ['1.2.3', '.', '1.23'],
  ['abc5', '.', '5'],
  ['1,000', '.', '1000'],
  ['1,000.5', null, '1000.5'],
  ['1,5', ',', '1.5'],
  ['1.5,', ',', '1.5'],
  ['1.2,5', ',', '1.25'],
  ['1.234,', ',', '1234.'],
  ['0.500,', ',', '0.500'],
  ['1.', ',', '1.'],
  ['0.12345678', '.', '0.123456'],
  ['1.234,5', ',', '1234.5'],
  ['1.234,5', '.', '1234.5'],
  ['12,345,678.9 tokens', ',', '12345678.9'],
  ['１，２３４．５', ',', '1234.5'],
  ['١٫٥', '٫', '1.5'],
])('the reward %s, on a phone that writes decimals with %s, is kept as %s', (typed, separator, kept) =>
  expect(cleanReward(typed, separator)).toBe(kept),
);

// In plain floating point 0.1 * 3 is slightly more than 0.3, so the first row fails if the product
// isn't computed exactly.
test.each([
  ['0.1', 0.3, false],
  ['10', 25, true],
  ['10', null, false],
])('three slots of %s are over a balance of %s: %s', (rewardPerSlot, balance, isOver) => {
  expect(isOverBalance({ ...complete, rewardPerSlot, quota: 3 }, balance)).toBe(isOver);
});

// Only the part before the '?' is compared, so a new signature alone is no change.
test.each([
  ['https://covers/1?signed=a', 'https://covers/1?signed=b', true],
  ['https://covers/1?signed=a', 'https://covers/2?signed=a', false],
  ['https://covers/1', null, false],
])('with the covers %s and %s two drafts are the same: %s', (one, other, isSameCover) => {
  expect(isSameDraft({ ...complete, imageUrl: one }, { ...complete, imageUrl: other })).toBe(isSameCover);
});

const NOW = Date.UTC(2026, 0, 1);
const inHours = (hours: number) => new Date(NOW + hours * HOUR_MS).toISOString();

// The wheel shows whole hours while the stored deadline stays exact: 50.25 h rounds to 50, which
// is 2 days and 2 hours, and 0.25 h is raised to 1. 749 h is 31 days and 5 hours, of which the
// days are cut to 30. The default of 3 days and 12 hours makes 84.
test.each([
  ['a new draft', null, true, inHours(84), 3, 12],
  ['one saved without a deadline', null, false, null, 0, 0],
  ['a past deadline', inHours(-1), false, inHours(84), 3, 12],
  ['an unreadable one', 'soon', false, inHours(84), 3, 12],
  ['one minutes away', inHours(0.25), false, inHours(0.25), 0, 1],
  ['one between two hours', inHours(50.25), false, inHours(50.25), 2, 2],
  ['one beyond the wheel', inHours(749), false, inHours(749), 30, 5],
])('the deadline on opening %s', (_, stored, isNew, deadline, days, hours) => {
  expect(openingDeadline(stored, isNew, NOW)).toEqual({ deadline, duration: { days, hours } });
});
