import { existingAnalyticsClient, getAnalyticsClient } from '@/platform/analyticsClient';

export type AnalyticsScalar = string | number | boolean;
export type AnalyticsParams = Record<string, AnalyticsScalar>;

/** Credentials and contact details must never be sent as parameters. */
const DENIED_NAMES: ReadonlySet<string> = new Set([
  'authorization',
  'auth_token',
  'clerk_session_id',
  'email',
  'id_token',
  'jwt',
  'password',
  'phone',
  'refresh_token',
  'secret',
  'session_id',
  'token',
]);

/** Trims texts. Undefined for an empty text and for anything but a scalar. */
export function normalizeAnalyticsScalar(value: unknown): AnalyticsScalar | undefined {
  if (typeof value === 'string') return value.trim() || undefined;
  if (typeof value === 'number') return Number.isFinite(value) ? value : undefined;
  return typeof value === 'boolean' ? value : undefined;
}

/**
 * Keeps the scalars whose names may be sent; undefined if none is left. `extraDeniedKeys` must be lower-case.
 */
export function filterScalarParams(
  params: Readonly<Record<string, unknown>> | null | undefined,
  { extraDeniedKeys = [] }: { extraDeniedKeys?: readonly string[] } = {},
): AnalyticsParams | undefined {
  const isDenied = (name: string) => {
    const plain = name.trim().toLowerCase();
    // A leading "$" marks the service's own properties.
    return !plain || plain.startsWith('$') || DENIED_NAMES.has(plain) || extraDeniedKeys.includes(plain);
  };
  const kept = Object.entries(params ?? {}).flatMap(([name, value]) => {
    const scalar = normalizeAnalyticsScalar(value);
    return scalar === undefined || isDenied(name) ? [] : [[name, scalar] as const];
  });
  return kept.length > 0 ? Object.fromEntries(kept) : undefined;
}

let userId: string | undefined;

/** Records product events for the current user. Invalid names and values are dropped without an error. */
export const analytics = {
  initialize(): void {
    getAnalyticsClient();
  },

  /** A blank id forgets the user. */
  setUserId(id: string): void {
    userId = id.trim() || undefined;
    if (userId) getAnalyticsClient()?.identify(userId);
  },

  setUserProperties(properties: Readonly<Record<string, unknown>>): void {
    const kept = filterScalarParams(properties);
    if (!userId || !kept) return;
    const client = getAnalyticsClient();
    // `false`: don't reload the feature flags; that is up to the caller.
    client?.setPersonPropertiesForFlags(kept, false);
    client?.identify(userId, kept);
  },

  track(event: string, params?: Readonly<Record<string, unknown>>): void {
    const name = event.trim();
    if (name) getAnalyticsClient()?.capture(name, filterScalarParams(params));
  },

  logout(): void {
    userId = undefined;
    existingAnalyticsClient()?.reset();
  },
};
