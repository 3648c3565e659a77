import { normalizeAppPath } from '@/navigation/paths';
import type { RouteParams } from '@/navigation/routeParams';
import { APP_ROUTES } from '@/navigation/routes';
import type { AuthFlowTargets } from '@/navigation/signIn/authFlow';

/** A path of this app, or the fallback: addresses of other places never become targets. */
export const normalizeRedirectTarget = (value: unknown, fallback: string = APP_ROUTES.world): string =>
  normalizeAppPath(value, fallback);

/** Where a screen of signing in or onboarding leads in the end, as its address says. */
export const readAuthTargets = ({ redirectTo, returnTo }: RouteParams): AuthFlowTargets => ({
  redirectTo: redirectTo ? normalizeRedirectTarget(redirectTo) : undefined,
  returnTo: returnTo ? normalizeRedirectTarget(returnTo, '') || undefined : undefined,
});
