import { useRouter } from 'expo-router';
import { useEffect, useRef } from 'react';
import { isRecord } from '@/core/format/untyped';
import { useAuthIdentity, type AuthIdentity } from '@/core/session/identity';
import { useOnboardingStore } from '@/core/stores/newcomer/onboardingStore';
import { useUserProfileStore } from '@/core/stores/userProfileStore';
import { onForeground } from '@/platform/app/onForeground';
import { useFocusedRoute, useFocusedRouteReader } from '../routeParams';
import { APP_ROUTES } from '../routes';
import {
  openLoginRoute,
  openOnboardingRoute,
  returnTargetOf,
  type AuthFlowTargets,
  type AuthRouteKind,
} from './authFlow';
import { isAuthRoute } from './loginRules';
import { checkOnboarding, useOnboardingCheck } from './onboardingCheck';

export interface OnboardingPromptState {
  /** False until it is known whether onboarding is due. */
  initialized: boolean;
  shouldShowOnboarding: boolean;
}

const UNKNOWN: OnboardingPromptState = { initialized: false, shouldShowOnboarding: false };
const DONE: OnboardingPromptState = { initialized: true, shouldShowOnboarding: false };

/** Whether the user's metadata at the sign-in service say so: only a true `onboarding.completed` counts. */
export const isCompletedInMetadata = (metadata: unknown) =>
  isRecord(metadata) && isRecord(metadata.onboarding) && metadata.onboarding.completed === true;

const sessionKeyOf = ({ identity, sessionEpoch }: AuthIdentity) =>
  `${identity ?? '__unknown__'}:${sessionEpoch}`;

interface KnownAboutOnboarding {
  auth: Pick<AuthIdentity, 'initialized' | 'isAuthenticated' | 'identity' | 'publicMetadata'>;
  store: {
    hasHydratedDraft: boolean;
    onboardingCompleted: boolean | null;
    hasShownOnboardingThisLaunch: boolean;
  };
  profile: { id: string; onboardingCompleted: boolean } | null;
}

/** Decides from local data, or returns "ask" if only the server can tell. */
export function decideOnboarding({
  auth,
  store,
  profile,
}: KnownAboutOnboarding): OnboardingPromptState | 'ask' {
  if (!auth.initialized || !auth.isAuthenticated || !store.hasHydratedDraft) return UNKNOWN;
  if (store.onboardingCompleted || store.hasShownOnboardingThisLaunch) return DONE;
  if (isCompletedInMetadata(auth.publicMetadata)) return DONE;
  const isOwnProfile = profile?.id && (!auth.identity || profile.id === auth.identity);
  if (!isOwnProfile) return 'ask';
  return { initialized: true, shouldShowOnboarding: profile.onboardingCompleted !== true };
}

function useOnboardingPrompt() {
  const auth = useAuthIdentity();
  const store = useOnboardingStore();
  const profile = useUserProfileStore((state) => state.profile);
  const check = useOnboardingCheck();
  const { hasHydratedDraft, hydrateDraft } = store;
  const sessionKey = sessionKeyOf(auth);
  const decision = decideOnboarding({ auth, store, profile });
  const mustAsk = decision === 'ask';

  useEffect(() => {
    if (!hasHydratedDraft) void hydrateDraft();
  }, [hasHydratedDraft, hydrateDraft]);

  useEffect(() => {
    if (!mustAsk) return undefined;
    checkOnboarding(sessionKey);
    return onForeground(() => checkOnboarding(sessionKey, { again: true }));
  }, [mustAsk, sessionKey]);

  const isAnswered = check.sessionKey === sessionKey && check.status === 'resolved';
  const asked = isAnswered ? { initialized: true, shouldShowOnboarding: !check.completed } : UNKNOWN;
  return { auth, sessionKey, mustAsk, prompt: decision === 'ask' ? asked : decision };
}

/** Whether onboarding must be shown to the signed-in user now. */
export const useOnboardingPromptState = (): OnboardingPromptState => useOnboardingPrompt().prompt;

/**
 * The guard for actions that need an account: true only for a signed-in user without onboarding due.
 * Otherwise it opens sign-in or onboarding, or nothing while the state is still unknown.
 */
export function useRequireLogin() {
  const router = useRouter();
  const readFocusedRoute = useFocusedRouteReader();
  const { auth, sessionKey, mustAsk, prompt } = useOnboardingPrompt();

  const requireLogin = ({
    route = 'auth',
    redirectTo,
    returnTo: givenReturn,
  }: { route?: AuthRouteKind } & AuthFlowTargets = {}) => {
    if (!auth.initialized) return false;
    // Not a default parameter: the React compiler would create a new guard in every render.
    const returnTo = givenReturn ?? readFocusedRoute().page;
    if (!auth.isAuthenticated) {
      openLoginRoute(router, route, redirectTo, returnTo);
      return false;
    }
    if (!prompt.initialized) {
      if (mustAsk) checkOnboarding(sessionKey, { again: true });
      return false;
    }
    if (!prompt.shouldShowOnboarding) return true;
    openOnboardingRoute(router, { redirectTo, returnTo });
    return false;
  };
  return { requireLogin };
}

/** The user for whom onboarding was opened last, so that several sign-in screens open it only once. */
let lastOnboardingIdentity: string | undefined;

export interface OnboardingGateOptions extends AuthFlowTargets {
  enabled?: boolean;
  replace?: boolean;
  /** Called when the user is signed in and may go on. */
  onContinue?: () => void;
  skipAuthRoutes?: boolean;
}

/** After a sign-in: opens onboarding if it is due, else calls `onContinue`. */
export function useOnboardingGate(options: OnboardingGateOptions): void {
  const {
    enabled = true,
    redirectTo,
    returnTo,
    replace = false,
    onContinue,
    skipAuthRoutes = false,
  } = options;
  const router = useRouter();
  const { path, page } = useFocusedRoute();
  const { auth, prompt } = useOnboardingPrompt();
  const situation = [auth.sessionEpoch, redirectTo, returnTo, prompt.shouldShowOnboarding].join('|');
  const handled = useRef<string | null>(null);

  useEffect(() => {
    if (!auth.isAuthenticated || !prompt.shouldShowOnboarding) lastOnboardingIdentity = undefined;
    if (!enabled || handled.current === situation) return;
    if (!auth.initialized || !auth.isAuthenticated || !prompt.initialized) return;
    if (path === APP_ROUTES.onboarding || (skipAuthRoutes && isAuthRoute(path))) return;

    handled.current = situation;
    if (!prompt.shouldShowOnboarding) {
      onContinue?.();
      return;
    }
    const identity = auth.identity ?? '__unknown__';
    if (identity === lastOnboardingIdentity) return;
    lastOnboardingIdentity = identity;
    openOnboardingRoute(router, {
      redirectTo,
      returnTo: returnTo ?? returnTargetOf(page),
      replace,
    });
  });
}
