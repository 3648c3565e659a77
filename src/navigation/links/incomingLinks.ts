import { normalizeInviteCode } from '@/core/format/inviteCode';
import { settings } from '@/platform/settings';
import { parseUrl } from '../paths';
import { APP_ROUTES } from '../routes';
import { APP_FALLBACK_BASE, APP_SCHEME, isPublicWebDeepLinkUrl } from './appScheme';
import { admitLink, resolveOutsideLink } from './outsideLinks';
import {
  buildPendingDeepLinkEnvelopePath,
  buildPendingDeepLinkPath,
  newPendingDeepLinkNonce,
  PENDING_DEEP_LINK_NONCE_PARAM,
  PENDING_DEEP_LINK_PARAM,
  resolvePendingDeepLinkChain,
} from './pendingDeepLink';
import { isNewTap } from './shortLinkTaps';

export interface IncomingLink {
  /** The address as the system delivered it. */
  path: string;
  /** True for the link that launched the app. */
  initial: boolean;
}

/** What the home-screen widget writes into the `from` parameter of its home route. */
export const WIDGET_LINK_SOURCE = 'native_desktop_widget';

/** The parameters in which a short link of the attribution service may carry its target, best first. */
const SHORT_LINK_PARAMS = [
  PENDING_DEEP_LINK_PARAM,
  'deep_link_sub2',
  'af_deep_link_sub2',
  'deeplink',
  'deepLink',
  'af_dp',
] as const;

/**
 * Rewrites an address from the system to the one that the router should open. If it is blank, a running app stays where
 * it is.
 */
export function redirectSystemPath({ path, initial }: IncomingLink): string {
  const link = admitLink(path);
  try {
    return rewriteLink(link) || (initial ? APP_ROUTES.world : '');
  } catch {
    // An invalid link must not keep the app from starting. In a running app the router handles it.
    return initial ? APP_ROUTES.world : link;
  }
}

function rewriteLink(path: string): string {
  const url = new URL(path, APP_FALLBACK_BASE);
  const isAppLink = url.protocol === `${APP_SCHEME}:`;
  const names = (place: string) =>
    [url.host, url.pathname].some((part) => part.replace(/^\/+|\/+$/g, '') === place);

  if (isAppLink && names('world') && url.searchParams.has(PENDING_DEEP_LINK_PARAM))
    return passEnvelopeOn(url);
  // The redirect from a provider's sign-in page. The sign-in receives its result separately.
  if (isAppLink && names('sso-callback')) return APP_ROUTES.world;
  if (isAppLink && names('activation')) return activationEnvelope(url.searchParams.get('inviteCode'));
  if (isPublicWebDeepLinkUrl(url) && url.pathname === '/invite') {
    return activationEnvelope(url.searchParams.get('code'));
  }
  if (url.protocol === 'https:' && url.hostname.toLowerCase() === settings.shortLinkHost)
    return openShortLink(url);
  return path;
}

function passEnvelopeOn(url: URL): string {
  const query = new URLSearchParams(url.search);
  const link = query.get(PENDING_DEEP_LINK_PARAM) ?? '';
  // The widget's link stays the same until it is redrawn: without a new nonce, a second tap would be ignored.
  if (isWidgetLink(link)) query.set(PENDING_DEEP_LINK_NONCE_PARAM, newPendingDeepLinkNonce());
  query.set(PENDING_DEEP_LINK_PARAM, encodeURIComponent(link));
  return `${APP_ROUTES.world}?${query}`;
}

function isWidgetLink(link: string): boolean {
  return (resolvePendingDeepLinkChain(link) ?? []).some((target) => {
    const url = target.type === 'app' ? parseUrl(target.path, APP_FALLBACK_BASE) : undefined;
    return url?.pathname === APP_ROUTES.home && url.searchParams.get('from') === WIDGET_LINK_SOURCE;
  });
}

function activationEnvelope(code: string | null): string {
  return buildPendingDeepLinkEnvelopePath({
    deeplink: APP_ROUTES.activation,
    inviteCode: normalizeInviteCode(code) ?? undefined,
    nonce: newPendingDeepLinkNonce(),
  });
}

function openShortLink({ searchParams }: URL): string {
  const [target] = SHORT_LINK_PARAMS.flatMap((name) => resolveOutsideLink(searchParams.get(name)) ?? []);
  const link = target?.type === 'app' ? target.path : target?.url;
  if (!isNewTap(link)) return '';
  return link ? buildPendingDeepLinkPath(link) : APP_ROUTES.world;
}
