import { buildAuthRoutePath, buildOnboardingRoutePath } from './authFlow';
import type { OnboardingPromptState } from './gates';
import { isAuthRoute, isLoginRequiredAppPath } from './loginRules';
import { routeOf, type DeepLinkTarget } from './paths';
import {
  buildPendingDeepLinkEnvelopePath,
  PENDING_DEEP_LINK_NONCE_PARAM,
  PENDING_DEEP_LINK_PARAM,
  PENDING_INVITE_CODE_PARAM,
  readPendingDeepLink,
  resolvePendingDeepLinkChain,
} from './pendingDeepLink';
import type { FocusedRoute, RouteParams } from './routeParams';
import { APP_ROUTES } from './routes';

/**
 * Where the app may be, given who is signed in, and what becomes of links from outside. Everything here is a
 * decision without effect: a situation goes in, steps for the router come out.
 */
export interface NavigationSituation {
  isReady: boolean;
  auth: { initialized: boolean; isAuthenticated: boolean };
  /** A signed-out user is left alone for a moment, since a session may still be restored. */
  isGraceOver: boolean;
  onboarding: OnboardingPromptState;
  focused: FocusedRoute;
  /** A page that was opened from a sign-in screen, such as the terms of use. */
  isOverAuthRoute: boolean;
}

export type RootNavigationGateState =
  'waiting' | 'normal' | 'auth_gate' | 'onboarding_gate' | 'dispatching_pending';

export type NavigationStep =
  | { do: 'hideSplash' }
  | { do: 'replace' | 'navigate' | 'dismissTo'; path: string }
  | { do: 'setParams'; params: Record<string, string | undefined> }
  | { do: 'openExternal'; url: string }
  | { do: 'keepInviteCode'; code: string };

/** What earlier decisions leave behind. */
export interface NavigationMemory {
  /** Routes of a chain that still have to open. */
  queue: readonly string[];
  lastRoute: string | null;
  lastReplaceTarget: string | null;
  lastProcessKey: string | null;
  lastInviteCode: string | null;
}

export const initialNavigationMemory: NavigationMemory = {
  queue: [],
  lastRoute: null,
  lastReplaceTarget: null,
  lastProcessKey: null,
  lastInviteCode: null,
};

export interface PendingDeepLinkRequest {
  routes: DeepLinkTarget[];
  envelopePath: string;
  inviteCode: string | undefined;
  processKey: string;
}

export function readPendingRequest(params: RouteParams): PendingDeepLinkRequest | undefined {
  const deeplink = readPendingDeepLink(params[PENDING_DEEP_LINK_PARAM]);
  const nonce = params[PENDING_DEEP_LINK_NONCE_PARAM]?.trim() || undefined;
  const inviteCode = params[PENDING_INVITE_CODE_PARAM]?.trim() || undefined;
  const routes = resolvePendingDeepLinkChain(deeplink, nonce);
  return (
    routes && {
      routes,
      inviteCode,
      envelopePath: buildPendingDeepLinkEnvelopePath({ deeplink, inviteCode, nonce }),
      processKey: [deeplink, inviteCode ?? '', nonce ?? ''].join('|'),
    }
  );
}

export function decideGateState(
  { isReady, auth, isGraceOver, onboarding, focused }: NavigationSituation,
  request: PendingDeepLinkRequest | undefined,
): RootNavigationGateState {
  if (!isReady || !auth.initialized) return 'waiting';
  if (!request) return 'normal';
  const needsLogin = request.routes.some(
    (route) => route.type === 'app' && isLoginRequiredAppPath(route.path),
  );
  if (!needsLogin) return 'dispatching_pending';
  if (!auth.isAuthenticated) return isGraceOver || isAuthRoute(focused.path) ? 'auth_gate' : 'waiting';
  if (isAuthRoute(focused.path) || !onboarding.initialized) return 'waiting';
  if (onboarding.shouldShowOnboarding) return 'onboarding_gate';
  return focused.path === APP_ROUTES.onboarding ? 'waiting' : 'dispatching_pending';
}

export interface NavigationDecision {
  steps: NavigationStep[];
  memory: NavigationMemory;
}

export function decideNavigation(situation: NavigationSituation, held: NavigationMemory): NavigationDecision {
  const { focused } = situation;
  const request = readPendingRequest(focused.params);
  const state = decideGateState(situation, request);
  const steps: NavigationStep[] = [];
  let memory = held;

  if (memory.lastRoute !== focused.path) {
    memory = { ...memory, lastRoute: focused.path, lastReplaceTarget: null };
  }
  if (!request && focused.params[PENDING_DEEP_LINK_PARAM] !== undefined) memory = { ...memory, queue: [] };
  if (request?.inviteCode && request.inviteCode !== memory.lastInviteCode) {
    memory = { ...memory, lastInviteCode: request.inviteCode };
    steps.push({ do: 'keepInviteCode', code: request.inviteCode });
  }

  const next = decideStep(situation, state, request, memory);
  return { steps: [...steps, ...next.steps], memory: next.memory };
}

