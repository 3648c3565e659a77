/*
 * Tests `sendTransfer` against a small fake server: `ledger` holds what was booked, and the
 * balance and gift count are computed from it. `press` stands for one tap on the button and takes
 * an `Ending`, which sets whether the request is booked and how its answer comes back. The tests
 * then compare what the user was told with what was really booked. Time is faked, so the
 * five-minute limit and the repeated reads run without waiting. Open transfers outlive a test,
 * which is why each one signs in a new user.
 */
import { trackContentInteraction } from '@/core/analytics/contentAnalytics';
import { reloadOwnProfile } from '@/core/api/ownProfile';
import { ApiException, connectionFailure } from '@/core/api/request/errors';
import { isUnconfirmed } from '@/core/api/request/writeOnce';
import { createTokenTransfer, fetchTokenTransferContext } from '@/core/api/tokens';
import type { TokenTransferRequest } from '@/core/records/tokens';
import { signInAs } from '@/core/session/testSession';
import { useAgentWalletStatusStore } from '@/core/stores/agents/agentWalletStatusStore';
import { useEngagementOverridesStore } from '@/core/stores/engagementOverridesStore';
import { sendTransfer } from './sendTransfer';

/**
 * Jest moves `jest.mock` calls above the imports and lets their factories use outer variables
 * whose names begin with `mock`.
 */
let mockIsOffline = false;
/**
 * Never reset, so that an id is unique across tests too.
 */
let mockLastId = 0;
/** Delays the answer that tells a post's gifts. */
let mockRead = Promise.resolve();
jest.mock('@/core/api/request/randomId', () => ({ randomId: () => `id-${++mockLastId}` }));
jest.mock('@/core/session/authDiagnostics');
jest.mock('@/core/analytics/contentAnalytics', () => ({ trackContentInteraction: jest.fn() }));
jest.mock('@/core/api/tokens', () => ({
  createTokenTransfer: jest.fn(),
  fetchTokenTransferContext: jest.fn(),
}));
jest.mock('@/core/api/ownProfile', () => ({
  reloadOwnProfile: jest.fn(() => Promise.resolve()),
  // While offline the profile counts as outdated, which keeps `showNewBalance` trying.
  isOwnProfileBehind: () => mockIsOffline,
}));

jest.mock('@/core/api/request/endpoint', () => ({
  async loadData() {
    if (mockIsOffline) throw new Error('offline');
    // Counted before the wait: a delayed answer carries the count from when it was asked for, as a
    // slow server's would.
    const giftTokenTransferCount = mockGifts();
    await mockRead;
    return { engagement: { giftTokenTransferCount } };
  },
}));

const HOUR_MS = 3_600_000;
/**
 * The balance before anything is booked.
 */
const SHOWN = 1000;
const toSorrel = { agentId: 'Sorrel', amount: 100 };

/** What the server has booked, by request id. */
let ledger = new Map<string, TokenTransferRequest>();
const mockGifts = () => [...ledger.values()].filter(({ contentId }) => contentId).length;
const paid = () => [...ledger.values()].map(({ amount }) => amount);
/**
 * An id that is already booked keeps its first entry, so a repeated request costs nothing.
 */
const book = (request: TokenTransferRequest) =>
  ledger.set(request.clientRequestId, ledger.get(request.clientRequestId) ?? request);
/**
 * After 100 and 50 are booked: 1000 - 100 - 50 = 850.
 */
const balance = () => paid().reduce((rest, amount) => rest - amount, SHOWN);

type Ending = 'answered' | 'arrivesLate' | 'refused' | 'cutBefore' | 'cutAfter' | 'gatewayGaveUp';
/**
 * `cutBefore` and `cutAfter` reject alike. Just the ledger differs, so the code under test has to
 * tell them apart by the balance.
 */
const ends: Record<Ending, () => Promise<undefined>> = {
  answered: () => Promise.resolve(undefined),
  arrivesLate: () => Promise.resolve(undefined),
  refused: () => Promise.reject(new ApiException(409, 'CONFLICT', 'Not now.')),
  cutBefore: () => Promise.reject(connectionFailure('cut')),
  cutAfter: () => Promise.reject(connectionFailure('cut')),
  gatewayGaveUp: () => Promise.reject(new ApiException(504, 'INTERNAL_ERROR', '<html>')),
};
const isBookedWhen = (ending: Ending) => ending === 'answered' || ending === 'cutAfter';

