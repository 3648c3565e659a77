import { analytics } from '@/core/analytics/analytics';
import { registerNotificationDevice, unregisterNotificationDevice } from '@/core/api/notification';
import type { SignOutStep } from '@/core/session/signOut';
import { signInAs } from '@/core/session/testSession';
import { setInboxUnreadSummary, useInboxUnreadSummaryStore } from '@/core/stores/inboxUnreadSummaryStore';
import { device } from '@/platform/device/device';
import { badge } from '@/platform/notifications/badge';
import { push } from '@/platform/notifications/push';
import { resolveNativePushDevice } from '../shared/nativePushDevice';
import { registerNativePushDevice } from '../shared/registerNativePushDevice';
import { startPushSession } from './pushSession';
import { forgetRegisteredDevice, unregisterGuestDevice } from './registrationSync';

let mockSignOutStep: SignOutStep;
const mockPhaseListeners = new Set<(phase: string) => void>();
jest.mock('@/platform/notifications/push');
jest.mock('@/platform/notifications/badge');
jest.mock('@/platform/device/device', () => ({ device: {} }));
jest.mock('@/core/api/notification');
jest.mock('@/core/api/request/headers', () => ({ deviceId: async () => 'installation' }));
jest.mock('@/core/analytics/analytics', () => ({ analytics: { track: jest.fn() } }));
jest.mock('@/core/session/signOut', () => ({
  beforeSignOut: (step: SignOutStep) => ((mockSignOutStep = step), () => undefined),
}));
jest.mock('@/platform/app/appState', () => ({
  appState: {
    subscribe(listener: (phase: string) => void) {
      mockPhaseListeners.add(listener);
      return () => mockPhaseListeners.delete(listener);
    },
  },
}));

const register = jest.mocked(registerNotificationDevice);
const unregister = jest.mocked(unregisterNotificationDevice);
const pass = (ms = 0) => jest.advanceTimersByTimeAsync(ms);
const after = (ms: number) => () => new Promise<undefined>((resolve) => setTimeout(resolve, ms));
const tokens = () => register.mock.calls.map(([{ deviceToken }]) => deviceToken);
const showUnread = (total: number) =>
  setInboxUnreadSummary({
    total,
    unreadHomeMessageCount: 2,
    messageInboxUnreadSummary: { likesSaves: 0, newFollowers: 0, commentsMentions: 0, system: 0 },
    conversationEntryUnreadSummary: null,
  });

let endSession = (): void => undefined;
async function signIn(identity = 'ada') {
  endSession();
  endSession = startPushSession(identity);
  await pass();
}
async function returnToForeground() {
  for (const enter of [...mockPhaseListeners]) enter('active');
  await pass();
}

let icon = 0;
const log = jest.spyOn(console, 'info').mockImplementation();

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  Object.assign(device, {
    os: 'android',
    isPhysical: true,
    hasGms: async () => true,
    hasHms: async () => false,
  });
  jest.mocked(badge.set).mockImplementation(async (count) => ((icon = count), true));
  jest.mocked(badge.read).mockImplementation(async () => icon);
  forgetRegisteredDevice();
  useInboxUnreadSummaryStore.getState().reset();
});
afterEach(() => endSession());

describe('this phone', () => {
  it.each<[Partial<typeof device>, string]>([
    [{ isPhysical: false }, 'not_physical_device'],
    [{ hasGms: async () => false, hasHms: async () => true }, 'android_gms_unavailable'],
    [{ hasGms: () => Promise.reject(new Error('No answer')) }, 'android_gms_unavailable'],
  ])('is not even asked when it cannot receive pushes (%#)', async (traits, reason) => {
    Object.assign(device, traits);
    expect(await resolveNativePushDevice('request-if-needed')).toEqual({ status: 'unsupported', reason });
    expect(push.ensureChannel).not.toHaveBeenCalled();
    expect(push.readPermission).not.toHaveBeenCalled();
  });

  it('shows no question where only a granted permission counts', async () => {
    jest
      .mocked(push.readPermission)
      .mockResolvedValueOnce({ status: 'undetermined', granted: false, canAskAgain: true });
    expect(await resolveNativePushDevice('granted-only')).toEqual({
      status: 'permission_denied',
      canAskAgain: true,
    });
    expect(push.requestPermission).not.toHaveBeenCalled();
  });

  it('fails on a blank token', async () => {
    jest.mocked(push.readToken).mockResolvedValueOnce({ type: 'android', data: ' ' });
    expect(await resolveNativePushDevice('granted-only')).toEqual({
      status: 'failed',
      message: 'Empty native push token',
    });
  });
});

