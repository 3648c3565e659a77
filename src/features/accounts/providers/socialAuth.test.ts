/*
 * Checks how a social sign-in picks between account sheet and page, how it reads the answer, and
 * how it takes an answer that comes after the page has counted as closed. The session service, the
 * device and the link listener are mocks, while the flow lock and the choice of mode are the real
 * ones. The last test depends on the listener that socialAuth registers when it is imported, and
 * on the order of its own steps.
 */
import { wait } from '@/core/commands/wait';
import { activateAndAwaitToken } from '@/core/session/token';
import { onLink } from '@/platform/linking/links';
import { authenticateWithSocialProvider, SOCIAL_AUTH_PROVIDERS, type ProviderAnswer } from './socialAuth';

// Resolves without activating anything, so the tests can check which session would have been
// activated.
jest.mock('@/core/session/token', () => ({ activateAndAwaitToken: jest.fn(async () => undefined) }));
// The real one reads the build's configuration, which a test run lacks.
jest.mock('expo-auth-session', () => ({ makeRedirectUri: () => 'kestova://sso-callback' }));
jest.mock('@/platform/settings', () => ({
  settings: { auth: { googleWebClientId: 'web', googleIosClientId: 'ios' } },
}));

// Records the listener registered on import, so that a test can play the arriving link itself.
jest.mock('@/platform/linking/links', () => ({ onLink: jest.fn() }));
/**
 * The sign-in is transferable and has no session, so finishing it must go through signUp.create
 * and end with sess_2.
 */
const mockClient = {
  signIn: {
    id: 'sia_1',
    reload: jest.fn(),
    firstFactorVerification: { status: 'transferable' },
    createdSessionId: null,
  },
  signUp: { create: jest.fn(), createdSessionId: 'sess_2' },
};
jest.mock('@/core/session/authService', () => ({
  // mockSetActive is declared further down; that works because it is read when getAuthService is
  // called, not when the mock is set up.
  getAuthService: () => ({ client: mockClient, session: null, setActive: mockSetActive }),
}));

/**
 * Read at each call of hasGms, so a test can change it between cases.
 */
let mockHasGms = true;
jest.mock('@/platform/device/device', () => ({
  device: { os: 'android', hasGms: async () => mockHasGms },
}));

const { google, discord } = SOCIAL_AUTH_PROVIDERS;
const mockSetActive = async () => undefined;
const session = { createdSessionId: 'sess_1', setActive: mockSetActive };

/**
 * Only Google gets a native flow, so the other providers always open the page. No setActive is
 * passed beside the flows, which leaves the one in the answer as the only way to activate a
 * session.
 */
const enter = (provider: typeof google, answer: ProviderAnswer) => {
  const startSSOFlow = jest.fn(async () => answer);
  const startNativeFlow = provider === google ? async () => answer : undefined;
  return {
    result: authenticateWithSocialProvider(provider, { startSSOFlow, startNativeFlow }),
    startSSOFlow,
  };
};

test.each([
  ['Google opens the phone’s account sheet', google, true, 'sheet'],
  ['Google opens its page on a phone without Google’s services', google, false, 'page'],
  ['the others open their page', discord, true, 'page'],
])('%s', async (_, provider, hasGms, opened) => {
  mockHasGms = hasGms;
  const { result, startSSOFlow } = enter(provider, session);
  expect(await result).toEqual({ signedUp: false });
  expect(activateAndAwaitToken).toHaveBeenLastCalledWith({ sessionId: 'sess_1', setActive: mockSetActive });
  const request = { strategy: provider.strategy, redirectUrl: 'kestova://sso-callback' };
  // The sheet must not open the page as well: no call at all for 'sheet', exactly one with this
  // request for 'page'.
  expect(startSSOFlow.mock.calls).toEqual(opened === 'page' ? [[request]] : []);
});

// An outcome of null means the user has changed their mind. The two sign-up rows cover both signs
// of a new account: a session on signUp, and a sign-in with the status 'transferable'.
test.each<[string, typeof google, ProviderAnswer, object | null]>([
  ['a closed sheet', google, { createdSessionId: null, authSessionResult: { type: 'cancel' } }, null],
  ['a closed page', discord, { createdSessionId: null, authSessionResult: { type: 'dismiss' } }, null],
  ['a sign-up', discord, { ...session, signUp: { createdSessionId: 'sess_1' } }, { signedUp: true }],
  [
    'a sign-in that became a sign-up',
    discord,
    { ...session, signIn: { firstFactorVerification: { status: 'transferable' } } },
    { signedUp: true },
  ],
])('%s', async (_, provider, answer, outcome) => {
  expect(await enter(provider, answer).result).toEqual(outcome);
});

test('a page or sheet that ends without a session is a failure', async () => {
  // 'success' without a session cannot be the user's choice, so it must throw instead of giving
  // null.
  const answer = { createdSessionId: null, authSessionResult: { type: 'success' } };
  await expect(enter(discord, answer).result).rejects.toThrow(
    'Discord authentication did not create a session.',
  );
  await expect(enter(google, answer).result).rejects.toThrow('Google authentication did not');
  // Here a session exists, but neither the answer nor the caller brings a setActive.
  await expect(enter(discord, { createdSessionId: 'sess_1' }).result).rejects.toThrow('cannot activate it.');
});

test('an answer of the page signs in also after the page has counted as closed', async () => {
  // The listener does not hand back its promise, so the wait gives the work it started time to run
  // before anything is checked.
  const answerOfPage = async () => {
    for (const [listener] of jest.mocked(onLink).mock.calls) {
      listener('kestova://sso-callback?rotating_token_nonce=nonce_1');
    }
    await wait();
  };
  // The link arrives while the page is still open, when no attempt counts as left. Only the
  // 'dismiss' that follows stores the sign-in's id.
  const leavePage = (signIn: ProviderAnswer['signIn']) => {
    const startSSOFlow = async () => {
      await answerOfPage();
      return { createdSessionId: null, authSessionResult: { type: 'dismiss' }, signIn };
    };
    return authenticateWithSocialProvider(discord, { startSSOFlow });
  };
  // Nobody has opened a page, or another attempt has begun since.
  await answerOfPage();
  // Leaves sia_0 behind while the client holds sia_1, so the next link must be ignored.
  await leavePage({ id: 'sia_0' });
  await answerOfPage();
  expect(await leavePage(mockClient.signIn)).toBeNull();
  expect(mockClient.signIn.reload).not.toHaveBeenCalled();

  // The left attempt is now sia_1, the client's own sign-in, so this same link is taken at last:
  // reload with the nonce, transfer to a sign-up, then activate sess_2.
  await answerOfPage();
  expect(mockClient.signIn.reload).toHaveBeenCalledWith({ rotatingTokenNonce: 'nonce_1' });
  expect(mockClient.signUp.create).toHaveBeenCalledWith({ transfer: true });
  expect(activateAndAwaitToken).toHaveBeenLastCalledWith({ sessionId: 'sess_2', setActive: mockSetActive });
});
