import { parseUrl, resolveDeepLinkTarget, type DeepLinkTarget } from '../paths';
import { APP_ROUTES } from '../routes';
import { APP_FALLBACK_BASE, APP_SCHEME } from './appScheme';

/**
 * Links from outside are parked in an envelope: the World route with the link as a parameter. The root navigation
 * opens what is inside once sign-in and onboarding allow it. A link may be a chain of routes, each carrying the
 * next one as its own parameter, so that Back leads through them.
 */
export const PENDING_DEEP_LINK_PARAM = 'pendingDeepLink';
export const PENDING_INVITE_CODE_PARAM = 'pendingInviteCode';
/** Distinguishes a new envelope from a repeated delivery of the same one. */
export const PENDING_DEEP_LINK_NONCE_PARAM = 'pendingDeepLinkNonce';
/** Tells a screen of a chain that the next one is about to open over it. */
export const PENDING_DEEP_LINK_HANDLED_PARAM = '_pendingDeepLinkHandled';

const MAX_ROUTES = 4;
const MAX_LINK_LENGTH = 4096;

export interface PendingDeepLinkEnvelope {
  deeplink: string;
  inviteCode?: string;
  nonce?: string;
}

export function buildPendingDeepLinkEnvelopePath({
  deeplink,
  inviteCode,
  nonce,
}: PendingDeepLinkEnvelope): string {
  const query = new URLSearchParams({ [PENDING_DEEP_LINK_PARAM]: deeplink });
  if (inviteCode) query.set(PENDING_INVITE_CODE_PARAM, inviteCode);
  if (nonce) query.set(PENDING_DEEP_LINK_NONCE_PARAM, nonce);
  return `${APP_ROUTES.world}?${query}`;
}

export const newPendingDeepLinkNonce = (): string => Date.now().toString(36);

export const buildPendingDeepLinkPath = (deeplink: string): string =>
  buildPendingDeepLinkEnvelopePath({ deeplink, nonce: newPendingDeepLinkNonce() });

export const buildPendingDeepLinkUri = (deeplink: string): string =>
  `${APP_SCHEME}://${buildPendingDeepLinkPath(deeplink).slice(1)}`;

/** The in-app path of a parsed URL. */
const routeText = ({ pathname, search, hash }: URL) => `${pathname}${search}${hash}`;

export function buildPendingDeepLinkChain(links: readonly string[]): string {
  if (links.length === 0 || links.length > MAX_ROUTES) {
    throw new Error('pending deeplink chain must contain 1-4 routes');
  }
  const chain = links.reduceRight((next, link) => {
    const target = resolveDeepLinkTarget(link);
    const url = target?.type === 'app' ? parseUrl(target.path, APP_FALLBACK_BASE) : undefined;
    if (!url) throw new Error('pending deeplink chains only support in-app routes');
    if (url.searchParams.has(PENDING_DEEP_LINK_PARAM)) {
      throw new Error('pending deeplink chain routes must not contain nested pendingDeepLink params');
    }
    url.searchParams.delete(PENDING_DEEP_LINK_HANDLED_PARAM);
    if (next) url.searchParams.set(PENDING_DEEP_LINK_PARAM, next);
    return routeText(url);
  }, '');
  if (chain.length > MAX_LINK_LENGTH) throw new Error('pending deeplink chain is too long');
  return chain;
}

/** The routes of a parked link in the order to open them; undefined if the link is invalid. */
export function resolvePendingDeepLinkChain(link: string, nonce?: string): DeepLinkTarget[] | undefined {
  const text = link.trim();
  if (!text || text.length > MAX_LINK_LENGTH) return undefined;
  const first = resolveDeepLinkTarget(text);
  if (first?.type !== 'app') return first && [first];

  const routes: DeepLinkTarget[] = [];
  const seen = new Set<string>();
  for (let current: string | undefined = first.path; current !== undefined;) {
    const target = resolveDeepLinkTarget(current);
    const url = target?.type === 'app' ? parseUrl(target.path, APP_FALLBACK_BASE) : undefined;
    if (!url || routes.length === MAX_ROUTES) return undefined;

    const successors = url.searchParams.getAll(PENDING_DEEP_LINK_PARAM).map((value) => value.trim());
    if (successors.length > 1 || successors[0] === '') return undefined;

    url.searchParams.delete(PENDING_DEEP_LINK_PARAM);
    url.searchParams.delete(PENDING_DEEP_LINK_HANDLED_PARAM);
    const key = routeText(url);
    if (seen.has(key)) return undefined;
    seen.add(key);

    current = successors[0];
    if (current !== undefined) url.searchParams.set(PENDING_DEEP_LINK_HANDLED_PARAM, '1');
    if (nonce && routes.length === 0) url.searchParams.set(PENDING_DEEP_LINK_NONCE_PARAM, nonce);
    routes.push({ type: 'app', path: routeText(url) });
  }
  return routes;
}

/**
 * Decodes a parked link. Links from the system are encoded once more than those parked inside the app. They
 * can be told apart because a usable link contains a slash or a colon, and an encoded one neither.
 */
export function readPendingDeepLink(value: string | undefined): string {
  const link = value?.trim() ?? '';
  if (!link || /[/:]/.test(link)) return link;
  try {
    return decodeURIComponent(link).trim();
  } catch {
    return link;
  }
}

/**
 * The options that the router itself uses for links from the system; one has no public name. A link to a tab
 * closes what lies over the tabs; without tabs it opens on top.
 */
const LIKE_A_SYSTEM_LINK = { withAnchor: false, __internal__popToNavigator: true };

/** Opens an envelope from inside the app like a link from the system. */
export function openPendingDeepLink(
  envelopePath: string,
  router: { navigate(path: string, options: { withAnchor?: boolean }): void },
): void {
  router.navigate(envelopePath, LIKE_A_SYSTEM_LINK);
}
