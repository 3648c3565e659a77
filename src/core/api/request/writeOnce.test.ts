/*
 * Plays lost, refused and late answers against a pretend server, the `stored` list, and checks
 * both what `writeOnce` reports and how many records are left. `say` makes one attempt with the
 * same key each time, so a later attempt can count as a retry of an earlier one. A new session
 * epoch before each test keeps doubts from leaking into the next, since the epoch is part of their
 * key.
 */
import { ApiException, connectionFailure } from './errors';
import { isUnconfirmed, writeOnce } from './writeOnce';

let mockEpoch = 0;
jest.mock('@/core/session/identity', () => ({ currentSessionEpoch: () => mockEpoch }));

/** Asleep: the server has it, but the phone learns of the failure only hours later. */
type Sending = 'answered' | 'refused' | 'cutBefore' | 'cutAfter' | 'asleep';
type Try = readonly [sending: Sending, looking?: 'blind'];

let isBlind = false;
/**
 * Never reset: `writeOnce` remembers the ids of returned records across epochs, so a reused id
 * would be passed over as an old record.
 */
let lastId = 0;
let stored: { id: string; at: string }[] = [];
const store = (ageMs = 0) => {
  // As some services write it: UTC, without saying so.
  const at = new Date(Date.now() - ageMs).toISOString().slice(0, 19).replace('T', ' ');
  const record = { id: String(++lastId), at };
  stored.push(record);
  return record;
};

beforeEach(() => {
  mockEpoch += 1;
  stored = [];
  jest.restoreAllMocks();
});

/** Says the same word each time. */
const say = (
  [sending, looking]: Try,
  whileLooking = () => {},
  shown: { id: string }[] = [],
  isRetry = false,
) => {
  // Shared and not captured, because a retry calls the `find` of the attempt that failed, which
  // must obey the current `Try`.
  isBlind = looking === 'blind';
  return writeOnce({
    key: ['word', 'Thanks'],
    shown,
    isRetry,
    async send() {
      if (sending === 'answered') return store();
      if (sending === 'cutAfter' || sending === 'asleep') store();
      const wokeAt = Date.now() + 2 * 3_600_000;
      // The clock stays two hours ahead after the failure. Counted from the start of the attempt,
      // the doubt would have passed its one hour and the retry would post again.
      if (sending === 'asleep') jest.spyOn(Date, 'now').mockReturnValue(wokeAt);
      throw sending === 'refused'
        ? new ApiException(400, 'VALIDATION_ERROR', 'No.')
        : connectionFailure('cut');
    },
    async find(since) {
      whileLooking();
      // Only a 404 counts as "not there"; this 401 leaves the question open, so the outcome is
      // "unknown".
      if (isBlind) throw new ApiException(401, 'UNAUTHORIZED', 'Expired.');
      return stored.find(({ id, at }) => since.isNew(id, at));
    },
  }).then(
    () => 'done',
    (error: unknown) => (isUnconfirmed(error) ? 'unknown' : 'failed'),
  );
};

// Each row gives the attempts, their joined outcomes and the final number of records. In the last
// row, the third attempt finds two records, but both were returned before, so it fails and the
// fourth sends the third record.
test.each<[string, Try[], string, number]>([
  ['a lost answer is made up for', [['cutAfter']], 'done', 1],
  ['what never arrived is sent again', [['cutBefore'], ['answered']], 'failed done', 1],
  [
    'a refusal needs no look',
    [
      ['refused', 'blind'],
      ['answered', 'blind'],
    ],
    'failed done',
    1,
  ],
  [
    'nothing goes out while nobody can tell',
    [['cutAfter', 'blind'], ['answered', 'blind'], ['answered']],
    'unknown unknown done',
    1,
  ],
  [
    'a phone that slept over its answer still looks before it sends again',
    [['asleep', 'blind'], ['answered']],
    'unknown done',
    1,
  ],
  [
    'the same word from before is not taken for this one',
    [['answered'], ['cutAfter'], ['cutBefore'], ['answered']],
    'done done failed done',
    3,
  ],
])('%s', async (_, tries, told, count) => {
  const outcomes = [];
  for (const attempt of tries) outcomes.push(await say(attempt));
  expect([outcomes.join(' '), stored.length]).toEqual([told, count]);
});

test('a word that is refused hours after a lost one is not taken for that one when it is sent again', async () => {
  await say(['cutAfter', 'blind']);
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 3 * 3_600_000);
  // After three hours the old doubt is dropped, and a refusal leaves no new one. The retry below
  // therefore sends without a look, even with `isRetry` set.
  await say(['refused']);
  expect([await say(['answered'], undefined, [], true), stored.length]).toEqual(['done', 2]);
});

test("yesterday's word is not today's, but one that the server stores late is", async () => {
  store(24 * 3_600_000);
  expect(await say(['cutBefore'])).toBe('failed');
  // One minute old is within the 15 minutes of clock slack, so the look accepts it and nothing is
  // sent: two records, not three.
  store(60_000);
  expect([await say(['answered']), stored.length]).toEqual(['done', 2]);
});

test('a word that the screen showed before, as after a restart, is not taken for this one', async () => {
  const earlier = store(60_000);
  expect(await say(['cutBefore'], undefined, [earlier])).toBe('failed');
  expect([await say(['answered'], undefined, [earlier]), stored.length]).toEqual(['done', 2]);
});

test('nothing is sent in the name of somebody who signs in during the look', async () => {
  let looks = 0;
  // The first look follows the lost answer; the second opens the next call, which still uses this
  // callback. The epoch changes during it, so that call stops before sending.
  await say(['cutBefore'], () => void (++looks === 2 && (mockEpoch += 1)));
  await say(['answered']);
  expect(stored).toEqual([]);
});
