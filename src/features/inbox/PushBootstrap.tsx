import { router } from 'expo-router';
import { useEffect } from 'react';
import { useAuthIdentity } from '@/core/session/identity';
import { admitLink } from '@/navigation/links/outsideLinks';
import { buildPendingDeepLinkPath, openPendingDeepLink } from '@/navigation/links/pendingDeepLink';
import { showOpenChat } from '@/navigation/openChats';
import { push } from '@/platform/notifications/push';
import { ForegroundPushNotificationBanner } from './push/ForegroundPushNotificationBanner';
import { logPush } from './push/pushReports';
import { startPushSession } from './push/pushSession';
import { followPushTaps } from './push/pushTaps';
import { unregisterGuestDevice } from './push/registrationSync';
import { useForegroundBanner } from './push/useForegroundBanner';

// In the foreground only the app's own banner shows.
push.silenceForeground(({ identifier, ...content }) =>
  logPush('foreground notification received', { identifier }, content),
);

/**
 * Parks the link; the root navigation opens it once sign-in and onboarding allow. On Android any app can start this one
 * with what looks like a tapped push.
 */
function openPushLink(deeplink: string): void {
  if (showOpenChat(deeplink)) return;
  const link = admitLink(deeplink);
  if (!link) return;
  const path = buildPendingDeepLinkPath(link);
  logPush('notification deeplink routing', {}, { deeplink, path });
  openPendingDeepLink(path, router);
}

/** Everything about pushes: the device's registration, the count on the icon, taps, and the banner in the app. */
export function PushBootstrap() {
  const { isAuthenticated, identity } = useAuthIdentity();
  const { banner, press, hide } = useForegroundBanner(openPushLink);

  useEffect(() => {
    if (isAuthenticated) return startPushSession(identity);
    void unregisterGuestDevice();
    return undefined;
  }, [isAuthenticated, identity]);

  useEffect(() => followPushTaps(openPushLink), []);

  return (
    banner && (
      <ForegroundPushNotificationBanner key={banner.key} banner={banner} onPress={press} onHide={hide} />
    )
  );
}
