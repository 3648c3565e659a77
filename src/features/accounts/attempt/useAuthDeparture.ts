import { useIsFocused, useNavigationContainerRef, useRouter } from 'expo-router';
import { useRef } from 'react';
import { useTimeout } from '@/core/commands/useTimeout';
import { useAuthIdentity } from '@/core/session/identity';
import { useRouteParams } from '@/navigation/routeParams';
import { completeAuthFlowNavigation, targetsFor } from '@/navigation/signIn/authFlow';
import { useOnboardingGate } from '@/navigation/signIn/gates';
import { PROFILE_CHECK_TIMEOUT_MS } from '@/navigation/signIn/onboardingCheck';
import { readAuthTargets } from '../shared/authTargets';
import { usePostAuthResolution } from './usePostAuthResolution';

/**
 * The way out of a sign-in screen. A user leaves it by exactly one navigation: the one that ends a sign-in here,
 * or, when that fails or somebody was signed in already, the onboarding gate's.
 */
export function useAuthDeparture({ isSigningIn }: { isSigningIn: boolean }) {
  const navigation = useNavigationContainerRef();
  const router = useRouter();
  const isFocused = useIsFocused();
  const auth = useAuthIdentity();
  const { initialized, isAuthenticated } = auth;
  const targets = targetsFor(auth, readAuthTargets(useRouteParams()));
  const hasLeft = useRef(false);

  const { resolving, resolvePostAuth } = usePostAuthResolution({
    ...targets,
    onNavigationStarted: () => {
      hasLeft.current = true;
    },
  });
  const goOn = () => {
    if (hasLeft.current) return;
    hasLeft.current = true;
    completeAuthFlowNavigation(navigation, router, targets);
  };

  // Sign-in screens lie on top of each other, each with a gate of its own: only the one on show may lead on.
  const isSignedInHere = initialized && isAuthenticated && isFocused;
  const isWaitingForGate = isAuthenticated && !isSigningIn && !resolving;
  useOnboardingGate({
    enabled: isSignedInHere && isWaitingForGate,
    ...targets,
    replace: true,
    onContinue: goOn,
  });

  // Whatever hangs, nobody is kept here: the app lets them in and can still open onboarding later.
  useTimeout(goOn, isSignedInHere ? PROFILE_CHECK_TIMEOUT_MS : null);

  return {
    targets,
    resolving,
    resolvePostAuth: async () => {
      if (!hasLeft.current) await resolvePostAuth();
    },
    /** Nothing to do here: not known yet who is signed in, or somebody is and will be sent on. */
    isWaiting: !initialized || isWaitingForGate,
  };
}
