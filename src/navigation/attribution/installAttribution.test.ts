/*
 * Tests the attribution client against a fake service whose listeners the tests call themselves.
 * The client keeps its state in module variables, so the order of the tests matters: the first one
 * starts the client and thereby registers the listeners that the later ones use. Navigation and
 * the server call are mocked, while the payload reader, the tap check and the invite store are the
 * real ones.
 */
import Constants from 'expo-constants';
import { router } from 'expo-router';
import { syncAppsFlyerAttribution } from '@/core/api/account';
import { wait } from '@/core/commands/wait';
import { usePendingActivationInviteStore } from '@/core/stores/newcomer/pendingActivationInviteStore';
import { attribution } from '@/platform/linking/attribution';
import { storage } from '@/platform/storage';
import { redirectSystemPath } from '../links/incomingLinks';
import { getAppsFlyerUid, initAppsFlyer, track } from './installAttribution';
import { clearAppsFlyerAttribution, getAppsFlyerAttributionParams } from './installAttributionStorage';

jest.mock('expo-router', () => ({ router: { navigate: jest.fn() } }));
// Keeps the real settings except for the host of short links, which the links further down use.
jest.mock('@/platform/settings', () => ({
  settings: { ...jest.requireActual('@/platform/settings').settings, shortLinkHost: 'short.test' },
}));
jest.mock('@/core/api/account', () => ({ syncAppsFlyerAttribution: jest.fn(async () => ({})) }));

type Listener = (payload: unknown) => void;
/**
 * Jest moves the mock factories above the imports and lets them refer to outside variables whose
 * names start with "mock". The factory below touches this object inside functions only, so it is
 * read after it has been set up.
 */
const mockService: { deliver?: Listener; deliverLink?: Listener; deviceId: () => Promise<string> } = {
  deviceId: async () => ' device-1 ',
};
jest.mock('@/platform/linking/attribution', () => ({
  attribution: {
    // Keeps the client's listener, so that a test can play the service by calling it.
    onInstallConversion: (listener: Listener) => void (mockService.deliver = listener),
    onDeepLink: (listener: Listener) => void (mockService.deliverLink = listener),
    initialize: jest.fn(),
    start: jest.fn(),
    readDeviceId: () => mockService.deviceId(),
    // Without an advertising id the client reports limitAdTracking as true, which a later test
    // expects.
    readAdvertisingId: async () => null,
    logEvent: jest.fn(async () => {}),
  },
}));

const told: string[] = [];
const analytics = {
  setUserProperties: jest.fn(),
  track: (event: string) => void told.push(event),
};
/**
 * Replaces the build's extra settings. The client reads its keys at each initAppsFlyer call, so a
 * test can change them between two calls.
 */
const configure = (appsflyer: object) => {
  if (!Constants.expoConfig) throw new Error('The test run has no build configuration');
  Constants.expoConfig.extra = { appsflyer };
};

it('stays off unless the build has both of its keys, and starts once', async () => {
  // A blank id counts as missing, so the client stays off, and the event tracked next is dropped
  // instead of kept for later.
  configure({ devKey: 'key', iosAppId: ' ' });
  initAppsFlyer(analytics);
  track('login', { method: 'email' });
  expect(await getAppsFlyerUid()).toBeUndefined();
  expect(attribution.initialize).not.toHaveBeenCalled();
  expect(attribution.logEvent).not.toHaveBeenCalled();

  configure({ devKey: 'key', iosAppId: '42' });
  initAppsFlyer(analytics);
  initAppsFlyer(analytics);
  expect(attribution.start).toHaveBeenCalledTimes(1);
  // The name is trimmed, and the null value and the empty key are left out, so that just the
  // method remains.
  track(' login ', { method: 'email', agent: null, '': 1 });
  expect(jest.mocked(attribution.logEvent).mock.calls).toEqual([['login', { method: 'email' }]]);
});

