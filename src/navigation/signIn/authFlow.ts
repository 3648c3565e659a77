import type { AuthIdentity } from '@/core/session/identity';
import type { AppRouter } from '../links/openDeeplink';
import { PENDING_DEEP_LINK_PARAM } from '../links/pendingDeepLink';
import { normalizeAppPath, routeOf } from '../paths';
import { APP_ROUTES } from '../routes';
import { isAuthRoute, isMainTabPath } from './loginRules';

/** Where to go after signing in: `redirectTo` is the page that needed the login, `returnTo` the last one. */
export interface AuthFlowTargets {
  redirectTo?: string;
  returnTo?: string;
}
export type AuthRouteKind = 'auth' | 'signIn' | 'signUp';

const LAUNCH_PAGES: readonly string[] = ['/', APP_ROUTES.world];

/**
 * Where to return after a login or onboarding that the app itself has opened. Undefined for a plain launch,
 * which always starts on World: a newcomer goes on to Home.
 */
export const returnTargetOf = (page: string): string | undefined =>
  LAUNCH_PAGES.includes(page) || routeOf(page) === APP_ROUTES.onboarding || isAuthRoute(page)
    ? undefined
    : page;

const isWaitingLink = (target: string | undefined) =>
  target?.startsWith(`${APP_ROUTES.world}?${PENDING_DEEP_LINK_PARAM}=`);

/** The page on which a session has ended is for its user alone; a link that waits opens for whoever signs in. */
export function targetsFor(
  user: Pick<AuthIdentity, 'isAuthenticated' | 'identity' | 'formerIdentity'>,
  targets: AuthFlowTargets,
): AuthFlowTargets {
  const { isAuthenticated, identity, formerIdentity } = user;
  const isSomebodyElse = isAuthenticated && formerIdentity !== null && identity !== formerIdentity;
  return isSomebodyElse && !isWaitingLink(targets.returnTo) ? {} : targets;
}

function withTargets(route: string, { redirectTo, returnTo }: AuthFlowTargets): string {
  const query = new URLSearchParams();
  if (redirectTo) query.set('redirectTo', normalizeAppPath(redirectTo));
  const kept = normalizeAppPath(returnTo, '');
  if (kept) query.set('returnTo', kept);
  const text = query.toString();
  return text ? `${route}?${text}` : route;
}

export const buildAuthRoutePath = (kind: AuthRouteKind, redirectTo?: string, returnTo?: string): string =>
  withTargets(APP_ROUTES[kind], { redirectTo, returnTo });

export const buildOnboardingRoutePath = (targets: AuthFlowTargets = {}): string =>
  withTargets(APP_ROUTES.onboarding, targets);

export function openLoginRoute(
  router: Pick<AppRouter, 'navigate'>,
  kind: AuthRouteKind,
  redirectTo?: string,
  returnTo?: string,
): void {
  router.navigate(buildAuthRoutePath(kind, redirectTo, returnTo));
}

export function openOnboardingRoute(
  router: Pick<AppRouter, 'navigate' | 'replace'>,
  { replace = false, ...targets }: AuthFlowTargets & { replace?: boolean } = {},
): void {
  const path = buildOnboardingRoutePath(targets);
  if (replace) router.replace(path);
  else router.navigate(path);
}

/** The methods of the navigation container that are needed to close every screen at once. */
export interface RootNavigation {
  getRootState(): { routes: readonly { state?: object & { key?: string } }[] } | undefined;
  dispatch(action: { type: string; target?: string; payload?: object }): void;
}

/** The screens to show once signed in: a tab, and what lies on top of it. */
export function authFlowDestination({ redirectTo, returnTo }: AuthFlowTargets): {
  tab: string;
  pushed: string[];
} {
  const kept = [returnTo, redirectTo]
    .filter((target) => target && !isAuthRoute(target))
    .map((target) => normalizeAppPath(target, ''));
  const targets = [...new Set(kept)].filter((target) => target !== '');
  // Tabs lie below all other screens, so targets before a tab are dropped.
  const position = targets.findLastIndex((target) => isMainTabPath(target));
  return { tab: targets[position] ?? APP_ROUTES.world, pushed: targets.slice(position + 1) };
}

/** Closes sign-in and everything below it, then opens the targets. */
export function completeAuthFlowNavigation(
  navigation: RootNavigation,
  router: Pick<AppRouter, 'navigate' | 'push'>,
  targets: AuthFlowTargets,
): void {
  const { tab, pushed } = authFlowDestination(targets);
  const root = navigation.getRootState()?.routes[0]?.state;
  if (root) {
    // The router silently ignores a partial state, so this passes a complete one.
    navigation.dispatch({
      type: 'RESET',
      target: root.key,
      payload: { ...root, index: 0, routes: [{ name: '(tabs)' }] },
    });
  }
  router.navigate(tab);
  for (const path of pushed) router.push(path);
}
