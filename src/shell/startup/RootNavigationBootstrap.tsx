import { unstable_useIsNavigating as useIsNavigating, useRootNavigationState, useRouter } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { useAuthIdentity } from '@/core/session/identity';
import { usePendingActivationInviteStore } from '@/core/stores/newcomer/pendingActivationInviteStore';
import { openDeeplink } from '@/navigation/links/openDeeplink';
import { decideNavigation, initialNavigationMemory, type NavigationStep } from '@/navigation/rootNavigation';
import { readFocusedRoute, readSignInBelow } from '@/navigation/routeParams';
import { useOnboardingPromptState } from '@/navigation/signIn/gates';
import { hideSplash } from './hideSplash';

/** How long a session may take to be restored before a signed-out user has to sign in. */
const AUTH_GRACE_MS = 1500;
/** The splash is hidden after this time even without a decision; the screen below shows its own spinner. */
const SPLASH_LIMIT_MS = 10_000;

/** Redirects to sign-in and onboarding as needed, opens links from outside, and hides the splash. */
export function RootNavigationBootstrap() {
  const router = useRouter();
  const rootState = useRootNavigationState();
  const isNavigating = useIsNavigating();
  const auth = useAuthIdentity();
  const onboarding = useOnboardingPromptState();
  const isGraceOver = useAuthGrace(auth.initialized && !auth.isAuthenticated, auth.sessionEpoch);
  const memory = useRef(initialNavigationMemory);

  const situation = {
    isReady: Boolean(rootState?.key),
    auth,
    isGraceOver,
    onboarding,
    focused: readFocusedRoute(rootState),
    signInBelow: readSignInBelow(rootState),
  };

  const take = (step: NavigationStep) => {
    switch (step.do) {
      case 'hideSplash':
        return hideSplash();
      case 'openExternal':
        return openDeeplink(step.url, router);
      case 'keepInviteCode':
        return void usePendingActivationInviteStore.getState().setInviteCode(step.code);
      default:
        return router[step.do](step.path);
    }
  };

  useEffect(() => {
    // The focused route may be one that the router only passes through. Decide once it has settled.
    if (isNavigating) return;
    const decision = decideNavigation(situation, memory.current);
    memory.current = decision.memory;
    decision.steps.forEach(take);
  });

  useEffect(() => {
    const limit = setTimeout(hideSplash, SPLASH_LIMIT_MS);
    return () => clearTimeout(limit);
  }, []);

  return null;
}

/** True once the user has been signed out for `AUTH_GRACE_MS`. A new session epoch restarts the timer. */
function useAuthGrace(isSignedOut: boolean, sessionEpoch: number): boolean {
  const [lasted, setLasted] = useState<number | null>(null);

  useEffect(() => {
    if (!isSignedOut) return undefined;
    const timer = setTimeout(() => setLasted(sessionEpoch), AUTH_GRACE_MS);
    return () => {
      clearTimeout(timer);
      setLasted(null);
    };
  }, [isSignedOut, sessionEpoch]);

  return isSignedOut && lasted === sessionEpoch;
}