it('opens the link that both listeners bring once, and hands on the rest', async () => {
  // Starting the client in the test before has already sent the device context once.
  jest.mocked(syncAppsFlyerAttribution).mockClear();
  const payload = {
    is_first_launch: true,
    af_dp: '/chat/3',
    deep_link_value: 'bounty_referral',
    deep_link_sub1: 'Ab12Cd',
  };
  // One payload comes in through both listeners: one navigation follows, but two first-attribution
  // events, since analytics hears of both deliveries.
  mockService.deliver?.(payload);
  mockService.deliverLink?.(payload);
  await wait();

  expect(jest.mocked(router.navigate).mock.calls.map(([path]) => path)).toEqual([
    expect.stringMatching(/^\/world\?pendingDeepLink=%2Fchat%2F3&pendingDeepLinkNonce=\d+$/),
  ]);
  expect(usePendingActivationInviteStore.getState().inviteCode).toBe('Ab12Cd');
  expect(told.filter((event) => event === 'af_first_attribution')).toHaveLength(2);
  // The channel is the invite code because deep_link_sub1 takes precedence as the channel. The
  // device id has lost the spaces around it.
  expect(await getAppsFlyerAttributionParams()).toMatchObject({
    channel: 'Ab12Cd',
    appsflyer_uid: 'device-1',
  });
  expect(syncAppsFlyerAttribution).toHaveBeenCalledWith(
    'android',
    expect.objectContaining({ appsflyerUid: 'device-1', limitAdTracking: true }),
  );
});

describe('a short link opens once for each tap', () => {
  const receive = (link: string) =>
    redirectSystemPath({ path: link, initial: false }).includes('pendingDeepLink');
  /** The reports of a tap; each returns whether it opens the target. */
  const reports = {
    system: (target: string) => receive(`https://short.test/x?af_dp=${target}`),
    systemWithoutTarget: () => receive('https://short.test/x'),
    // The client navigates before it first waits for anything, so the calls can be counted right
    // after the delivery.
    service(target: string) {
      jest.mocked(router.navigate).mockClear();
      mockService.deliverLink?.({ af_dp: target });
      return jest.mocked(router.navigate).mock.calls.length > 0;
    },
  };
  type Report = keyof typeof reports;

  it.each<[string, Report[][], Report[]]>([
    [
      'the system reports first',
      [
        ['system', 'service', 'service'],
        ['system', 'service'],
      ],
      ['system', 'system'],
    ],
    [
      'the service reports first',
      [
        ['service', 'system'],
        ['service', 'system'],
      ],
      ['service', 'system'],
    ],
    [
      'only the service knows the target',
      [
        ['systemWithoutTarget', 'service'],
        ['systemWithoutTarget', 'service'],
      ],
      ['service', 'service'],
    ],
    [
      'it has led to the install',
      [
        ['service', 'service'],
        ['system', 'service'],
      ],
      ['service', 'system'],
    ],
  ])('when %s', (name, taps, openers) => {
    // Gives the case its own target, so that taps remembered from another case can't affect it.
    const target = `/chat/${name.replaceAll(' ', '-')}`;
    // The taps are a minute apart: index 0 sets the clock to 0 ms and index 1 to 60,000 ms. What
    // remains of a tap are the reports that opened the target.
    const opened = taps.map((tap, minutes) => {
      jest.spyOn(Date, 'now').mockReturnValue(minutes * 60_000);
      return tap.filter((report) => reports[report](target));
    });
    // Exactly one report may open the target per tap. With the system first, the result is
    // [['system'], ['system']], though five reports came in.
    expect(opened).toEqual(openers.map((opener) => [opener]));
    jest.restoreAllMocks();
  });
});

it('does not wait long for the id of the device', async () => {
  jest.useFakeTimers();
  // This promise never settles, so just the time limit can end the wait. The client is still
  // running from the first test; otherwise the id would be undefined without any wait.
  mockService.deviceId = () => new Promise(() => {});
  const id = getAppsFlyerUid();
  await jest.advanceTimersByTimeAsync(1500);
  expect(await id).toBeUndefined();
  jest.useRealTimers();
});

describe('what is kept of an install', () => {
  // Must match the key that the storage module uses, since the tests write there directly.
  const KEY = 'appsflyer.attribution.v1';
  const valid = { version: 1, params: { channel: 'mail' }, receivedAt: '2026-01-01T00:00:00Z' };

  it.each([
    ['another version', { ...valid, version: 2 }],
    ['no time', { ...valid, receivedAt: ' ' }],
    ['nothing but a user', { ...valid, params: { user_id: 'user_1' } }],
  ])('is thrown away with %s', async (_, stored) => {
    await storage.setItem(KEY, JSON.stringify(stored));
    expect(await getAppsFlyerAttributionParams()).toBeUndefined();
    // Reading an entry that can't be used also removes it.
    expect(await storage.getItem(KEY)).toBeNull();
  });

  it('stays until it is cleared', async () => {
    await storage.setItem(KEY, JSON.stringify(valid));
    // The caller gets the params alone, without the version and the time stored around them.
    expect(await getAppsFlyerAttributionParams()).toEqual({ channel: 'mail' });
    await clearAppsFlyerAttribution();
    expect(await getAppsFlyerAttributionParams()).toBeUndefined();
  });
});
