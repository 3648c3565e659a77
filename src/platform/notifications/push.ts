import {
  AndroidImportance,
  addNotificationReceivedListener,
  addNotificationResponseReceivedListener,
  addPushTokenListener,
  clearLastNotificationResponse,
  getDevicePushTokenAsync,
  getLastNotificationResponse,
  getPermissionsAsync,
  requestPermissionsAsync,
  setNotificationChannelAsync,
  setNotificationHandler,
  type Notification,
  type NotificationPermissionsStatus,
  type NotificationRequest,
  type NotificationResponse,
} from 'expo-notifications';
import { Platform } from 'react-native';

export interface PushPermission {
  status: 'granted' | 'denied' | 'undetermined';
  granted: boolean;
  /** False once the system would no longer show its question. */
  canAskAgain: boolean;
}
/** The phone's own token, as the system hands it out. */
export interface PushToken {
  type: string;
  data: unknown;
}
export interface PushNotification {
  identifier: string;
  title: string | null;
  body: string | null;
  /** What the sender put in besides the visible texts; comes from outside. */
  data: unknown;
}
export interface PushResponse {
  notification: PushNotification;
  /** Which button was pressed, or the notification itself. */
  actionIdentifier: string;
}

export interface PushFacility {
  readPermission(): Promise<PushPermission>;
  /** Shows the system's question if it may still be asked. */
  requestPermission(): Promise<PushPermission>;
  /** Android shows notifications only in a channel; this one makes a sound and peeks in. Nothing on iOS. */
  ensureChannel(channel: { id: string; name: string }): Promise<void>;
  readToken(): Promise<PushToken>;
  onTokenChange(listener: (token: PushToken) => void): () => void;
  /** From now on the system itself shows nothing while the app is in the foreground, and tells of each arrival. */
  silenceForeground(onArrival: (notification: PushNotification) => void): void;
  /** Notifications that arrive while the app is in the foreground. */
  onReceived(listener: (notification: PushNotification) => void): () => void;
  onTapped(listener: (response: PushResponse) => void): () => void;
  /** The last tap, also the one that launched the app. */
  readLastTapped(): Promise<PushResponse | null>;
  /** The system keeps the last tap until it is told that it has been handled. */
  clearLastTapped(): Promise<void>;
}

const permissionOf = ({ status, granted, canAskAgain }: NotificationPermissionsStatus): PushPermission => ({
  status,
  granted,
  canAskAgain,
});

/** The library's own `data` is only the field `body` of what was sent: always on iOS, and on Android if that is JSON. */
function dataOf({ content, trigger }: NotificationRequest): unknown {
  if (!trigger || !('type' in trigger) || trigger.type !== 'push') return content.data;
  return trigger.payload ?? { ...trigger.remoteMessage?.data, ...content.data };
}

function notificationOf({ request }: Notification): PushNotification {
  const { identifier, content } = request;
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
