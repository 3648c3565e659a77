import { MAIN_NAV_ITEMS } from '../mainNavigation';
import { routeOf } from '../paths';
import { APP_ROUTES } from '../routes';

/** Links to these paths wait until the user has signed in; with `includeChildren` also links below them. */
export const LOGIN_REQUIRED_APP_PATH_RULES = [
  { path: APP_ROUTES.bounty, includeChildren: true },
  { path: APP_ROUTES.inbox, includeChildren: false },
  { path: APP_ROUTES.message, includeChildren: false },
  { path: APP_ROUTES.connectionRequests, includeChildren: false },
  { path: APP_ROUTES.home, includeChildren: false },
  { path: APP_ROUTES.chat, includeChildren: true },
  { path: APP_ROUTES.tasks, includeChildren: false },
  { path: APP_ROUTES.tokenHistory, includeChildren: false },
  { path: APP_ROUTES.tokenTransfer, includeChildren: false },
  { path: APP_ROUTES.kstore, includeChildren: true },
  { path: APP_ROUTES.activation, includeChildren: false },
  // A wallet shows what an agent earns and spends; the server answers only signed-in users.
  { path: APP_ROUTES.agentWallet, includeChildren: true },
] as const;

export function isLoginRequiredAppPath(path: unknown): boolean {
  const route = routeOf(path);
  return LOGIN_REQUIRED_APP_PATH_RULES.some(
    (rule) => route === rule.path || (rule.includeChildren && route.startsWith(`${rule.path}/`)),
  );
}

export function isMainTabPath(path: unknown, { includeHomeEntry = false } = {}): boolean {
  const route = routeOf(path);
  return MAIN_NAV_ITEMS.some(
    (item) => item.href === route && (item.href !== APP_ROUTES.home || includeHomeEntry),
  );
}

const AUTH_ROUTES: readonly string[] = [APP_ROUTES.auth, APP_ROUTES.signIn, APP_ROUTES.signUp];

export const isAuthRoute = (path: unknown): boolean => AUTH_ROUTES.includes(routeOf(path));
