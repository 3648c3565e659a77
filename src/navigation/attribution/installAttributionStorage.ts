import { filterScalarParams, type AnalyticsParams } from '@/core/analytics/analytics';
import { isRecord } from '@/core/format/untyped';
import { storage } from '@/platform/storage';

/** Where the install came from, kept for every later sign-in on this phone. */
interface PersistedAttribution {
  version: 1;
  params: AnalyticsParams;
  receivedAt: string;
}

const STORAGE_KEY = 'appsflyer.attribution.v1';

/** The install belongs to the phone, so nothing about a user is saved with it. */
const keptParams = (params: Readonly<Record<string, unknown>>) =>
  filterScalarParams(params, { extraDeniedKeys: ['user_id', 'auth_source'] });

export async function saveAttribution(params: AnalyticsParams): Promise<void> {
  const kept = keptParams(params);
  if (!kept) return;
  const saved: PersistedAttribution = { version: 1, params: kept, receivedAt: new Date().toISOString() };
  await storage.setItem(STORAGE_KEY, JSON.stringify(saved)).catch(ignore);
}

/** Undefined if nothing is stored. Invalid data is removed. */
export async function getAppsFlyerAttributionParams(): Promise<AnalyticsParams | undefined> {
  try {
    const text = await storage.getItem(STORAGE_KEY);
    if (text === null) return undefined;
    const params = parsePersistedAttribution(JSON.parse(text));
    if (!params) await storage.removeItem(STORAGE_KEY);
    return params;
  } catch {
    return undefined;
  }
}

export const clearAppsFlyerAttribution = (): Promise<void> => storage.removeItem(STORAGE_KEY).catch(ignore);

function parsePersistedAttribution(stored: unknown): AnalyticsParams | undefined {
  if (!isRecord(stored) || stored.version !== 1 || !isRecord(stored.params)) return undefined;
  const isDated = typeof stored.receivedAt === 'string' && stored.receivedAt.trim() !== '';
  return isDated ? keptParams(stored.params) : undefined;
}

const ignore = () => undefined;