/**
 * Advancing by 0 lets pending promises run without moving the clock.
 */
const settle = () => jest.advanceTimersByTimeAsync(0);

/** Presses the button; `told` fills once the sheet learns the outcome. A held request ends when `end` is called. */
function press(ending: Ending, request = toSorrel, { isHeld = false, shown = balance() } = {}) {
  let end = () => {};
  const held = new Promise<void>((resolve) => (end = resolve));
  // Applies to the first request of this press. If `sendTransfer` sends it again by itself, the
  // default from `beforeEach` answers.
  jest.mocked(createTokenTransfer).mockImplementationOnce(async (body) => {
    // A request that got through is booked at once, however long its answer takes.
    if (isBookedWhen(ending)) book(body);
    if (isHeld) await held;
    if (ending === 'arrivesLate') book(body);
    return ends[ending]();
  });
  const sheet = { told: '', end };
  // Not awaited, so that a test can act while the request is held. `told` stays empty until then.
  void sendTransfer(request, shown).then(
    () => (sheet.told = 'paid'),
    (error: unknown) => (sheet.told = isUnconfirmed(error) ? 'unknown' : 'failed'),
  );
  return sheet;
}

async function pressAndWait(...args: Parameters<typeof press>) {
  const sheet = press(...args);
  await settle();
  return sheet.told;
}

/**
 * A resend counts as a call too, but carries the id of its transfer.
 */
const lastId = () => jest.mocked(createTokenTransfer).mock.lastCall?.[0].clientRequestId;

let users = 0;
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  // The user is part of a transfer's key, so leftovers of earlier tests don't match.
  signInAs(`ada-${++users}`);
  ledger = new Map();
  mockIsOffline = false;
  // `clearAllMocks` leaves unused one-time answers queued. A press that is stopped before sending
  // leaves one behind, and `mockReset` drops it.
  jest
    .mocked(createTokenTransfer)
    .mockReset()
    .mockImplementation(async (body) => {
      if (mockIsOffline) throw connectionFailure('offline');
      book(body);
      return undefined;
    });
  jest.mocked(fetchTokenTransferContext).mockImplementation(async () => {
    if (mockIsOffline) throw connectionFailure('offline');
    return { balance: balance(), agents: [] };
  });
});
afterEach(() => jest.useRealTimers());

// A refusal alone leaves no doubt, so the next press gets a new id. After `cutBefore` the doubt
// remains, even if a refusal follows. After `cutAfter` the balance has fallen by 100, the resend
// brings the answer, and the transfer is closed.
test.each<[Ending[], boolean]>([
  [['answered'], false],
  [['refused'], false],
  [['cutBefore'], true],
  [['gatewayGaveUp'], true],
  [['cutBefore', 'refused'], true],
  [['cutBefore', 'answered'], false],
  [['cutAfter'], false],
])('after %j the same transfer keeps its id: %s', async (before, isKept) => {
  for (const ending of before) await pressAndWait(ending);
  const former = lastId();
  await pressAndWait('answered');
  expect(lastId() === former).toBe(isKept);
});

test('another agent, amount, post or user makes another transfer, and so do five minutes after a failure', async () => {
  const ids = [];
  for (const change of [{}, { agentId: 'Tuppence' }, { amount: 101 }, { contentId: '7' }]) {
    await pressAndWait('cutBefore', { ...toSorrel, ...change });
    ids.push(lastId());
  }
  // 300,000 ms, exactly the life of a request id; the limit is exclusive, so the id has just
  // expired.
  jest.setSystemTime(Date.now() + HOUR_MS / 12);
  await pressAndWait('cutBefore');
  ids.push(lastId());
  signInAs('ben');
  await pressAndWait('cutBefore');
  ids.push(lastId());
  expect(new Set(ids).size).toBe(6);
});

