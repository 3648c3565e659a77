import {
  buildPendingDeepLinkEnvelopePath,
  PENDING_DEEP_LINK_NONCE_PARAM,
  PENDING_DEEP_LINK_PARAM,
  PENDING_INVITE_CODE_PARAM,
  readPendingDeepLink,
  resolvePendingDeepLinkChain,
} from './links/pendingDeepLink';
import type { DeepLinkTarget } from './paths';
import type { FocusedRoute, RouteParams, SignInBelow } from './routeParams';
import { APP_ROUTES } from './routes';
import {
  buildAuthRoutePath,
  buildOnboardingRoutePath,
  returnTargetOf,
  type AuthFlowTargets,
} from './signIn/authFlow';
import type { OnboardingPromptState } from './signIn/gates';
import { isAuthRoute, isLoginRequiredAppPath, isMainTabPath } from './signIn/loginRules';

/**
 * Decides which screens the user may see, by login and onboarding, and how links from outside open. All
 * functions here are pure: they take a situation and return steps for the router.
 */
export interface NavigationSituation {
  isReady: boolean;
  auth: { initialized: boolean; isAuthenticated: boolean };
  /** False when the user has only just become signed out: the session may still be restored. */
  isGraceOver: boolean;
  onboarding: OnboardingPromptState;
  focused: FocusedRoute;
  signInBelow: SignInBelow | undefined;
}

export type RootNavigationGateState =
  'waiting' | 'normal' | 'auth_gate' | 'onboarding_gate' | 'dispatching_pending';

export type NavigationStep =
  | { do: 'hideSplash' }
  | { do: 'navigate' | 'dismissTo'; path: string }
  | { do: 'openExternal'; url: string }
  | { do: 'keepInviteCode'; code: string };

/** State that is passed from one decision to the next. */
export interface NavigationMemory {
  /** Routes of a chain that still have to open. */
  queue: readonly string[];
  lastRoute: string | null;
  lastReplaceTarget: string | null;
  lastProcessKey: string | null;
  /** The link in the focused envelope has been opened; the envelope is being removed. */
  isEnvelopeLeaving: boolean;
  /** The envelope whose invite code was saved last. Not the code: another user may come with the same one. */
  lastInviteKey: string | null;
}

export const initialNavigationMemory: NavigationMemory = {
  queue: [],
  lastRoute: null,
  lastReplaceTarget: null,
  lastProcessKey: null,
  isEnvelopeLeaving: false,
  lastInviteKey: null,
};

export interface PendingDeepLinkRequest {
  routes: DeepLinkTarget[];
  envelopePath: string;
  inviteCode: string | undefined;
  processKey: string;
}

