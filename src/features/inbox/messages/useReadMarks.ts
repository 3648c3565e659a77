import { useEffect, useEffectEvent, useRef } from 'react';
import { markMessageInboxRead } from '@/core/api/notification';
import type { InboxCategory } from '@/core/records/inbox';
import type { Id } from '@/core/records/shared';
import { guardedSave } from '@/core/session/guard';
import { useAuthIdentity } from '@/core/session/identity';
import { setInboxUnreadSummary, useInboxUnreadSummaryStore } from '@/core/stores/inboxUnreadSummaryStore';
import { appState } from '@/platform/app/appState';
import { ReadMarks } from './readMarks';

export interface ScopeTab {
  /** This tab is the one shown. */
  active: boolean;
  /** Null for the user's own scope. */
  agentId: Id | null;
  /** Null for all categories. */
  category: InboxCategory | null;
}

/** Gives the way to have rows of a scope marked as read; `onRead` hears which ones the server confirmed. */
export function useReadMarks({ active, agentId, category }: ScopeTab, onRead: (ids: readonly Id[]) => void) {
  const { sessionEpoch } = useAuthIdentity();
  const marks = useRef<ReadMarks | null>(null);
  const tellRead = useEffectEvent(onRead);

  useEffect(() => {
    const ofThisUser = new ReadMarks(async (messageIds, signal) => {
      const answer = await guardedSave(
        () => markMessageInboxRead({ messageIds, agentId, category }, { signal }),
        {
          into: useInboxUnreadSummaryStore,
          write: (read) => read?.unreadSummary && setInboxUnreadSummary(read.unreadSummary),
        },
      );
      if (!signal.aborted) tellRead(answer?.readMessageIds ?? []);
    });
    marks.current = ofThisUser;
    // Timers may not run again once the app has left the screen.
    const stopWatching = appState.subscribe((phase) => {
      if (phase !== 'active') ofThisUser.flush();
    });
    return () => {
      stopWatching();
      ofThisUser.reset();
      marks.current = null;
    };
  }, [sessionEpoch, agentId, category]);

  useEffect(() => {
    if (!active) marks.current?.flush();
  }, [active]);

  return (ids: readonly Id[]) => marks.current?.add(ids);
}
