/*
 * Checks how the typed getters of `ab` read flags through a mocked client, which looks them up in
 * `flags` and is gone while `mockState.isReady` is false.
 */
import { ab } from './ab';

interface Flag {
  enabled: boolean;
  variant?: string;
  payload?: unknown;
}
const flags: Partial<Record<string, Flag>> = {
  plan: { enabled: true, variant: 'gold', payload: 'ignored' },
  greeting: { enabled: true, payload: { value: 'Hello', note: 'for testers' } },
  limit: { enabled: true, payload: { value: 5 } },
  off: { enabled: false, payload: true },
  list: { enabled: true, payload: [1, 2] },
};
const mockClient = { getFeatureFlagResult: (key: string) => flags[key] };
const mockState = { isReady: true };
// Jest hoists this call above the constants, and lets the factory use outer variables only if
// their names begin with `mock`.
jest.mock('@/platform/analyticsClient', () => ({
  existingAnalyticsClient: () => (mockState.isReady ? mockClient : undefined),
}));

it('reads a flag as the type that is asked for', () => {
  expect([' plan ', 'greeting', 'limit', 'off', ' '].map((key) => ab.getString(key))).toEqual([
    ...['gold', 'Hello'],
    ...[null, null, null],
  ]);
  // `greeting` unwraps to a string and `list` is an array, so both give the fallback 3.
  expect(['limit', 'greeting', 'list', 'none'].map((key) => ab.getNumber(key, 3))).toEqual([5, 3, 3, 3]);
  // `off` gives false although its payload is true, because `enabled` comes first.
  expect(['plan', 'off', 'none'].map((key) => ab.getBoolean(key, true))).toEqual([true, false, true]);
  expect(ab.getSerializable('limit', JSON.stringify)).toBe('{"value":5}');
});

it('gives the fallback for what cannot be known', () => {
  const fail = () => {
    throw new Error('unreadable');
  };
  expect(ab.getSerializable('list', fail)).toBeNull();
  expect(ab.getSerializable('none', () => 'parsed')).toBeNull();
  mockState.isReady = false;
  expect([ab.getString('plan', 'x'), ab.getNumber('limit'), ab.getBoolean('plan')]).toEqual(['x', 0, false]);
});
