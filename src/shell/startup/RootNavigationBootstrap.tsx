import { unstable_useIsNavigating as useIsNavigating, useRootNavigationState, useRouter } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { useAuthIdentity } from '@/core/session/identity';
import { usePendingActivationInviteStore } from '@/core/stores/newcomer/pendingActivationInviteStore';
import { openDeeplink } from '@/navigation/links/openDeeplink';
import { decideNavigation, initialNavigationMemory, type NavigationStep } from '@/navigation/rootNavigation';
import { readFocusedRoute, readSignInBelow } from '@/navigation/routeParams';
import { useOnboardingPromptState } from '@/navigation/signIn/gates';
import { hideSplash } from './hideSplash';

/** A session may still be restored; only then does a signed-out user have to sign in. */
const AUTH_GRACE_MS = 1500;
/** The splash doesn't wait longer than this for an answer; the screen below shows its own loading. */
const SPLASH_LIMIT_MS = 10_000;

/** Keeps the user where sign-in and onboarding allow, opens links from outside, and hides the splash. */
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
    // The router may show a place that it only passes through. Nothing is decided there.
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

/** True once a signed-out state has lasted; a new session epoch starts the wait again. */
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
