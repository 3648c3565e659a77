import { useEffect } from 'react';
import { useAuthIdentity } from '@/core/session/identity';
import { useFocusedRoute } from '@/navigation/routeParams';
import { isMainTabPath } from '@/navigation/signIn/loginRules';
import { onForeground } from '@/platform/app/onForeground';
import { ensureAppReviewFirstOpenedDate, maybeRequestNextDayAppReviewAfterLogin } from './appReview';

/** Asks a signed-in user for a rating while a main tab is shown, where it interrupts nothing. */
export function AppReviewBootstrap() {
  const { initialized, isAuthenticated } = useAuthIdentity();
  const { path } = useFocusedRoute();
  const mayAsk = initialized && isAuthenticated && isMainTabPath(path, { includeHomeEntry: true });

  useEffect(() => {
    const check = () =>
      void (mayAsk ? maybeRequestNextDayAppReviewAfterLogin() : ensureAppReviewFirstOpenedDate(new Date()));
    check();
    return onForeground(check);
  }, [mayAsk, path]);

  return null;
}
