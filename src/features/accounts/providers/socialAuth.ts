import { makeRedirectUri } from 'expo-auth-session';
import { maybeCompleteAuthSession } from 'expo-web-browser';
import { Platform } from 'react-native';
import { messageOf } from '@/core/session/authDiagnostics';
import { getAuthService } from '@/core/session/authService';
import { activateAndAwaitToken } from '@/core/session/token';
import { APP_SCHEME } from '@/navigation/links/appScheme';
import { device } from '@/platform/device/device';
import { onLink } from '@/platform/linking/links';
import { settings } from '@/platform/settings';
import { resetAuthFlow, type SocialAuthMethod } from '../attempt/authFlowLock';
import { beginSignIn } from '../attempt/beginSignIn';

// In a browser the provider's page returns to a window of its own, which ends here.
maybeCompleteAuthSession();

// Android takes the provider's page for closed as soon as its user looks at the app, perhaps on the way to a code in
// another one. If they sign in on that page later, its answer arrives here. Without such a page the link may be a trap that
// signs in to somebody else's account.
let leftAttempt: string | undefined;
onLink((url) => {
  if (!leftAttempt || !url.startsWith(buildSocialAuthRedirectUrl())) return;
  finishLeftPage(url).catch((error: unknown) => console.warn('[social-auth]', messageOf(error)));
});

/** Whether Discord is offered beside the other providers. */
export const SHOW_DISCORD_AUTH = true;

export interface SocialAuthProvider {
  label: string;
  strategy: `oauth_${SocialAuthMethod}`;
  /** Where the phone's own account sheet can take the place of the provider's page. */
  hasNativeSheet: () => Promise<boolean>;
}

/** The service checks the phone's answer against both of the app's registrations with Google. */
export function isGoogleNativeAuthConfigured(): boolean {
  const { googleWebClientId, googleIosClientId } = settings.auth;
  return Boolean(googleWebClientId.trim() && googleIosClientId.trim());
}

export const SOCIAL_AUTH_PROVIDERS: Readonly<Record<SocialAuthMethod, SocialAuthProvider>> = {
  apple: { label: 'Apple', strategy: 'oauth_apple', hasNativeSheet: async () => false },
  google: {
    label: 'Google',
    strategy: 'oauth_google',
    // Android's sheet is a part of Google's services, which some phones lack.
    hasNativeSheet: async () =>
      Platform.OS !== 'web' &&
      isGoogleNativeAuthConfigured() &&
      (device.os !== 'android' || (await device.hasGms())),
  },
  discord: { label: 'Discord', strategy: 'oauth_discord', hasNativeSheet: async () => false },
};

type Activate = (params: { session: string }) => Promise<void>;

/** What the service tells after the provider's page or the account sheet has closed. */
export interface ProviderAnswer {
  createdSessionId?: string | null;
  setActive?: Activate;
  /** How the page or the sheet has ended. */
  authSessionResult?: { type: string } | null;
  signIn?: { id?: string; firstFactorVerification?: { status: string | null } };
  signUp?: { createdSessionId: string | null };
}

export interface ProviderStarts {
  startSSOFlow: (params: {
    strategy: SocialAuthProvider['strategy'];
    redirectUrl: string;
  }) => Promise<ProviderAnswer>;
  startNativeFlow?: () => Promise<ProviderAnswer>;
  setActive?: Activate;
}

/** Signs in or up; gives nothing when the user has changed their mind. */
export async function authenticateWithSocialProvider(
  provider: SocialAuthProvider,
  { startSSOFlow, startNativeFlow, setActive }: ProviderStarts,
): Promise<{ signedUp: boolean } | null> {
  const mode = await resolveSocialAuthMode(provider, startNativeFlow);
  const answer = await beginSignIn(() =>
    mode === 'native' && startNativeFlow ? startNativeFlow() : openPage(provider, startSSOFlow),
  );

  const { createdSessionId: sessionId, authSessionResult } = answer;
  if (!sessionId) {
    const pageResult = authSessionResult?.type;
    if (pageResult && pageResult !== 'success') return null;
    throw new Error(`${provider.label} authentication did not create a session.`);
  }
  const activate = answer.setActive ?? setActive;
  if (!activate) {
    throw new Error(`${provider.label} authentication created a session but cannot activate it.`);
  }
  await activateAndAwaitToken({ sessionId, setActive: activate });
  return { signedUp: isSocialSignUp(answer) };
}

async function openPage({ strategy }: SocialAuthProvider, startSSOFlow: ProviderStarts['startSSOFlow']) {
  leftAttempt = undefined;
  const answer = await startSSOFlow({ strategy, redirectUrl: buildSocialAuthRedirectUrl() });
  if (answer.authSessionResult?.type === 'dismiss') leftAttempt = answer.signIn?.id;
  return answer;
}

/** Takes the same steps as the SDK after a page that has ended in time. */
async function finishLeftPage(url: string): Promise<void> {
  const service = getAuthService();
  const rotatingTokenNonce = new URL(url).searchParams.get('rotating_token_nonce');
  if (!service?.client || service.client.signIn.id !== leftAttempt || !rotatingTokenNonce) return;
  const { signIn, signUp } = service.client;
  await signIn.reload({ rotatingTokenNonce });
  if (signIn.firstFactorVerification.status === 'transferable') await signUp.create({ transfer: true });
  const sessionId = signUp.createdSessionId ?? signIn.createdSessionId;
  if (sessionId) await activateAndAwaitToken({ sessionId, setActive: service.setActive });
}

export const resolveSocialAuthMode = async (
  provider: SocialAuthProvider,
  startNativeFlow: ProviderStarts['startNativeFlow'],
): Promise<'native' | 'browser'> =>
  startNativeFlow && (await provider.hasNativeSheet()) ? 'native' : 'browser';

export const isSocialSignUp = ({ signIn, signUp }: ProviderAnswer): boolean =>
  Boolean(signUp?.createdSessionId?.trim()) || signIn?.firstFactorVerification?.status === 'transferable';

/** Where the provider's page hands the user back to the app. */
export const buildSocialAuthRedirectUrl = (): string =>
  makeRedirectUri({ scheme: APP_SCHEME, path: 'sso-callback' });

/** After signing out nobody waits for an old attempt. */
export const resetSocialAuthSessionInFlight = (): void => resetAuthFlow();
