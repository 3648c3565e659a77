import { isRecord } from '@/core/format/untyped';
import { existingAnalyticsClient, getAnalyticsClient } from '@/platform/analyticsClient';

/** The cached flag; undefined before the client exists, or if the service doesn't know the name. */
const flagOf = (key: string) => {
  const name = key.trim();
  return name ? existingAnalyticsClient()?.getFeatureFlagResult(name) : undefined;
};

/** A payload is either the value itself or an object around it, `{"value": 5}`, with room for notes. */
function payloadValueOf(key: string): unknown {
  const payload = flagOf(key)?.payload;
  return isRecord(payload) && 'value' in payload ? payload.value : payload;
}

/** The feature flags of the analytics service. Nothing here throws: an unknown flag gives the fallback. */
export const ab = {
  initialize(): void {
    getAnalyticsClient()?.reloadFeatureFlags();
  },

  async refresh(): Promise<void> {
    await getAnalyticsClient()
      ?.reloadFeatureFlagsAsync()
      .catch(() => undefined);
  },

  /** Clears the user's properties that the flags depend on, and loads the flags again. */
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

  /** The whole payload, parsed; null if there is none or `parse` throws. */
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
