import { settings } from '@/platform/settings';

/** The app's own URL scheme; in `kestova://chat/42` the host "chat" is the first path segment. */
export const APP_SCHEME = 'kestova';
/** The base URL for parsing in-app paths. */
export const APP_FALLBACK_BASE = 'kestova://app';

const MAIN_WEB_DOMAIN = 'kestova.example';

export interface PublicWebOrigin {
  protocol: 'https:' | 'http:';
  hosts: ReadonlySet<string>;
}

/** The main domain and its `www` form are equivalent; no other host has an alias. */
function withTwin(host: string): ReadonlySet<string> {
  if (host === MAIN_WEB_DOMAIN) return new Set([host, `www.${host}`]);
  if (host === `www.${MAIN_WEB_DOMAIN}`) return new Set([host, MAIN_WEB_DOMAIN]);
  return new Set([host]);
}

export function readPublicWebDeepLinkOrigin(origin: string = settings.webOrigin): PublicWebOrigin {
  try {
    const url = new URL(origin.trim() || settings.webOrigin);
    return {
      protocol: url.protocol === 'http:' ? 'http:' : 'https:',
      hosts: withTwin(url.hostname.toLowerCase()),
    };
  } catch {
    return { protocol: 'https:', hosts: withTwin(MAIN_WEB_DOMAIN) };
  }
}

export const PUBLIC_WEB_DEEPLINK_ORIGIN = readPublicWebDeepLinkOrigin();

export function isPublicWebDeepLinkUrl(
  url: URL,
  origin: PublicWebOrigin = PUBLIC_WEB_DEEPLINK_ORIGIN,
): boolean {
  return url.protocol === origin.protocol && origin.hosts.has(url.hostname.toLowerCase());
}
