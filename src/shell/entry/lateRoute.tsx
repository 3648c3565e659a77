import { useEffect, useState, type ComponentType } from 'react';
import { useTranslation } from '@/i18n/i18n';
import { LoadingView } from '@/ui/states/LoadingView';
import { ScreenFailure } from '../ScreenErrorBoundary';

interface RouteModule {
  default: ComponentType;
}
/** If the module is loaded already, the bundler sets it as `_result`, and the router renders it at once. */
type RouteImport = Promise<RouteModule> & { _result?: RouteModule | Promise<RouteModule> };
/** The development server bundles all routes, and returns a module instead of a promise. */
type ImportRoute = () => RouteImport | RouteModule;

/**
 * The router imports each route once and caches a failure for good. So a failed import resolves to a
 * component that imports the route again whenever it mounts.
 */
export function withRetry(importRoute: ImportRoute): RouteImport | RouteModule {
  const first = importRoute();
  if (!('then' in first)) return first;
  if (first._result && !('then' in first._result)) return first;
  const route: RouteImport = first.catch(() => ({ default: () => <LateRoute importRoute={importRoute} /> }));
  // The router expects `_result` on every import.
  return Object.assign(route, { _result: route });
}

function LateRoute({ importRoute }: { importRoute: ImportRoute }) {
  const { t } = useTranslation('common');
  const [route, setRoute] = useState<RouteModule | 'loading' | 'failed'>('loading');

  useEffect(() => {
    if (route === 'loading') Promise.resolve(importRoute()).then(setRoute, () => setRoute('failed'));
  }, [route, importRoute]);

  if (route === 'loading') return <LoadingView />;
  if (route === 'failed') {
    return <ScreenFailure message={t('states.offline')} onRetry={() => setRoute('loading')} />;
  }
  return <route.default />;
}
