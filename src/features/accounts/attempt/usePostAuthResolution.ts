import { useNavigationContainerRef, useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { loadOwnProfile } from '@/core/api/ownProfile';
import { useAuthIdentity } from '@/core/session/identity';
import { useOnboardingStore } from '@/core/stores/newcomer/onboardingStore';
import { readSignInBelow } from '@/navigation/routeParams';
import {
  completeAuthFlowNavigation,
  openOnboardingRoute,
  type AuthFlowTargets,
} from '@/navigation/signIn/authFlow';
import { isCompletedInMetadata } from '@/navigation/signIn/gates';

interface PostAuthOptions extends AuthFlowTargets {
  /** Called just before the user is sent on. */
  onNavigationStarted?: () => void;
}

interface Resolution {
  promise: Promise<void>;
  resolve: () => void;
  reject: (reason: Error) => void;
}

/** Sends the user on after a sign-in: to onboarding if the account hasn't finished it, else to where they came for. */
export function usePostAuthResolution({ onNavigationStarted, ...targets }: PostAuthOptions = {}) {
  const navigation = useNavigationContainerRef();
  const router = useRouter();
  const { initialized, isAuthenticated, publicMetadata } = useAuthIdentity();
  const [resolution, setResolution] = useState<Resolution | null>(null);
  const pending = useRef<Resolution | null>(null);
  const started = useRef<Resolution | null>(null);
  const isGone = useRef(false);

  const sendOn = useEffectEvent(async (current: Resolution) => {
    try {
      const completed =
        isCompletedInMetadata(publicMetadata) || (await loadOwnProfile()).onboardingCompleted === true;
      if (pending.current !== current) return;
      useOnboardingStore.getState().setOnboardingCompleted(completed);
      // The navigation closes this screen, which must not count as an interruption. Until then it stays busy.
      pending.current = null;
      onNavigationStarted?.();
      if (completed) completeAuthFlowNavigation(navigation, router, targets);
      else {
        // The terms may lie over this screen. Onboarding must replace it, not them, or it would lead back here.
        if (readSignInBelow(navigation.getRootState())) router.dismissAll();
        openOnboardingRoute(router, { ...targets, replace: true });
      }
      current.resolve();
    } catch (error) {
      if (pending.current !== current) return;
      pending.current = null;
      setResolution(null);
      current.reject(error instanceof Error ? error : new Error(UNRESOLVED));
    }
  });

  // The stores of the last user are cleared before the identity tells of the new one; only then may they be written.
  const isReady = initialized && isAuthenticated;
  useEffect(() => {
    if (!isReady || !resolution || started.current === resolution) return;
    started.current = resolution;
    void sendOn(resolution);
  }, [isReady, resolution]);

  useEffect(() => {
    isGone.current = false;
    return () => {
      isGone.current = true;
      pending.current?.reject(new Error(INTERRUPTED));
      pending.current = null;
    };
  }, []);

  return {
    resolving: resolution !== null,

    /** Fulfils once the user has been sent on. Whoever asks meanwhile gets the same promise. */
    resolvePostAuth(): Promise<void> {
      if (isGone.current) return Promise.reject(new Error(INTERRUPTED));
      if (!pending.current) {
        pending.current = startResolution();
        setResolution(pending.current);
      }
      return pending.current.promise;
    },
  };
}

const INTERRUPTED = 'Authentication flow was interrupted.';
const UNRESOLVED = 'Authentication completed, but profile state could not be resolved.';

function startResolution(): Resolution {
  let settle: Pick<Resolution, 'resolve' | 'reject'> = { resolve: () => undefined, reject: () => undefined };
  const promise = new Promise<void>((resolve, reject) => (settle = { resolve, reject }));
  return { promise, ...settle };
}
