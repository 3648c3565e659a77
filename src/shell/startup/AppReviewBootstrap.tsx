import { useEffect } from 'react';
import { useAuthIdentity } from '@/core/session/identity';
import { useFocusedRoute } from '@/navigation/routeParams';
import { isMainTabPath } from '@/navigation/signIn/loginRules';
import { everyForegroundPeriod } from '../activity/everyForegroundPeriod';
import { ensureAppReviewFirstOpenedDate, maybeRequestNextDayAppReviewAfterLogin } from './appReview';

/** A push or link that has opened the app leads to its page sooner. */
const CALM_MS = 5000;

/** Asks a signed-in user for a rating once a main tab has stood for a while, where it interrupts nothing. */
export function AppReviewBootstrap() {
  const { initialized, isAuthenticated } = useAuthIdentity();
  const { path } = useFocusedRoute();
  const mayAsk = initialized && isAuthenticated && isMainTabPath(path, { includeHomeEntry: true });

  useEffect(() => {
    void ensureAppReviewFirstOpenedDate(new Date());
    if (!mayAsk) return undefined;
    const stop = everyForegroundPeriod(CALM_MS, () => {
      stop();
      void maybeRequestNextDayAppReviewAfterLogin();
    });
    return stop;
  }, [mayAsk, path]);

  return null;
}