it('registers again only after a failure, for another user, or with a new token', async () => {
  register.mockRejectedValueOnce(new Error('Refused push-token'));
  await signIn();
  await returnToForeground();
  Object.assign(device, { osVersion: '17' });
  await returnToForeground();
  expect(register).toHaveBeenCalledTimes(2);
  await signIn('ben');
  jest.mocked(push.onTokenChange).mock.lastCall?.[0]({ type: 'android', data: ' renewed ' });
  await pass();
  expect(tokens()).toEqual(['push-token', 'push-token', 'push-token', 'renewed']);
  const told = JSON.stringify([log.mock.calls, jest.mocked(analytics.track).mock.calls]);
  expect(told).toContain('push_device_register_failed');
  expect(told).not.toMatch(/push-token|renewed/);
});

describe('a sign-out', () => {
  it('waits for a registration by the push task, then unregisters once', async () => {
    await signIn();
    const result = await resolveNativePushDevice('request-if-needed');
    register.mockImplementationOnce(after(2000));
    if (result.status === 'resolved') void registerNativePushDevice(result.device);
    void mockSignOutStep();
    await pass(1999);
    expect(unregister).not.toHaveBeenCalled();
    await pass(1);
    await unregisterGuestDevice();
    expect(unregister.mock.calls).toEqual([['push-token']]);
  });

  it('goes on after five seconds; when it fails, the count returns and the registration waits its turn', async () => {
    showUnread(3);
    await signIn();
    unregister.mockImplementationOnce(after(8000));
    const step = mockSignOutStep();
    await pass(1000);
    showUnread(4);
    await pass(4000);
    expect(icon).toBe(0);
    const restore = await step;
    await restore?.();
    await pass(2999);
    expect([icon, tokens().length]).toEqual([6, 1]);
    await pass(1);
    expect(tokens()).toHaveLength(2);
  });
});

describe('a phone that nobody is signed in to', () => {
  it('takes the token back before the next user reads theirs', async () => {
    const calls: string[] = [];
    jest
      .mocked(push.withdrawToken)
      .mockImplementationOnce(() => after(1000)().then(() => void calls.push('withdrawn')));
    jest
      .mocked(push.readToken)
      .mockImplementationOnce(async () => (calls.push('read'), { type: 'android', data: 'new' }));
    void unregisterGuestDevice();
    await signIn('ben');
    await pass(1000);
    expect([calls, tokens()]).toEqual([['withdrawn', 'read'], ['new']]);
  });

  it('leaves the next user theirs if its turn comes too late, and any phone that cannot get pushes', async () => {
    register.mockImplementationOnce(after(2000));
    await signIn();
    signInAs(null);
    void unregisterGuestDevice();
    signInAs('ben');
    await pass(2000);
    expect(push.withdrawToken).not.toHaveBeenCalled();
    jest.mocked(push.withdrawToken).mockRejectedValueOnce(new Error('No Firebase'));
    await unregisterGuestDevice();
    expect(push.withdrawToken).toHaveBeenCalledTimes(1);
  });
});

it('writes only the last of the counts that come at once', async () => {
  await signIn();
  for (const total of [10, 11, 12]) showUnread(total);
  await pass();
  expect(jest.mocked(badge.set).mock.calls).toEqual([[14]]);
});

it('writes a count once, unless the icon did not take it', async () => {
  await signIn();
  jest.mocked(badge.set).mockResolvedValueOnce(true);
  for (const total of [10, 10, 10, -5]) {
    showUnread(total);
    await pass();
  }
  expect(jest.mocked(badge.set).mock.calls).toEqual([[12], [12], [0]]);
});

it('corrects a count that a push has set while the app was away', async () => {
  await signIn();
  showUnread(-2);
  await pass();
  jest.mocked(badge.set).mockClear();
  icon = 3;
  await returnToForeground();
  showUnread(-2);
  await pass();
  expect(icon).toBe(0);

  // A needless 0 would take the notifications from an Android phone.
  await returnToForeground();
  showUnread(-2);
  await pass();
  expect(badge.set).toHaveBeenCalledTimes(1);
});
