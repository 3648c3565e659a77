import Constants from 'expo-constants';
import { localOrigin } from './localOrigin';

/** Build settings as `app.config.ts` reads them from the environment; anything may be missing. */
interface ConfiguredSettings {
  api?: Partial<Record<ApiBaseName, string>>;
  webOrigin?: string;
  mediaOrigin?: string;
  shortLinkHost?: string;
  supportEmail?: string;
  auth?: {
    publishableKey?: string;
    url?: string;
    version?: string;
    googleWebClientId?: string;
    googleIosClientId?: string;
  };
  analytics?: { key?: string; host?: string };
  debugHeader?: boolean;
}
type ApiBaseName = 'default' | 'content' | 'parent' | 'notification' | 'oracleGate' | 'social';

export interface BuildSettings {
  /** Scheme and host of each service, without a trailing slash. */
  api: Readonly<Record<ApiBaseName, string>>;
  webOrigin: string;
  mediaOrigin: string;
  shortLinkHost: string;
  supportEmail: string;
  auth: {
    publishableKey: string;
    /** Proxy through which the sign-in service is reached; undefined to reach it directly. */
    proxyUrl: string | undefined;
    /** A changed version signs every user out once; an empty one never does. */
    version: string;
    googleWebClientId: string;
    googleIosClientId: string;
  };
  analytics: { key: string; host: string };
  /** Marks every request with `X-Debug`. */
  debugHeader: boolean;
  /** True when sign-in uses the local backend. Enables what only tests and developers need. */
  isLocal: boolean;
}

/** A live key for a host that can't exist. It is never contacted, since requests go to the proxy address. */
const LOCAL_PUBLISHABLE_KEY = 'pk_live_YXV0aC5sb2NhbC50ZXN0JA';

const withoutTrailingSlash = (url: string) => url.replace(/\/+$/, '');

export function readSettings(configured: ConfiguredSettings, origin: string): BuildSettings {
  const base = (name: ApiBaseName) =>
    withoutTrailingSlash(configured.api?.[name] ?? configured.api?.default ?? origin);
  const publishableKey = configured.auth?.publishableKey;
  const isLocal = !publishableKey;
  return {
    api: {
      default: base('default'),
      content: base('content'),
      parent: base('parent'),
      notification: base('notification'),
      oracleGate: base('oracleGate'),
      social: base('social'),
    },
    webOrigin: withoutTrailingSlash(configured.webOrigin ?? origin),
    mediaOrigin: withoutTrailingSlash(configured.mediaOrigin ?? origin),
    shortLinkHost: configured.shortLinkHost ?? '',
    supportEmail: configured.supportEmail ?? '',
    auth: {
      publishableKey: publishableKey ?? LOCAL_PUBLISHABLE_KEY,
      proxyUrl: configured.auth?.url ?? (isLocal ? `${base('default')}/auth` : undefined),
      version: (configured.auth?.version ?? 'PRODUCTION_CUSTOM_V1').trim(),
      googleWebClientId: configured.auth?.googleWebClientId ?? '',
      googleIosClientId: configured.auth?.googleIosClientId ?? '',
    },
    analytics: {
      key: configured.analytics?.key ?? (isLocal ? 'phc_local' : ''),
      host: configured.analytics?.host ?? (isLocal ? `${base('default')}/analytics` : ''),
    },
    debugHeader: configured.debugHeader ?? false,
    isLocal,
  };
}

export const settings: BuildSettings = readSettings(
  (Constants.expoConfig?.extra?.settings ?? {}) as ConfiguredSettings,
  localOrigin(),
);
