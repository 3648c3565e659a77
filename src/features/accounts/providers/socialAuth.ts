import { makeRedirectUri } from 'expo-auth-session';
import { maybeCompleteAuthSession } from 'expo-web-browser';
import { Platform } from 'react-native';
import { activateAndAwaitToken } from '@/core/session/token';
import { APP_SCHEME } from '@/navigation/links/appScheme';
import { settings } from '@/platform/settings';
import { resetAuthFlow, type SocialAuthMethod } from '../attempt/authFlowLock';

// In a browser the provider's page returns to a window of its own, which ends here.
maybeCompleteAuthSession();

/** Whether Discord is offered beside the other providers. */
export const SHOW_DISCORD_AUTH = true;

export interface SocialAuthProvider {
  label: string;
  strategy: `oauth_${SocialAuthMethod}`;
  /** Where the phone's own account sheet can take the place of the provider's page. */
  hasNativeSheet: () => boolean;
}

/** The service checks the phone's answer against both of the app's registrations with Google. */
export function isGoogleNativeAuthConfigured(): boolean {
  const { googleWebClientId, googleIosClientId } = settings.auth;
  return Boolean(googleWebClientId.trim() && googleIosClientId.trim());
}

export const SOCIAL_AUTH_PROVIDERS: Readonly<Record<SocialAuthMethod, SocialAuthProvider>> = {
  apple: { label: 'Apple', strategy: 'oauth_apple', hasNativeSheet: () => false },
  google: {
    label: 'Google',
    strategy: 'oauth_google',
    hasNativeSheet: () => Platform.OS !== 'web' && isGoogleNativeAuthConfigured(),
  },
  discord: { label: 'Discord', strategy: 'oauth_discord', hasNativeSheet: () => false },
};

type Activate = (params: { session: string }) => Promise<void>;

/** What the service tells after the provider's page or the account sheet has closed. */
export interface ProviderAnswer {
  createdSessionId?: string | null;
  setActive?: Activate;
  /** Of the provider's page only. */
  authSessionResult?: { type: string } | null;
  signIn?: { firstFactorVerification?: { status: string | null } };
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
  const isNative = resolveSocialAuthMode(provider, startNativeFlow) === 'native';
  const answer =
    isNative && startNativeFlow
      ? await startNativeFlow()
      : await startSSOFlow({ strategy: provider.strategy, redirectUrl: buildSocialAuthRedirectUrl() });

  const { createdSessionId: sessionId, authSessionResult } = answer;
  if (!sessionId) {
    const pageResult = authSessionResult?.type;
    if (isNative || (pageResult && pageResult !== 'success')) return null;
    throw new Error(`${provider.label} authentication did not create a session.`);
  }
  const activate = answer.setActive ?? setActive;
  if (!activate) {
    throw new Error(`${provider.label} authentication created a session but cannot activate it.`);
  }
  await activateAndAwaitToken({ sessionId, setActive: activate });
  return { signedUp: isSocialSignUp(answer) };
}

export const resolveSocialAuthMode = (
  provider: SocialAuthProvider,
  startNativeFlow: ProviderStarts['startNativeFlow'],
): 'native' | 'browser' => (startNativeFlow && provider.hasNativeSheet() ? 'native' : 'browser');

export const isSocialSignUp = ({ signIn, signUp }: ProviderAnswer): boolean =>
  Boolean(signUp?.createdSessionId?.trim()) || signIn?.firstFactorVerification?.status === 'transferable';

/** Where the provider's page hands the user back to the app. */
export const buildSocialAuthRedirectUrl = (): string =>
  makeRedirectUri({ scheme: APP_SCHEME, path: 'sso-callback' });

/** After signing out nobody waits for an old attempt. */
export const resetSocialAuthSessionInFlight = (): void => resetAuthFlow();
