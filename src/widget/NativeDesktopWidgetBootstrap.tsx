import { useEffect } from 'react';
import { useAuthIdentity } from '@/core/session/identity';
import { onForeground } from '@/platform/app/onForeground';
import { clearNativeDesktopWidget, refreshNativeDesktopWidget, voidWidgetRefreshes } from './refresh';

/** After a failure the widget keeps its text until the app next comes to the foreground. */
const refresh = () => void refreshNativeDesktopWidget({ force: true }).catch(() => undefined);

/** Keeps the home-screen widget in step with the signed-in user. */
export function NativeDesktopWidgetBootstrap() {
  const { initialized, isAuthenticated, sessionEpoch } = useAuthIdentity();

  useEffect(() => {
    if (!initialized) return undefined;
    // The new user's refresh may be slow or fail. The last user's text must not stay until then.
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
