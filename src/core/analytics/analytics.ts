import { existingAnalyticsClient, getAnalyticsClient } from '@/platform/analyticsClient';

export type AnalyticsScalar = string | number | boolean;
export type AnalyticsParams = Record<string, AnalyticsScalar>;

/** Credentials and personal contacts never leave the phone as parameters. */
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

/** Texts come back trimmed; what is no scalar, and an empty text, gives nothing. */
export function normalizeAnalyticsScalar(value: unknown): AnalyticsScalar | undefined {
  if (typeof value === 'string') return value.trim() || undefined;
  if (typeof value === 'number') return Number.isFinite(value) ? value : undefined;
  return typeof value === 'boolean' ? value : undefined;
}

/**
 * Keeps the flat scalars whose names may be sent; nothing when none is left. `extraDeniedKeys` are further
 * names to leave out, in lower case.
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

/** Records product events and says whose they are. Bad names and values are left out, never refused. */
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
    // Whoever changes properties decides when the flags are asked for again.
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
