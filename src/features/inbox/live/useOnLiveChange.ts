import { useEffect, useEffectEvent } from 'react';
import { useNotificationStore } from './notificationStore';

/** Runs whenever one of the notification store's counters moves, without rendering for it. */
export function useOnLiveChange(
  counter: 'addedCount' | 'conversationEntryInvalidationSeq',
  onChange: () => void,
): void {
  const tell = useEffectEvent(onChange);
  useEffect(
    () =>
      useNotificationStore.subscribe((now, former) => {
        if (now[counter] !== former[counter]) tell();
      }),
    [counter],
  );
}
