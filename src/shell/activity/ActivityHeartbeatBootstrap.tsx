/*
 * Feeds the heartbeat timer from the focused route and the sign-in state. A change of either
 * restarts the period, and nothing is sent while signed out.
 */
import { useAuthIdentity } from '@/core/session/identity';
import { resolveMainActivitySurface } from '@/navigation/mainNavigation';
import { useFocusedRoute } from '@/navigation/routeParams';
import { normalizePagePath } from '../analytics/pageViews';
import { useActivityHeartbeat } from './useActivityHeartbeat';

export function ActivityHeartbeatBootstrap() {
  const { isAuthenticated } = useAuthIdentity();
  const routePath = normalizePagePath(useFocusedRoute().path);
  useActivityHeartbeat(resolveMainActivitySurface(routePath), isAuthenticated, { routePath });
  return null;
}
