import { isRecord } from '@/core/format/untyped';
import { existingAnalyticsClient, getAnalyticsClient } from '@/platform/analyticsClient';

/** What is known of a flag; nothing before the client exists, or for a name that the service doesn't know. */
const flagOf = (key: string) => {
  const name = key.trim();
  return name ? existingAnalyticsClient()?.getFeatureFlagResult(name) : undefined;
};

/** A payload may wrap its value, `{"value": 5}`, to carry notes beside it. */
function payloadValueOf(key: string): unknown {
  const payload = flagOf(key)?.payload;
  return isRecord(payload) && 'value' in payload ? payload.value : payload;
}

/** The feature flags of the analytics service. Nothing here fails: what isn't known is the fallback. */
export const ab = {
  initialize(): void {
    getAnalyticsClient()?.reloadFeatureFlags();
  },

  async refresh(): Promise<void> {
    await getAnalyticsClient()
      ?.reloadFeatureFlagsAsync()
      .catch(() => undefined);
  },

  /** Forgets for whom the flags were decided. */
  reset(): void {
    const client = existingAnalyticsClient();
    client?.resetPersonPropertiesForFlags(false);
    client?.resetGroupPropertiesForFlags(false);
    client?.reloadFeatureFlags();
  },

  getString(key: string, fallback: string | null = null): string | null {
    const value = flagOf(key)?.variant ?? payloadValueOf(key);
    return typeof value === 'string' ? value : fallback;
  },

  getNumber(key: string, fallback = 0): number {
    const value = payloadValueOf(key);
    return typeof value === 'number' && Number.isFinite(value) ? value : fallback;
  },

  getBoolean(key: string, fallback = false): boolean {
    const value = flagOf(key)?.enabled ?? payloadValueOf(key);
    return typeof value === 'boolean' ? value : fallback;
  },

  /** The whole payload as `parse` understands it; null when there is none or it makes no sense. */
  getSerializable<T>(key: string, parse: (payload: unknown) => T): T | null {
    const payload = flagOf(key)?.payload;
    if (payload === undefined || payload === null) return null;
    try {
      return parse(payload);
    } catch {
      return null;
    }
  },
};
