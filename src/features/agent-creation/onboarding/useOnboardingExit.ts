import { useNavigationContainerRef, useRouter } from 'expo-router';
import { useRef } from 'react';
import { normalizeRedirectTarget } from '@/features/accounts/shared/authTargets';
import { useRouteParams } from '@/navigation/routeParams';
import { APP_ROUTES } from '@/navigation/routes';
import { completeAuthFlowNavigation } from '@/navigation/signIn/authFlow';

/** Leads to the page that asked for the onboarding, or else to Home. */
export function useOnboardingExit(): () => void {
  const router = useRouter();
  const navigation = useNavigationContainerRef();
  const params = useRouteParams();
  const hasLeft = useRef(false);

  return () => {
    if (hasLeft.current) return;
    hasLeft.current = true;
    const redirectTo = normalizeRedirectTarget(params.redirectTo, '');
    const returnTo = normalizeRedirectTarget(params.returnTo, '') || redirectTo || APP_ROUTES.home;
    // After a sign-in nothing lies below, and the phone's Back would close the app on its first page.
    if (!router.canGoBack()) return completeAuthFlowNavigation(navigation, router, { returnTo, redirectTo });
    router.dismissTo(returnTo);
    if (redirectTo && redirectTo !== returnTo) router.push(redirectTo);
  };
}
