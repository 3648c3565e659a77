import { fetchMyProfile } from '@/core/api/account';
import { giveUpOwnProfile } from '@/core/api/ownProfile';
import { decideOnboarding } from './gates';
import { checkOnboarding, PROFILE_CHECK_TIMEOUT_MS, useOnboardingCheck } from './onboardingCheck';

jest.mock('@/core/api/account', () => ({ fetchMyProfile: jest.fn() }));

const auth = { initialized: true, isAuthenticated: true, identity: 'u1', publicMetadata: null };
const store = { hasHydratedDraft: true, onboardingCompleted: false, hasShownOnboardingThisLaunch: false };
const completedMetadata = (completed: unknown) => ({ onboarding: { completed } });
const answer = (shouldShowOnboarding: boolean) => ({ initialized: true, shouldShowOnboarding });
const unknown = { initialized: false, shouldShowOnboarding: false };

type Known = Parameters<typeof decideOnboarding>[0];
test.each<[string, Partial<Known>, ReturnType<typeof decideOnboarding>]>([
  ['signed out', { auth: { ...auth, isAuthenticated: false } }, unknown],
  ['storage not read', { store: { ...store, hasHydratedDraft: false } }, unknown],
  ['completed on this phone', { store: { ...store, onboardingCompleted: true } }, answer(false)],
  ['put off', { store: { ...store, hasShownOnboardingThisLaunch: true } }, answer(false)],
  ['completed elsewhere', { auth: { ...auth, publicMetadata: completedMetadata(true) } }, answer(false)],
  ['a text is no true', { auth: { ...auth, publicMetadata: completedMetadata('true') } }, 'ask'],
  ['own profile, not completed', { profile: { id: 'u1', onboardingCompleted: false } }, answer(true)],
  ["somebody else's profile", { profile: { id: 'u2', onboardingCompleted: true } }, 'ask'],
])('%s', (_, known, expected) => {
  expect(decideOnboarding({ auth, store, profile: null, ...known })).toEqual(expected);
});

describe('asking the server', () => {
  const request = jest.mocked(fetchMyProfile);
  const status = () => useOnboardingCheck.getState().status;

  beforeEach(() => {
    jest.useFakeTimers();
    request.mockReset().mockReturnValue(new Promise(() => undefined));
    giveUpOwnProfile();
    useOnboardingCheck.setState({ sessionKey: null, status: 'idle', completed: false });
  });
  afterEach(() => jest.useRealTimers());

  test('all screens share one request', () => {
    checkOnboarding('u1:0');
    checkOnboarding('u1:0');
    checkOnboarding('u1:0', { again: true });
    expect(request).toHaveBeenCalledTimes(1);
  });

  test('a request without an end is given up, opens nothing, and is repeated when it matters', () => {
    checkOnboarding('u1:0');
    jest.advanceTimersByTime(PROFILE_CHECK_TIMEOUT_MS);
    expect(status()).toBe('unanswered');
    checkOnboarding('u1:0');
    expect(request).toHaveBeenCalledTimes(1);
    checkOnboarding('u1:0', { again: true });
    expect(request).toHaveBeenCalledTimes(2);
  });

  test('a refused request counts as not completed', async () => {
    const warn = jest.spyOn(console, 'warn').mockImplementation();
    request.mockRejectedValue(new Error('500'));
    checkOnboarding('u1:0');
    await jest.advanceTimersByTimeAsync(0);
    expect(useOnboardingCheck.getState()).toMatchObject({ status: 'resolved', completed: false });
    expect(warn).toHaveBeenCalledTimes(1);
  });
});
