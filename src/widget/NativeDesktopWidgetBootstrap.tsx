import { useEffect } from 'react';
import { useAuthIdentity } from '@/core/session/identity';
import { onForeground } from '@/platform/app/onForeground';
import { clearNativeDesktopWidget, refreshNativeDesktopWidget, voidWidgetRefreshes } from './refresh';

/** After a failure the widget keeps its line until the next return to the app. */
const refresh = () => void refreshNativeDesktopWidget({ force: true }).catch(() => undefined);

/** Keeps the home-screen widget in step with the signed-in user. */
export function NativeDesktopWidgetBootstrap() {
  const { initialized, isAuthenticated, sessionEpoch } = useAuthIdentity();

  useEffect(() => {
    if (!initialized) return undefined;
    // The next user's refresh may fail or take long: the last one's line must not stay meanwhile.
    const hasUserChanged = sessionEpoch > 0;
    if (!isAuthenticated || hasUserChanged) clearNativeDesktopWidget().catch(() => undefined);
    if (!isAuthenticated) return undefined;

    refresh();
    const unsubscribe = onForeground(refresh);
    return () => {
      unsubscribe();
      voidWidgetRefreshes();
    };
  }, [initialized, isAuthenticated, sessionEpoch]);

  return null;
}
