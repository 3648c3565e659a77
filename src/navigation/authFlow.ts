import { isAuthRoute } from './loginRules';
import { cutPath, normalizeAppPath } from './paths';
import type { AppRouter } from './openDeeplink';
import { APP_ROUTES } from './routes';

/** Where to go after signing in: the page behind a guarded action, and the page that was left for it. */
export interface AuthFlowTargets {
  redirectTo?: string;
  returnTo?: string;
}
export type AuthRouteKind = 'auth' | 'signIn' | 'signUp';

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

const TABS: readonly string[] = [APP_ROUTES.world, APP_ROUTES.bounty, APP_ROUTES.inbox, APP_ROUTES.me];

/** The screens to show once signed in: a tab, and what lies on top of it. */
export function authFlowDestination({ redirectTo, returnTo }: AuthFlowTargets): {
  tab: string;
  pushed: string[];
} {
  const keep = (target: string | undefined) =>
    target && !isAuthRoute(target) ? normalizeAppPath(target, '') || undefined : undefined;
  const kept = { redirectTo: keep(redirectTo), returnTo: keep(returnTo) };
  const target = kept.returnTo ?? kept.redirectTo ?? APP_ROUTES.world;
  const tab = TABS.find((path) => path === cutPath(target));
  const pushed = tab === undefined ? [target] : [];
  if (kept.redirectTo && kept.returnTo && kept.redirectTo !== kept.returnTo) pushed.push(kept.redirectTo);
  // A tab with a query is the tab itself, opened with that query.
  return { tab: tab === undefined ? APP_ROUTES.world : target, pushed };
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
