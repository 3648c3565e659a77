import { create } from 'zustand';
import type { NotificationRecord } from '@/core/records/inbox';
import type { Id } from '@/core/records/shared';

const KEPT_NOTIFICATIONS = 50;

export interface NotificationStore {
  /** Unread notifications as last reported or worked out. */
  unreadCount: number;
  /** Newest first. */
  recentNotifications: readonly NotificationRecord[];
  /** Rises with every new notification, also once the oldest ones drop out, and when some may have been missed. */
  addedCount: number;
  /** Rises whenever the list of conversations may have changed. */
  conversationEntryInvalidationSeq: number;
  setUnreadCount(count: number): void;
  addNotification(notification: NotificationRecord): void;
  invalidateConversationEntries(): void;
  assumeMissed(): void;
  markRead(ids: readonly Id[]): void;
}

/** What the live connection has brought since the app started. */
export const useNotificationStore = create<NotificationStore>()((set) => ({
  unreadCount: 0,
  recentNotifications: [],
  addedCount: 0,
  conversationEntryInvalidationSeq: 0,

  setUnreadCount: (unreadCount) => set({ unreadCount }),
  addNotification: (notification) =>
    set((state) => ({
      unreadCount: state.unreadCount + 1,
      addedCount: state.addedCount + 1,
      recentNotifications: [notification, ...state.recentNotifications].slice(0, KEPT_NOTIFICATIONS),
    })),
  invalidateConversationEntries: () =>
    set((state) => ({ conversationEntryInvalidationSeq: state.conversationEntryInvalidationSeq + 1 })),
  assumeMissed: () => set((state) => ({ addedCount: state.addedCount + 1 })),
  // Those that are no longer listed count too.
  markRead: (ids) =>
    set((state) => ({
      unreadCount: Math.max(0, state.unreadCount - ids.length),
      recentNotifications: state.recentNotifications.map((notification) =>
        ids.includes(notification.id) ? { ...notification, read: true } : notification,
      ),
    })),
}));
