import { useEffect } from 'react';
import { sendActivityHeartbeat } from '@/core/api/account';
import { getAppsFlyerDeviceContext } from '@/navigation/attribution/installAttribution';
import type { ActivitySurface } from '@/navigation/mainNavigation';
import { everyForegroundPeriod } from './everyForegroundPeriod';

const HEARTBEAT_SECONDS = 30;

/** Tells the server of every full half minute that the user spends in the foreground on the same route. */
export function useActivityHeartbeat(
  surface: ActivitySurface,
  enabled = true,
  { routePath }: { routePath?: string } = {},
): void {
  useEffect(() => {
    if (!enabled) return undefined;
    return everyForegroundPeriod(HEARTBEAT_SECONDS * 1000, async () => {
      const appsflyer = await getAppsFlyerDeviceContext();
      const extras = { routePath, appsflyer };
      // A failed heartbeat isn't retried: the next one follows soon.
      await sendActivityHeartbeat(surface, HEARTBEAT_SECONDS, 'android', extras).catch(ignore);
    });
  }, [surface, routePath, enabled]);
}

const ignore = () => undefined;