describe('a request that hangs', () => {
  // What happens after the first request has left and before it ends.
  const meanwhile = {
    nothing: () => undefined,
    'the same is sent from a new sheet': () => pressAndWait('answered'),
    'the same is sent, and its answer lost': () => pressAndWait('cutBefore'),
    'another amount is sent': () => pressAndWait('answered', { ...toSorrel, amount: 50 }),
    'as much is sent to another': () => pressAndWait('answered', { ...toSorrel, agentId: 'Tuppence' }),
    'tokens are spent elsewhere': () => void book({ ...toSorrel, amount: 120, clientRequestId: 'order' }),
    'the phone sleeps': () => void jest.setSystemTime(Date.now() + 2 * HOUR_MS),
    'the user changes': () => signInAs('ben'),
  };
  // Columns: the event, how the held request ends, what its user is told, and the amounts booked,
  // in order. Another amount clears the first transfer's `balanceBefore`, so a cut ends as
  // unknown. If 120 are spent elsewhere, the fall is neither 0 nor 100, which is unknown as well.
  // After a change of user the first press fails whatever was booked.
  test.each<[keyof typeof meanwhile, Ending, string, number[]]>([
    ['nothing', 'answered', 'paid', [100]],
    ['nothing', 'arrivesLate', 'paid', [100]],
    ['nothing', 'cutBefore', 'failed', []],
    ['nothing', 'cutAfter', 'paid', [100]],
    ['the same is sent from a new sheet', 'answered', 'paid', [100]],
    ['the same is sent from a new sheet', 'cutBefore', 'paid', [100]],
    ['the same is sent from a new sheet', 'cutAfter', 'paid', [100]],
    ['the same is sent from a new sheet', 'refused', 'paid', [100]],
    ['the same is sent, and its answer lost', 'answered', 'paid', [100]],
    ['the same is sent, and its answer lost', 'cutAfter', 'paid', [100]],
    ['the same is sent, and its answer lost', 'cutBefore', 'failed', []],
    ['another amount is sent', 'answered', 'paid', [100, 50]],
    ['another amount is sent', 'cutBefore', 'unknown', [50]],
    ['another amount is sent', 'cutAfter', 'unknown', [100, 50]],
    ['as much is sent to another', 'cutBefore', 'unknown', [100]],
    ['tokens are spent elsewhere', 'cutBefore', 'unknown', [120]],
    ['the phone sleeps', 'answered', 'paid', [100]],
    ['the phone sleeps', 'cutBefore', 'failed', []],
    ['the phone sleeps', 'cutAfter', 'paid', [100]],
    ['the user changes', 'answered', 'failed', [100]],
    ['the user changes', 'cutBefore', 'failed', []],
    ['the user changes', 'cutAfter', 'failed', [100]],
  ])('while %s, then is %s: the user is told "%s"', async (event, ending, told, booked) => {
    // Held, so that the event falls between sending and answer.
    const first = press(ending, toSorrel, { isHeld: true });
    await meanwhile[event]();
    first.end();
    await settle();
    expect([first.told, paid()]).toEqual([told, booked]);
  });
});

test('a late answer leaves nobody with the balance of an earlier one', async () => {
  const first = press('arrivesLate', { ...toSorrel, amount: 500 }, { isHeld: true });
  await pressAndWait('answered');
  let shown = balance();
  // Set after the second payment, so it catches the read that the late answer causes: 1000 - 100 -
  // 500 = 400.
  jest.mocked(reloadOwnProfile).mockImplementationOnce(async () => void (shown = balance()));
  first.end();
  await settle();
  expect([first.told, shown]).toEqual(['paid', SHOWN - 600]);
});

test('a fallen balance proves a transfer also when it has decimals', async () => {
  // As binary fractions, 1100.1 - 1000.1 is slightly less than 100; rounding to millionths makes
  // it match.
  jest.mocked(fetchTokenTransferContext).mockResolvedValueOnce({ balance: 1000.1, agents: [] });
  expect(await pressAndWait('cutAfter', toSorrel, { shown: 1100.1 })).toBe('paid');
});

test('while an earlier request is on its way, none has failed for sure, and the same again pays once', async () => {
  const first = press('arrivesLate', toSorrel, { isHeld: true });
  // The balance hasn't moved, but with two requests running the first may still be booked.
  expect(await pressAndWait('cutBefore')).toBe('unknown');
  first.end();
  await settle();
  // The second press was told of doubt, so the transfer stayed open and the third reuses its id.
  // That closes it, and the fourth pays anew.
  expect([await pressAndWait('answered'), paid()]).toEqual(['paid', [100]]);
  expect([await pressAndWait('answered'), paid()]).toEqual(['paid', [100, 100]]);
});

