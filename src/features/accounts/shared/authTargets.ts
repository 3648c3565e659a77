import { normalizeAppPath } from '@/navigation/paths';
import type { RouteParams } from '@/navigation/routeParams';
import { APP_ROUTES } from '@/navigation/routes';
import type { AuthFlowTargets } from '@/navigation/signIn/authFlow';

/** Returns a path within this app as it is, anything else as the fallback: no redirect may leave the app. */
export const normalizeRedirectTarget = (value: unknown, fallback: string = APP_ROUTES.world): string =>
  normalizeAppPath(value, fallback);

/** Where a sign-in or onboarding screen leads when it is done, read from its route's parameters. */
export const readAuthTargets = ({ redirectTo, returnTo }: RouteParams): AuthFlowTargets => ({
  redirectTo: redirectTo ? normalizeRedirectTarget(redirectTo) : undefined,
  returnTo: returnTo ? normalizeRedirectTarget(returnTo, '') || undefined : undefined,
});