function decideStep(
  situation: NavigationSituation,
  state: RootNavigationGateState,
  request: PendingDeepLinkRequest | undefined,
  memory: NavigationMemory,
): NavigationDecision {
  const stay = { steps: [], memory };
  if (state === 'normal')
    return situation.auth.isAuthenticated ? goOn(situation, memory) : askToSignIn(situation, memory);
  if (!request || state === 'waiting') return stay;
  if (state === 'dispatching_pending') return dispatch(request, situation.focused, memory);

  const { focused } = situation;
  const { envelopePath } = request;
  const isAtGate = state === 'auth_gate' ? isAuthRoute(focused.path) : focused.path === APP_ROUTES.onboarding;
  if (isAtGate) {
    if (focused.params.returnTo === envelopePath) return stay;
    return { steps: [{ do: 'setParams', params: { returnTo: envelopePath } }], memory };
  }
  const gate =
    state === 'auth_gate'
      ? buildAuthRoutePath('auth', undefined, envelopePath)
      : buildOnboardingRoutePath({ returnTo: envelopePath });
  return { steps: [{ do: 'dismissTo', path: gate }], memory };
}

/** Replaces the screen, but not twice with the same one: the router needs a moment to follow. */
function replaceOnce(path: string, memory: NavigationMemory): NavigationDecision {
  if (memory.lastReplaceTarget === path) return { steps: [], memory };
  return { steps: [{ do: 'replace', path }], memory: { ...memory, lastReplaceTarget: path } };
}

function askToSignIn(
  { focused, isGraceOver, isOverAuthRoute }: NavigationSituation,
  memory: NavigationMemory,
): NavigationDecision {
  if (isAuthRoute(focused.path)) return { steps: [{ do: 'hideSplash' }], memory };
  if (!isGraceOver || isOverAuthRoute) return { steps: [], memory };
  const returnTo = focused.path === APP_ROUTES.onboarding ? undefined : focused.href;
  return replaceOnce(buildAuthRoutePath('auth', undefined, returnTo), memory);
}

function goOn({ focused, onboarding }: NavigationSituation, memory: NavigationMemory): NavigationDecision {
  if (!onboarding.initialized) return { steps: [], memory };
  // Signing in and onboarding end with a navigation of their own; what is queued opens on top of that.
  const isBusyElsewhere = isAuthRoute(focused.path) || focused.path === APP_ROUTES.onboarding;
  if (onboarding.shouldShowOnboarding && !isBusyElsewhere) {
    return replaceOnce(buildOnboardingRoutePath({ returnTo: focused.href }), memory);
  }
  const [path, ...queue] = memory.queue;
  if (path === undefined || isBusyElsewhere) return { steps: [{ do: 'hideSplash' }], memory };
  return { steps: [{ do: 'navigate', path }], memory: { ...memory, queue } };
}

const ENVELOPE_REMOVED = {
  [PENDING_DEEP_LINK_PARAM]: undefined,
  [PENDING_INVITE_CODE_PARAM]: undefined,
  [PENDING_DEEP_LINK_NONCE_PARAM]: undefined,
};

function dispatch(
  { routes, processKey }: PendingDeepLinkRequest,
  focused: FocusedRoute,
  held: NavigationMemory,
): NavigationDecision {
  if (held.lastProcessKey === processKey) return { steps: [], memory: held };
  const memory = { ...held, lastProcessKey: processKey, queue: [] };
  const steps: NavigationStep[] = [{ do: 'hideSplash' }];

  const [first, ...rest] = routes;
  if (first?.type === 'external') {
    steps.push({ do: 'dismissTo', path: APP_ROUTES.world }, { do: 'openExternal', url: first.url });
  } else if (first) {
    // The opened envelope must not wait on World for the next user, or for Back.
    const isHere = routeOf(first.path) === focused.path;
    const query = Object.fromEntries(new URLSearchParams(first.path.split('?')[1]?.split('#')[0]));
    steps.push({ do: 'setParams', params: isHere ? { ...ENVELOPE_REMOVED, ...query } : ENVELOPE_REMOVED });
    if (!isHere) steps.push({ do: 'navigate', path: first.path });
  }
  return {
    steps,
    memory: { ...memory, queue: rest.flatMap((route) => (route.type === 'app' ? [route.path] : [])) },
  };
}
