/*
 * Checks which calls `AnalyticsIdentity` makes, and in what order, as users sign in, change and
 * sign out. The mocks write to one shared `mockLog`, and `took` empties it, so an expectation sees
 * only what happened since the last one.
 */
import { AnalyticsIdentity } from './analyticsIdentity';

const mockLog: string[] = [];
const mockServer = { isReachable: true };
/** The stored install attribution. Reading and clearing it take a moment. */
const mockStored: { params?: object } = {};

jest.mock('@/core/analytics/analytics', () => ({
  analytics: {
    setUserId: (id: string) => mockLog.push(`identify ${id}`),
    setUserProperties: (properties: object) => mockLog.push(`properties ${JSON.stringify(properties)}`),
    logout: () => mockLog.push('logout'),
  },
}));
jest.mock('./ab', () => ({ ab: { refresh: async () => mockLog.push('flags'), reset: () => {} } }));
jest.mock('@/core/api/account', () => ({
  syncAppsFlyerAttribution: async () => {
    mockLog.push('report device');
    if (!mockServer.isReachable) throw new Error('offline');
  },
}));
jest.mock('@/navigation/attribution/installAttribution', () => ({
  getAppsFlyerDeviceContext: async () => ({ appsflyerUid: 'device-1' }),
  setUserId: () => {},
}));
/**
 * A timer fires only after the pending microtasks, so a test can act while the attribution is
 * still being read.
 */
const mockPause = () => new Promise((resolve) => setTimeout(resolve));
jest.mock('@/navigation/attribution/installAttributionStorage', () => ({
  getAppsFlyerAttributionParams: () => mockPause().then(() => mockStored.params),
  clearAppsFlyerAttribution: () => mockPause().then(() => void (mockStored.params = undefined)),
}));

const ada = { id: 'ada', source: 'clerk' };
const ben = { id: 'ben', source: 'clerk' };
const took = () => mockLog.splice(0);
/**
 * The log holds JSON text, so the order of the keys counts: the attribution comes last.
 */
const identified = (id: string, more = {}) =>
  `properties ${JSON.stringify({ user_id: id, auth_source: 'clerk', ...more })}`;

beforeEach(() => {
  took();
  mockServer.isReachable = true;
  mockStored.params = { channel: 'mail' };
});

it('identifies a user and reports the device once, however often it is told', async () => {
  const identity = new AnalyticsIdentity();
  await identity.sync(null);
  expect(took()).toEqual([]);
  await Promise.all([identity.sync(ada), identity.sync(ada)]);
  // A copy of the user changes nothing, because users are compared by id and not by object.
  await identity.sync({ ...ada });
  expect(took()).toEqual(['identify ada', 'report device', identified('ada', { channel: 'mail' }), 'flags']);
});

it('forgets one user before it learns of the next, and whence the first came', async () => {
  const identity = new AnalyticsIdentity();
  await identity.sync(ada);
  took();
  await identity.sync(ben);
  // Ben's properties have no `channel`: the sign-out cleared it, and `sync` waits for the clearing
  // before it reads.
  expect(took()).toEqual(['logout', 'identify ben', 'report device', identified('ben'), 'flags']);
});

it('gives up an identification that a sign-out overtakes, and begins anew after it', async () => {
  const identity = new AnalyticsIdentity();
  const first = identity.sync(ada);
  // One turn is enough for `sync` to log `identify ada`, but not for the attribution to arrive.
  await Promise.resolve();
  await identity.sync(null);
  await first;
  // Neither the device report nor the properties follow, since both steps check after their wait
  // that their stay is still the current one.
  expect(took()).toEqual(['identify ada', 'logout']);
  await identity.sync(ada);
  expect(took()).toContain('flags');
});

it('reports the device again after the server has not been reached', async () => {
  const identity = new AnalyticsIdentity();
  mockServer.isReachable = false;
  await identity.sync(ada);
  mockServer.isReachable = true;
  await identity.sync(ada);
  await identity.sync(ada);
  // The failed report and its repetition make two; the third sync finds the device already
  // reported.
  expect(took().filter((entry) => entry === 'report device')).toHaveLength(2);
});
