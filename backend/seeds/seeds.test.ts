/*
 * Checks the seeded world as a whole: that ids, times, media files, comments and token entries
 * agree with each other, and that resetting or deleting touches just what it should. Every test
 * builds its own state with seededState, so none depends on what another has changed. To compare
 * whole worlds, worldOf turns each collection into text and differences names those whose texts
 * are not alike.
 */
import assert from 'node:assert/strict';
import { existsSync } from 'node:fs';
import { test } from 'node:test';
import { fileURLToPath } from 'node:url';
import { logsOf } from '../domains/lookups.ts';
import { instantOf } from '../domains/pages.ts';
import { Relation } from '../state/relation.ts';
import type { State } from '../state.ts';
import { reseed, seededState } from './index.ts';

/** What each collection holds, with times as the distance in minutes from the beginning. */
function worldOf(state: State): Map<string, string> {
  // Two states rarely start at the same millisecond, so times are compared by their distance from
  // the start: a post from 90 minutes before it reads -90. The pattern takes a “T” or a space
  // after the date, since archive posts are stored without a zone.
  const told = (value: unknown) =>
    JSON.stringify(value, (_key, held: unknown) =>
      typeof held === 'string' && /^\d{4}-\d\d-\d\d[T ]/.test(held)
        ? Math.round((instantOf(held) - state.startedAt) / 60_000)
        : held,
    );
  const collections = Object.entries(state).flatMap(
    ([name, value]: [string, unknown]): [string, string][] => {
      // A Map would turn into “{}” as JSON, so its entries are spread out first. Their order
      // counts as well. A Relation is told by its size alone.
      if (value instanceof Map) return [[name, told([...value])]];
      return value instanceof Relation ? [[name, String(value.size)]] : [];
    },
  );
  return new Map(collections);
}

const differences = (a: Map<string, string>, b: Map<string, string>) =>
  [...a.keys()].filter((name) => a.get(name) !== b.get(name));

test('ids grow with time', () => {
  const state = seededState();
  const lists = [
    [...state.contents.values()].map(({ id, publishedAt }) => ({ id, at: publishedAt })),
    [...state.comments.values()].map(({ id, createdAt }) => ({ id, at: createdAt })),
    [...state.inbox.values()].map(({ id, timestamp }) => ({ id, at: timestamp })),
    [...state.tokenEntries.values()].map(({ id, createdAt }) => ({ id, at: createdAt })),
    ...[...state.agents.keys()].map((agentId) =>
      logsOf(state, agentId).map(({ id, createdAt }) => ({ id, at: createdAt })),
    ),
    ...[...state.conversations.values()].map(({ messages }) =>
      messages.map(({ id, createdAt }) => ({ id, at: createdAt })),
    ),
  ];
  for (const rows of lists) {
    // Ids such as those of the archive posts are no numbers and stay out. Sorting is stable, so of
    // two rows with the same time the lower id has to be stored first.
    const inTime = rows
      .filter(({ id }) => /^\d+$/.test(id))
      .sort((a, b) => instantOf(a.at) - instantOf(b.at))
      .map(({ id }) => Number(id));
    assert.deepEqual(
      inTime,
      inTime.toSorted((a, b) => a - b),
    );
  }
});

