import { messageOf } from '@/core/session/authDiagnostics';
import { push, type PushResponse } from '@/platform/notifications/push';
import { deeplinkOfPush, pushNotificationAnalyticsParams } from './pushData';
import { errorCodeOf, logPush, trackPush } from './pushReports';

/** Opens the links of tapped notifications, the one that launched the app included. Gives the way to stop. */
export function followPushTaps(open: (deeplink: string) => void): () => void {
  // The tap that launches the app may come both ways: as the last tap and as an event.
  let lastOpenedKey: string | undefined;

  const handle = (response: PushResponse | null) => {
    const { identifier, ...content } = response?.notification ?? { data: undefined };
    const action = response?.actionIdentifier || 'unknown';
    logPush('notification response received', { identifier, action }, content);
    // Left there, it would open its link again whenever the app reloads.
    if (response) push.clearLastTapped().catch(() => undefined);

    const params = pushNotificationAnalyticsParams(content.data);
    const deeplink = deeplinkOfPush(content.data);
    if (!deeplink) {
      logPush('notification response ignored: no deeplink');
      trackPush('push_open_ignored', { ...params, reason: 'no_deeplink' });
      return;
    }
    const key = `${identifier || 'unknown'}:${deeplink}`;
    if (key === lastOpenedKey) {
      logPush('notification response ignored: duplicate', { identifier }, { key });
      trackPush('push_open_ignored', { ...params, reason: 'duplicate' });
      return;
    }
    lastOpenedKey = key;
    trackPush('push_opened', { ...params, action_identifier: action, route_surface: 'push_response' });
    logPush('notification response routing', { identifier }, { deeplink, key });
    open(deeplink);
  };

  push.readLastTapped().then(handle, (error: unknown) => {
    logPush('get last notification response failed', { error: messageOf(error) });
    trackPush('push_open_lookup_failed', { error_code: errorCodeOf(error) });
  });
  return push.onTapped(handle);
}
