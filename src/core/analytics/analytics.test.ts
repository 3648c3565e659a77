import { existingAnalyticsClient, getAnalyticsClient } from '@/platform/analyticsClient';
import { analytics, filterScalarParams } from './analytics';

const mockClient = {
  identify: jest.fn(),
  setPersonPropertiesForFlags: jest.fn(),
  capture: jest.fn(),
  reset: jest.fn(),
};
jest.mock('@/platform/analyticsClient', () => ({
  getAnalyticsClient: jest.fn(() => mockClient),
  existingAnalyticsClient: jest.fn(),
}));

beforeEach(() => {
  analytics.logout();
  jest.clearAllMocks();
});

describe('parameters', () => {
  it.each([
    ['names that merely begin like a denied one', { email_verified: true }, { email_verified: true }],
    ['zero, false and the text "0"', { a: 0, b: false, c: '0' }, { a: 0, b: false, c: '0' }],
    ['texts trimmed, names as given', { ' from ': ' inbox ' }, { ' from ': 'inbox' }],
  ])('keep %s', (_, params, kept) => {
    expect(filterScalarParams(params)).toEqual(kept);
  });

  it.each([
    ['a denied name in any case', { ' EMAIL ': 'a@b.c', Token: 'x' }],
    ["the service's own names", { $set: 'x', ' $ip': 1 }],
    ['blank names and texts', { ' ': 'x', a: '  ' }],
    ['what is no scalar', { a: Number.NaN, b: null, c: { d: 1 }, e: [1], f: undefined }],
    ['nothing at all', undefined],
  ])('leave out %s', (_, params) => {
    expect(filterScalarParams(params)).toBeUndefined();
  });

  it('leave out what the caller denies besides', () => {
    expect(
      filterScalarParams({ User_Id: 'u', campaign: 'spring' }, { extraDeniedKeys: ['user_id'] }),
    ).toEqual({ campaign: 'spring' });
  });
});

it('captures events under their trimmed name, without parameters when none is left', () => {
  analytics.track(' feed_opened ', { position: 3 });
  analytics.track('feed_closed', { note: ' ', ratio: Number.NaN, nested: {} });
  analytics.track('  ');
  expect(mockClient.capture.mock.calls).toEqual([
    ['feed_opened', { position: 3 }],
    ['feed_closed', undefined],
  ]);
});

it('describes a user only while one is known', () => {
  const properties = { language: 'ja', email: 'a@b.c' };
  analytics.setUserProperties(properties);
  analytics.setUserId(' ');
  analytics.setUserProperties(properties);
  expect(mockClient.identify).not.toHaveBeenCalled();

  analytics.setUserId(' user_1 ');
  analytics.setUserProperties(properties);
  expect(mockClient.identify.mock.calls).toEqual([['user_1'], ['user_1', { language: 'ja' }]]);
  expect(mockClient.setPersonPropertiesForFlags).toHaveBeenCalledWith({ language: 'ja' }, false);

  analytics.logout();
  analytics.setUserProperties(properties);
  expect(mockClient.identify).toHaveBeenCalledTimes(2);
});

it('creates no client to sign out, and does without one', () => {
  analytics.logout();
  expect(getAnalyticsClient).not.toHaveBeenCalled();
  expect(existingAnalyticsClient).toHaveBeenCalled();

  jest.mocked(getAnalyticsClient).mockReturnValueOnce(undefined);
  expect(() => analytics.track('feed_opened')).not.toThrow();
});
