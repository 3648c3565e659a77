import { activateAndAwaitToken } from '@/core/session/token';
import { authenticateWithSocialProvider, SOCIAL_AUTH_PROVIDERS, type ProviderAnswer } from './socialAuth';

jest.mock('@/core/session/token', () => ({ activateAndAwaitToken: jest.fn(async () => undefined) }));
// The real one reads the build's configuration, which a test run lacks.
jest.mock('expo-auth-session', () => ({ makeRedirectUri: () => 'kestova://sso-callback' }));
jest.mock('@/platform/settings', () => ({
  settings: { auth: { googleWebClientId: 'web', googleIosClientId: 'ios' } },
}));

const { google, discord } = SOCIAL_AUTH_PROVIDERS;
const setActive = async () => undefined;
const session = { createdSessionId: 'sess_1', setActive };

const enter = (provider: typeof google, answer: ProviderAnswer) => {
  const startSSOFlow = jest.fn(async () => answer);
  const startNativeFlow = provider === google ? jest.fn(async () => answer) : undefined;
  const result = authenticateWithSocialProvider(provider, { startSSOFlow, startNativeFlow });
  return { result, startSSOFlow, startNativeFlow };
};

test('Google opens the phone’s account sheet, the others their page', async () => {
  const sheet = enter(google, session);
  expect(await sheet.result).toEqual({ signedUp: false });
  expect(sheet.startSSOFlow).not.toHaveBeenCalled();

  const page = enter(discord, session);
  await page.result;
  expect(page.startSSOFlow).toHaveBeenCalledWith({
    strategy: 'oauth_discord',
    redirectUrl: 'kestova://sso-callback',
  });
  expect(activateAndAwaitToken).toHaveBeenLastCalledWith({ sessionId: 'sess_1', setActive });
});

test.each<[string, typeof google, ProviderAnswer, object | null]>([
  ['a closed sheet', google, { createdSessionId: null }, null],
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

test('a page that ends without a session is a failure', async () => {
  const answer = { createdSessionId: null, authSessionResult: { type: 'success' } };
  await expect(enter(discord, answer).result).rejects.toThrow(
    'Discord authentication did not create a session.',
  );
  await expect(enter(discord, { createdSessionId: 'sess_1' }).result).rejects.toThrow('cannot activate it.');
});
