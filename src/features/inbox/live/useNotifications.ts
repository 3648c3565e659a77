import { useLiveSocket } from '@/core/realtime/useLiveSocket';
import type { NotificationRecord } from '@/core/records/inbox';
import type { Id } from '@/core/records/shared';
import { notificationEvents } from './notificationEvents';
import { useNotificationStore } from './notificationStore';

export interface Notifications {
  unreadCount: number;
  /** Newest first. */
  recentNotifications: readonly NotificationRecord[];
  /** Whether live events arrive now. */
  connected: boolean;
  /** While there is no connection, only this phone learns of it. */
  markRead(notificationIds: Id[]): void;
}

/** Holds the signed-in user's one connection to the notification service; mounted once for the whole app. */
export function useNotifications(): Notifications {
  const { unreadCount, recentNotifications, markRead } = useNotificationStore();
  const { connected, emit } = useLiveSocket('notifications', {
    room: { key: 'notifications' },
    on: notificationEvents,
    onConnected(again) {
      if (again) useNotificationStore.getState().assumeMissed();
    },
  });
  return {
    unreadCount,
    recentNotifications,
    connected,
    markRead(notificationIds) {
      emit('notification:mark-read', { notificationIds });
      markRead(notificationIds);
    },
  };
}