function readPendingRequest(params: RouteParams): PendingDeepLinkRequest | undefined {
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

function decideGateState(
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
  const hasEnvelope = focused.params[PENDING_DEEP_LINK_PARAM] !== undefined;
  const steps: NavigationStep[] = [];
  let memory = held;

  if (memory.lastRoute !== focused.path) {
    memory = { ...memory, lastRoute: focused.path, lastReplaceTarget: null };
  }
  if (!hasEnvelope) memory = { ...memory, isEnvelopeLeaving: false };
  else if (!request) memory = { ...memory, queue: [] };
  if (request?.inviteCode && request.processKey !== memory.lastInviteKey) {
    memory = { ...memory, lastInviteKey: request.processKey };
    steps.push({ do: 'keepInviteCode', code: request.inviteCode });
  }

  const next = decideStep(situation, request, memory);
  return { steps: [...steps, ...next.steps], memory: next.memory };
}

function decideStep(
  situation: NavigationSituation,
  request: PendingDeepLinkRequest | undefined,
  memory: NavigationMemory,
): NavigationDecision {
  const { auth, focused, signInBelow } = situation;
  // Over a sign-in screen only web pages, such as the terms of use, may stay open.
  if (signInBelow && (signInBelow.isUnderTabs || focused.path !== APP_ROUTES.webview)) {
    return openAfterSignIn(request, focused, signInBelow.href, memory);
  }
  const state = decideGateState(situation, request);
  if (state === 'normal')
    return auth.isAuthenticated ? goOn(situation, memory) : askToSignIn(situation, memory);
  if (!request || state === 'waiting') return { steps: [], memory };
  if (state === 'dispatching_pending') return dispatch(request, memory);

  const { envelopePath } = request;
  const gate =
    state === 'auth_gate'
      ? buildAuthRoutePath('auth', undefined, envelopePath)
      : buildOnboardingRoutePath({ returnTo: envelopePath });
  return { steps: [{ do: 'dismissTo', path: gate }], memory };
}

/**
 * Replaces the screen, or goes back to `path` if it is open below. Never twice in a row with the same path,
 * since the router's state changes only after a moment.
 */
function replaceOnce(path: string, memory: NavigationMemory): NavigationDecision {
  if (memory.lastReplaceTarget === path) return { steps: [], memory };
  return { steps: [{ do: 'dismissTo', path }], memory: { ...memory, lastReplaceTarget: path } };
}

/** What sign-in and onboarding lead back to: the page, and the transfer over it, which a link may have opened. */
const targetsOf = ({ path, href, page }: FocusedRoute): AuthFlowTargets => ({
  redirectTo: path === APP_ROUTES.tokenTransfer ? href : undefined,
  returnTo: returnTargetOf(page),
});

function askToSignIn(
  { focused, isGraceOver, signInBelow }: NavigationSituation,
  memory: NavigationMemory,
): NavigationDecision {
  if (isAuthRoute(focused.path)) return { steps: [{ do: 'hideSplash' }], memory };
  if (!isGraceOver || signInBelow) return { steps: [], memory };
  const { redirectTo, returnTo } = targetsOf(focused);
  // Another user may sign in, who can't accept a request that the last one got.
  const page = returnTo?.replace(/\bacceptIntroId=[^&]*/, '');
  const asked = replaceOnce(buildAuthRoutePath('auth', redirectTo, page), memory);
  // Closes the last user's pages first. A link, or the return from a provider's page, could go back to them.
  return asked.steps.length > 0 ? { ...asked, steps: [CLOSE_TO_WORLD, ...asked.steps] } : asked;
}

function goOn(
  { focused, onboarding, signInBelow }: NavigationSituation,
  memory: NavigationMemory,
): NavigationDecision {
  if (!onboarding.initialized) return { steps: [], memory };
  // Sign-in and onboarding navigate by themselves when they end; queued links open after that.
  const isBusyElsewhere =
    signInBelow !== undefined || isAuthRoute(focused.path) || focused.path === APP_ROUTES.onboarding;
  if (onboarding.shouldShowOnboarding && !isBusyElsewhere) {
    return replaceOnce(buildOnboardingRoutePath(targetsOf(focused)), memory);
  }
  const [path, ...queue] = memory.queue;
  if (path === undefined || isBusyElsewhere) return { steps: [{ do: 'hideSplash' }], memory };
  return { steps: [open(path)], memory: { ...memory, queue } };
}

/** Going to a tab closes what lies over it; any other page opens on top. */
const open = (path: string): NavigationStep => ({ do: isMainTabPath(path) ? 'dismissTo' : 'navigate', path });

const CLOSE_TO_WORLD: NavigationStep = { do: 'dismissTo', path: APP_ROUTES.world };

function dispatch(
  { routes, processKey }: PendingDeepLinkRequest,
  held: NavigationMemory,
): NavigationDecision {
  // An opened envelope must not stay on World, where the next user or Back would find it.
  const memory = { ...held, lastProcessKey: processKey, isEnvelopeLeaving: true };
  if (held.lastProcessKey === processKey) {
    return { steps: held.isEnvelopeLeaving ? [] : [CLOSE_TO_WORLD], memory };
  }
  const [first, ...rest] = routes;
  const opening = first && (first.type === 'app' ? open(first.path) : openExternal(first.url));
  const paths = appPathsOf(rest);
  return {
    steps: [{ do: 'hideSplash' }, CLOSE_TO_WORLD, ...(opening ? [opening] : [])],
    // A newer link may wait in the queue, if it was opened over the sign-in that this one had led to. If the
    // widget was tapped again there, it is the same one.
    memory: { ...memory, queue: paths.at(-1) === held.queue.at(-1) ? paths : [...paths, ...held.queue] },
  };
}

/**
 * For a link that was opened over a sign-in screen: goes back to that screen, which still has what the user
 * has typed, and opens the link after the sign-in.
 */
function openAfterSignIn(
  request: PendingDeepLinkRequest | undefined,
  focused: FocusedRoute,
  signIn: string,
  held: NavigationMemory,
): NavigationDecision {
  const back: NavigationStep = { do: 'dismissTo', path: signIn };
  if (!request) {
    // Links without a target end on World, such as the return from a provider's page: nothing to open later.
    const queue = focused.path === APP_ROUTES.world ? held.queue : [focused.href];
    return { steps: [back], memory: { ...held, queue } };
  }
  if (request.processKey === held.lastProcessKey) return { steps: [back], memory: held };
  const [first] = request.routes;
  return {
    steps: first?.type === 'external' ? [back, openExternal(first.url)] : [back],
    memory: { ...held, lastProcessKey: request.processKey, queue: appPathsOf(request.routes) },
  };
}

const openExternal = (url: string): NavigationStep => ({ do: 'openExternal', url });

const appPathsOf = (routes: readonly DeepLinkTarget[]): string[] =>
  routes.flatMap((route) => (route.type === 'app' ? [route.path] : []));
