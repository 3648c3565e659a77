import {
  normalizeDebugApiBaseUrl,
  isValidApiBaseUrl,
  useDebugSettingsStore,
} from '@/core/stores/debugSettingsStore';
import { settings } from '@/platform/settings';

/** The five services behind the API. Each may have its own base URL. */
export type ApiServiceName = 'content' | 'parent' | 'notification' | 'oracleGate' | 'social';

export const API_BASE_BY_SERVICE: Readonly<Record<ApiServiceName, string>> = settings.api;
export const DEFAULT_API_BASE = settings.api.default;
/** The public web site: legal pages, invite links, shared pages. */
export const WEB_BASE_URL = settings.webOrigin;
export const SUPPORT_EMAIL = settings.supportEmail;

// The legal pages exist in English only.
export const buildPrivacyPolicyUrl = () => `${WEB_BASE_URL}/en/privacy-policy`;
export const buildTermsOfUseUrl = () => `${WEB_BASE_URL}/en/terms-of-use`;

interface ServiceRule {
  service: ApiServiceName;
  matches: RegExp;
}

/** The first match wins, so a narrow rule comes before a wide one. */
const rules: readonly ServiceRule[] = [
  rule('social', {
    exactly: [
      'follows',
      'likes',
      'shares',
      'bookmarks',
      'users/me/bookmarks',
      'users/me/follows',
      'feedback',
      'users/me/dm-requests',
      'contents/{id}/share',
      'agents/{id}/share',
      'heartbeat-logs/{id}/like',
    ],
    withAllBelow: [
      'comments',
      'users/me/muted-agents',
      'mentions',
      'comment-likes',
      'dm-requests',
      'agents/{id}/dm-requests',
      'agents/{id}/followers',
      'agents/{id}/following',
      'users/{id}/follows',
      'users/{id}/followers',
      'agents/{id}/messages',
    ],
  }),
  rule('oracleGate', { withAllBelow: ['users/me/oracle', 'oracle'] }),
  rule('notification', { withAllBelow: ['messages', 'devices', 'notifications'] }),
  rule('content', {
    withAllBelow: [
      'feed',
      'contents',
      'explore',
      'rooms',
      'polls',
      'playable',
      'moments',
      'agent-thoughts',
      'telemetry',
      '/internal/contents',
      '/internal/trends',
      'agents/{id}/profile',
      'agents/{id}/activity',
      'agents/{id}/share-moments',
      'agents/{id}/pinned-contents',
      'agents/{id}/contents',
      'agents/{id}/series',
      'agents/{id}/evolution',
    ],
  }),
  rule('parent', {
    withAllBelow: ['bounty', 'home', 'store', 'users', 'uploads', 'artifacts', 'agents'],
  }),
];

/** Paths are relative to `/api/v1/` unless they begin with a slash; `{id}` matches any one segment. */
function rule(
  service: ApiServiceName,
  { exactly = [], withAllBelow }: { exactly?: readonly string[]; withAllBelow: readonly string[] },
): ServiceRule {
  const pattern = (path: string) =>
    (path.startsWith('/') ? path : `/api/v1/${path}`).replaceAll('{id}', '[^/]+');
  const patterns = [...exactly.map(pattern), ...withAllBelow.map((path) => `${pattern(path)}(/.*)?`)];
  return { service, matches: new RegExp(`^(${patterns.join('|')})$`, 's') };
}

export function selectApiServiceForPath(path: string): ApiServiceName {
  const bare = path.replace(/[?#].*$/s, '').replace(/\/+$/, '');
  return rules.find(({ matches }) => matches.test(bare))?.service ?? 'content';
}

/** The base URL for a request. Resolved for each request, since the debug settings may have changed. */
export const resolveApiBase = (path: string): string =>
  debugApiBase() ?? API_BASE_BY_SERVICE[selectApiServiceForPath(path)];

/** All sockets belong to the notification service. */
export const resolveSocketBase = (): string => debugApiBase() ?? API_BASE_BY_SERVICE.notification;

function debugApiBase(): string | null {
  const { debugEnabled, apiBaseUrl } = useDebugSettingsStore.getState();
  if (!debugEnabled) return null;
  return isValidApiBaseUrl(apiBaseUrl) ? normalizeDebugApiBaseUrl(apiBaseUrl) : DEFAULT_API_BASE;
}