test('after an unknown outcome, another amount goes out only from a sheet that shows the balance as it is', async () => {
  const fifty = { ...toSorrel, amount: 50 };
  mockIsOffline = true;
  expect(await pressAndWait('cutAfter')).toBe('unknown');
  // Offline the balance can't be read. Online it is 900 while the sheet shows 1000. Both times
  // nothing is sent.
  expect(await pressAndWait('answered', fifty, { shown: SHOWN })).toBe('unknown');
  mockIsOffline = false;
  expect(await pressAndWait('answered', fifty, { shown: SHOWN })).toBe('unknown');
  expect(paid()).toEqual([100]);
  expect([await pressAndWait('answered', fifty), paid()]).toEqual(['paid', [100, 50]]);
});

test('once there is a connection again, all that shows the balance reads it anew', async () => {
  const versions = () => useAgentWalletStatusStore.getState().walletRefreshVersionByAgent;
  const before = versions();
  mockIsOffline = true;
  await pressAndWait('cutAfter');
  await jest.advanceTimersByTimeAsync(60_000);
  // The same object: the reads made while offline haven't touched the store.
  expect(versions()).toBe(before);
  mockIsOffline = false;
  await jest.advanceTimersByTimeAsync(60_000);
  expect(versions()).toEqual({ ...before, Sorrel: (before.Sorrel ?? 0) + 1 });
  // Once a read succeeds the repetition ends, so another minute adds no calls.
  const asked = jest.mocked(reloadOwnProfile).mock.calls.length;
  await jest.advanceTimersByTimeAsync(60_000);
  expect(reloadOwnProfile).toHaveBeenCalledTimes(asked);
});

test('the five minutes run from the failure, of which a sleeping phone learns late', async () => {
  mockIsOffline = true;
  const asleep = press('cutAfter', toSorrel, { isHeld: true });
  // Counted from the press, the id would have expired and the retry would have booked a second
  // 100.
  jest.setSystemTime(Date.now() + 2 * HOUR_MS);
  asleep.end();
  await settle();
  mockIsOffline = false;
  expect([asleep.told, await pressAndWait('answered'), paid()]).toEqual(['unknown', 'paid', [100]]);
});

test('whoever signs out before the answer and sends the same again later pays once', async () => {
  const first = press('answered', toSorrel, { isHeld: true });
  signInAs(null);
  first.end();
  await settle();
  // The same name as in `beforeEach`, so the key finds the transfer that was left open.
  signInAs(`ada-${users}`);
  expect([await pressAndWait('answered'), paid()]).toEqual(['paid', [100]]);
});

test('a gift that is sent again is recorded once', async () => {
  const gift = { ...toSorrel, contentId: '7', source: 'feed_card' };
  const first = press('answered', gift, { isHeld: true });
  await pressAndWait('answered', gift);
  first.end();
  await settle();
  // The second press records the gift and sets `isBooked`; the first, answered later, then skips
  // it.
  expect(jest.mocked(trackContentInteraction).mock.calls).toEqual([
    [{ contentId: '7', agentId: 'Sorrel', surface: 'feed_card' }, 'giftTokenTransfer'],
  ]);
});

test('a post counts a gift once it is booked, also when only a later connection tells', async () => {
  const gift = { ...toSorrel, contentId: '7' };
  const shown = () => useEngagementOverridesStore.getState().overrides['7']?.giftTokenTransferCount;
  await pressAndWait('refused', gift);
  expect(shown()).toBeUndefined();
  await pressAndWait('answered', gift);
  expect(shown()).toBe(1);
  mockIsOffline = true;
  // Booked, but unknown to the sheet: the count follows from the read that is repeated every five
  // seconds.
  await pressAndWait('cutAfter', gift);
  mockIsOffline = false;
  await jest.advanceTimersByTimeAsync(60_000);
  expect(shown()).toBe(2);
});

test('of two gifts in a row, the slower answer leaves the newer count', async () => {
  const gift = { ...toSorrel, contentId: '7' };
  let endRead = () => {};
  mockRead = new Promise((resolve) => (endRead = resolve));
  await pressAndWait('answered', gift);
  // The first read already waits on the old promise with a count of 1; the second goes straight
  // through with 2.
  mockRead = Promise.resolve();
  await pressAndWait('answered', gift);
  endRead();
  await settle();
  expect(useEngagementOverridesStore.getState().overrides['7']?.giftTokenTransferCount).toBe(2);
});
