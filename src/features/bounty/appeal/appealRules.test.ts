/*
 * Checks, as two tables, what an order shows for its appeals and what a filled form sends.
 */
import { appealRowOf, toAppealRequest, type AppealFields } from './appealRules';

// The last column is `entry`, a translation key, or undefined for no row at all. The fifth case
// puts the pending appeal second, to prove that an open one wins over a resolved one wherever it
// stands.
test.each<[Parameters<typeof appealRowOf>[0], boolean, string | undefined]>([
  [[], false, undefined],
  [[], true, 'entry'],
  [[{ status: 'resolved' }], true, 'orders.appeal.resolutions.upheld'],
  [[{ status: 'resolved', resolution: 'partial' }], false, 'orders.appeal.resolutions.partial'],
  [[{ status: 'resolved' }, { status: 'pending' }], false, 'orders.appeal.statuses.pending'],
  [[{ status: 'in_review' }], true, 'orders.appeal.statuses.in_review'],
])('the appeals %j of an order that takes one: %s show %s', (appeals, canAppeal, shown) => {
  const row = appealRowOf(appeals, canAppeal);
  expect(row?.kind === 'entry' ? row.kind : row?.textKey).toBe(shown);
});

// A null request means that there is nothing to send yet.
test.each<[AppealFields['reason'], string, object | null]>([
  [null, '  ', null],
  ['other', '', null],
  [null, ' x ', { reasonCode: 'other', description: 'x', evidence: [] }],
  ['scope_creep', ' ', { reasonCode: 'scope_creep', description: null, evidence: [] }],
])('the reason %s with the details %j is sent as %j', (reason, description, request) => {
  expect(toAppealRequest({ reason, description, evidence: [] })).toEqual(request);
});