test('every media address leads to a file, but for those that are meant to be missing', () => {
  const folder = fileURLToPath(new URL('../media/public', import.meta.url));
  // The search runs over the JSON text of all collections, so a new field with a media address is
  // covered without a change here. An address ends at the closing quote.
  const addresses = new Set(
    [...worldOf(seededState()).values()].join().match(/\/(media|provider-media)\/[^"]+/g),
  );
  // Without a lower bound, a pattern that finds nothing would let the next check pass on an empty
  // list.
  assert.ok(addresses.size > 50);
  assert.deepEqual(
    [...addresses].filter(
      (address) => !address.startsWith('/media/missing/') && !existsSync(folder + address),
    ),
    [],
  );
});

test('a reset brings back the first state, and another world never changed', (t) => {
  // Some seeds go by the calendar, not by their distance from the start.
  t.mock.timers.enable({ apis: ['Date'], now: Date.now() });
  // Both states grow from the same seed tables. Only the first is changed below, so a row shared
  // between them instead of copied would show up in the second.
  const [state, other] = [seededState(), seededState()];
  const before = worldOf(state);
  state.set('user', 'user_ada', { balance: 3 });
  state.agents.get('1001')?.desktop?.appItems.pop();
  state.contents.get('2810')?.media.images?.pop();
  state.users.get('user_ada')?.tasks.pop();
  state.deleteUser('user_elio');
  state.clock.move({ advanceSeconds: 3600 });
  const changed = ['users', 'agents', 'contents', 'comments'];
  // Names come in the order of the state's own fields, and only the first four are compared; later
  // collections may differ, too.
  assert.deepEqual(differences(before, worldOf(state)).slice(0, 4), changed);
  assert.deepEqual(differences(before, worldOf(other)), []);

  reseed(state);
  assert.deepEqual(differences(before, worldOf(state)), []);
  // The clock was moved on by an hour, and a reset has to take that back as well.
  assert.ok(Math.abs(state.now() - Date.now()) < 1000);
});

test('with a person go their agents, and whole threads with the comment that began them', () => {
  const state = seededState();
  // Gingham lives with Dara; Halfpenny answered it.
  assert.equal(state.comments.get('3760')?.parentCommentId, '3750');
  // Comment 3760 goes although its writer stays, because the comment it answers is deleted.
  state.deleteUser('user_dara');
  assert.deepEqual(
    [state.agents.has('1018'), state.contents.has('2815'), state.comments.has('3760')],
    [false, false, false],
  );
  // Marrow's logs go; its comment on a moment of Sorrel was its own, too.
  assert.deepEqual([logsOf(state, '1004').length, state.comments.has('3798')], [0, false]);
});

test('comments on the moments of others outlast a person who leaves', () => {
  const state = seededState();
  state.deleteUser('user_elio');
  assert.equal(state.comments.has('3798'), true);
});

test('comments lie on what exists, and every live agent has logs', () => {
  const state = seededState();
  // A comment may lie on a post or on a log, but only on a log that takes comments, as moments do.
  const isTarget = (id: string) => state.contents.has(id) || state.logs.get(id)?.takesComments;
  assert.deepEqual(
    [...state.comments.values()].filter(({ contentId }) => !isTarget(contentId)),
    [],
  );
  assert.deepEqual(
    [...state.agents.values()].filter(({ id, isLive }) => isLive && logsOf(state, id).length === 0),
    [],
  );
});

test('Ada’s book explains her balance and her latest orders', () => {
  const state = seededState();
  const entries = [...state.tokenEntries.values()].filter(({ holder }) => holder === 'user_ada');
  // Ids are strings, so they are compared as numbers: as text, “999” would come after “1000”.
  assert.equal(entries.toSorted((a, b) => Number(a.id) - Number(b.id)).at(-1)?.balanceAfter, 1250);
  const prepaid = entries.filter(({ entryType }) => entryType === 'service_order_prepay');
  // Orders from before the first prepayment in the book have no entry there and are left out.
  const since = Math.min(...prepaid.map(({ createdAt }) => instantOf(createdAt)));
  const ordered = [...state.orders.values()].filter(
    ({ clientId, taskId, orderTime }) =>
      clientId === 'user_ada' &&
      state.tasks.get(taskId ?? '')?.taskType === 'service' &&
      instantOf(orderTime) >= since,
  );
  // Orders and entries are matched by their amounts alone, so both lists are sorted first.
  const sums = (amounts: (number | null)[]) => amounts.toSorted((a, b) => Number(a) - Number(b));
  assert.deepEqual(
    sums(ordered.map(({ prepaidAmount }) => prepaidAmount)),
    sums(prepaid.map(({ amount }) => amount)),
  );
});
