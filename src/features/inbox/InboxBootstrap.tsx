import { useEffect, useRef } from 'react';
import { retryOfflineLists } from '@/core/lists/pagedListLoader';
import { retryPictures } from '@/core/media/brokenPicture';
import { useAuthIdentity } from '@/core/session/identity';
import { useInboxUnreadSummaryStore } from '@/core/stores/inboxUnreadSummaryStore';
import { idle } from '@/platform/app/idle';
import { onForeground } from '@/platform/app/onForeground';
import { playMessageEntryAlert } from './live/messageChime';
import { refreshInboxUnreadSummary } from './live/refreshInboxUnreadSummary';
import { useNotifications } from './live/useNotifications';

/** Keeps the unread counts current while somebody is signed in, and chimes when new likes and saves arrive. */
export function InboxBootstrap() {
  const { initialized, isAuthenticated, identity, sessionEpoch } = useAuthIdentity();
  const { connected } = useNotifications();
  const isSignedIn = initialized && isAuthenticated;
  const isSignedOut = initialized && !isAuthenticated;

  // A connection that came back may have missed events, and without one the counts would stand still.
  useEffect(() => {
    if (!isSignedIn) return undefined;
    void refreshInboxUnreadSummary();
    return onForeground(() => void refreshInboxUnreadSummary());
  }, [isSignedIn, identity, sessionEpoch, connected]);

  // The phone is online again. The connection is also new after each longer absence.
  useEffect(() => {
    if (!connected) return;
    retryPictures();
    retryOfflineLists();
  }, [connected]);

  useEffect(() => {
    if (isSignedOut) useInboxUnreadSummaryStore.getState().reset();
  }, [isSignedOut]);

  useLikesSavesChime(isSignedIn);
  return null;
}

function useLikesSavesChime(isSignedIn: boolean): void {
  const likesSaves = useInboxUnreadSummaryStore(
    ({ summary }) => summary?.messageInboxUnreadSummary?.likesSaves ?? 0,
  );
  /** Null until there is a count to compare with. */
  const seen = useRef<number | null>(null);

  useEffect(() => {
    const isRise = isSignedIn && seen.current !== null && likesSaves > seen.current;
    seen.current = isSignedIn ? likesSaves : null;
    if (isRise) idle.run(() => void playMessageEntryAlert());
  }, [isSignedIn, likesSaves]);
}
