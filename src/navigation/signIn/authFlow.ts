import type { AppRouter } from '../links/openDeeplink';
import { normalizeAppPath } from '../paths';
import { APP_ROUTES } from '../routes';
import { isAuthRoute, isMainTabPath } from './loginRules';

/** Where to go after signing in: the page behind a guarded action, and the page that was left for it. */
export interface AuthFlowTargets {
  redirectTo?: string;
  returnTo?: string;
}
export type AuthRouteKind = 'auth' | 'signIn' | 'signUp';

const LAUNCH_PAGES: readonly string[] = ['/', APP_ROUTES.world];

/**
 * The page to come back to when the app itself asks for a sign-in or the onboarding. Every launch starts on World, so
 * being there is no wish to return: a newcomer goes on to Home.
 */
export const returnTargetOf = ({ path, href }: { path: string; href: string }): string | undefined =>
  LAUNCH_PAGES.includes(href) || path === APP_ROUTES.onboarding || isAuthRoute(path) ? undefined : href;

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

/** The part of the navigation container that closes every screen at once. */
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
  // A tab lies under everything, so what would be below it can't stay.
  const position = targets.findLastIndex((target) => isMainTabPath(target));
  return { tab: targets[position] ?? APP_ROUTES.world, pushed: targets.slice(position + 1) };
}

/** Closes sign-in and everything below it, then opens what the user came for. */
export function completeAuthFlowNavigation(
  navigation: RootNavigation,
  router: Pick<AppRouter, 'navigate' | 'push'>,
  targets: AuthFlowTargets,
): void {
  const { tab, pushed } = authFlowDestination(targets);
  const root = navigation.getRootState()?.routes[0]?.state;
  if (root) {
    // The router ignores a partial state without a word; it wants the whole one.
    navigation.dispatch({
      type: 'RESET',
      target: root.key,
      payload: { ...root, index: 0, routes: [{ name: '(tabs)' }] },
    });
  }
  router.navigate(tab);
  for (const path of pushed) router.push(path);
}
