import { useEffect, useState, type ComponentType } from 'react';
import { useTranslation } from '@/i18n/i18n';
import { LoadingView } from '@/ui/states/LoadingView';
import { ScreenFailure } from '../ScreenErrorBoundary';

interface RouteModule {
  default: ComponentType;
}
/** The bundler notes the module on the promise when it is there already; the router then draws it without waiting. */
type RouteImport = Promise<RouteModule> & { _result?: RouteModule | Promise<RouteModule> };
/** The development server has all routes in one bundle and hands them over at once. */
type ImportRoute = () => RouteImport | RouteModule;

/**
 * The router imports each route once and keeps a failure for good. So it never learns of one: it gets a route that
 * imports the real one whenever it is opened.
 */
export function withRetry(importRoute: ImportRoute): RouteImport | RouteModule {
  const first = importRoute();
  if (!('then' in first)) return first;
  if (first._result && !('then' in first._result)) return first;
  const route: RouteImport = first.catch(() => ({ default: () => <LateRoute importRoute={importRoute} /> }));
  // The router expects the note on every import.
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
