import {
  AndroidImportance,
  addNotificationReceivedListener,
  addNotificationResponseReceivedListener,
  addPushTokenListener,
  clearLastNotificationResponse,
  dismissAllNotificationsAsync,
  getDevicePushTokenAsync,
  getLastNotificationResponse,
  getPermissionsAsync,
  requestPermissionsAsync,
  setNotificationChannelAsync,
  setNotificationHandler,
  unregisterForNotificationsAsync,
  type Notification,
  type NotificationPermissionsStatus,
  type NotificationRequest,
  type NotificationResponse,
} from 'expo-notifications';
import { Platform } from 'react-native';

export interface PushPermission {
  status: 'granted' | 'denied' | 'undetermined';
  granted: boolean;
  /** False if the system wouldn't show its permission dialog again. */
  canAskAgain: boolean;
}
/** The device's push token, as the system provides it. */
export interface PushToken {
  type: string;
  data: unknown;
}
export interface PushNotification {
  /** No two notifications have the same. */
  identifier: string;
  title: string | null;
  body: string | null;
  /** The payload besides the visible texts. Untrusted input. */
  data: unknown;
}
export interface PushResponse {
  notification: PushNotification;
  /** Which button was pressed, or the notification itself. */
  actionIdentifier: string;
}

export interface PushFacility {
  readPermission(): Promise<PushPermission>;
  /** Shows the system's permission dialog, if that is still possible. */
  requestPermission(): Promise<PushPermission>;
  /** Creates a channel with sound and pop-up: Android shows no notification without one. Nothing on iOS. */
  ensureChannel(channel: { id: string; name: string }): Promise<void>;
  readToken(): Promise<PushToken>;
  /**
   * Ends all pushes to this phone, until `readToken` is called again, and removes those in the system's list. Rejects
   * where there can be none.
   */
  withdrawToken(): Promise<void>;
  onTokenChange(listener: (token: PushToken) => void): () => void;
  /** Hands notifications to the listener while the app is in the foreground; the system shows none then. */
  silenceForeground(onArrival: (notification: PushNotification) => void): void;
  /** Notifications that arrive while the app is in the foreground. */
  onReceived(listener: (notification: PushNotification) => void): () => void;
  onTapped(listener: (response: PushResponse) => void): () => void;
  /** The last tapped notification, even if it launched the app. */
  readLastTapped(): Promise<PushResponse | null>;
  /** To be called once the last tap has been handled; the system keeps it until then. */
  clearLastTapped(): Promise<void>;
}

const permissionOf = ({ status, granted, canAskAgain }: NotificationPermissionsStatus): PushPermission => ({
  status,
  granted,
  canAskAgain,
});

/** The whole payload. The library's `data` is only its field `body`, on Android only if that is JSON. */
function dataOf({ content, trigger }: NotificationRequest): unknown {
  if (!trigger || !('type' in trigger) || trigger.type !== 'push') return content.data;
  return trigger.payload ?? { ...trigger.remoteMessage?.data, ...content.data };
}

function notificationOf({ date, request }: Notification): PushNotification {
  const { content } = request;
  // One that has replaced another has its identifier, too.
  const identifier = `${request.identifier}:${date}`;
  return { identifier, title: content.title, body: content.body, data: dataOf(request) };
}

const responseOf = ({ notification, actionIdentifier }: NotificationResponse): PushResponse => ({
  notification: notificationOf(notification),
  actionIdentifier,
});

export const push: PushFacility = {
  readPermission: async () => permissionOf(await getPermissionsAsync()),
  requestPermission: async () => permissionOf(await requestPermissionsAsync()),
  async ensureChannel({ id, name }) {
    if (Platform.OS !== 'android') return;
    await setNotificationChannelAsync(id, { name, importance: AndroidImportance.HIGH });
  },
  readToken: () => getDevicePushTokenAsync(),
  async withdrawToken() {
    await Promise.all([unregisterForNotificationsAsync(), dismissAllNotificationsAsync()]);
  },
  onTokenChange(listener) {
    const subscription = addPushTokenListener(listener);
    return () => subscription.remove();
  },
  silenceForeground(onArrival) {
    setNotificationHandler({
      async handleNotification(notification) {
        onArrival(notificationOf(notification));
        return {
          shouldShowAlert: false,
          shouldShowBanner: false,
          shouldShowList: false,
          shouldPlaySound: false,
          shouldSetBadge: false,
        };
      },
    });
  },
  onReceived(listener) {
    const subscription = addNotificationReceivedListener((event) => listener(notificationOf(event)));
    return () => subscription.remove();
  },
  onTapped(listener) {
    const subscription = addNotificationResponseReceivedListener((event) => listener(responseOf(event)));
    return () => subscription.remove();
  },
  async readLastTapped() {
    const response = getLastNotificationResponse();
    return response && responseOf(response);
  },
  clearLastTapped: async () => clearLastNotificationResponse(),
};
