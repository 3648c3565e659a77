/*
 * Checks on which days the store is asked for a rating, with a fake clock set to days of March
 * 2025. Version, store and analytics are mocks, while the state goes through `storage` under one
 * key, so later visits see what earlier ones wrote. The returned counts are running totals within
 * a test, not prompts per visit.
 */
import { analytics } from '@/core/analytics/analytics';
import { storage } from '@/platform/storage';
import { ensureAppReviewFirstOpenedDate, maybeRequestNextDayAppReviewAfterLogin } from './appReview';

const mockVersion = { name: '1.0' };
const mockStore = { available: true, requests: 0 };
jest.mock('@/core/api/request/headers', () => ({
  appVersionName: () => mockVersion.name,
  appVersionCode: () => '7',
}));
jest.mock('@/core/analytics/analytics', () => ({ analytics: { track: jest.fn() } }));
jest.mock('@/platform/app/storeReview', () => ({
  storeReview: {
    isAvailable: async () => mockStore.available,
    request: async () => void (mockStore.requests += 1),
  },
}));

/**
 * Must equal the key in `appReview.ts`, which doesn't export it.
 */
const KEY = '@appReview/prompt_state_v1';
const readState = async () => JSON.parse((await storage.getItem(KEY)) ?? 'null');

beforeEach(async () => {
  // These two stay real, because code that waits on them would hang: no test advances the timers.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] });
  await storage.removeItem(KEY);
  Object.assign(mockStore, { available: true, requests: 0 });
});
afterEach(() => jest.useRealTimers());

/** Visits a main tab on that day of March. Returns how often the store has been asked so far. */
async function visitOn(day: number): Promise<number> {
  // Months count from 0, so 2 is March. At 23:30 the UTC date is already the next one in zones
  // west of Greenwich, where a day not taken in local time would show.
  jest.setSystemTime(new Date(2025, 2, day, 23, 30));
  // Two calls at once must lead to one request, which is why the counts below rise by 1.
  await Promise.all([maybeRequestNextDayAppReviewAfterLogin(), maybeRequestNextDayAppReviewAfterLogin()]);
  return mockStore.requests;
}

it('asks on the second day, and again after an update', async () => {
  expect(await visitOn(7)).toBe(0);
  expect(await readState()).toEqual({ firstOpenedDate: '2025-03-07', hasRequestedReview: false });

  expect(await visitOn(8)).toBe(1);
  expect(analytics.track).toHaveBeenCalledWith('app_review_prompt_requested', {
    app_version_name: '1.0',
    app_version_code: '7',
    first_opened_date: '2025-03-07',
  });
  expect(await visitOn(9)).toBe(1);

  mockVersion.name = '1.1';
  expect(await visitOn(9)).toBe(2);
  expect(await readState()).toMatchObject({ firstOpenedDate: '2025-03-07', reviewedVersionName: '1.1' });
});

it('tries again when the store has no prompt to show', async () => {
  await ensureAppReviewFirstOpenedDate(new Date(2025, 2, 7));
  mockStore.available = false;
  expect(await visitOn(8)).toBe(0);
  mockStore.available = true;
  expect(await visitOn(8)).toBe(1);
});

// The first text is broken JSON; the others parse but lack a `firstOpenedDate`. Day 8 then counts
// as the first day, so nothing is asked.
it.each(['{', '5', 'null', '{"hasRequestedReview":true}'])('begins anew when %s is stored', async (text) => {
  await storage.setItem(KEY, text);
  expect(await visitOn(8)).toBe(0);
  expect(await readState()).toEqual({ firstOpenedDate: '2025-03-08', hasRequestedReview: false });
});
