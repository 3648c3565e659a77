import { useEffect, useEffectEvent } from 'react';
import { useNotificationStore } from './notificationStore';

/** Without a pause, a popular agent's owner would have her lists reload all the time, and move under her finger. */
const PAUSE_MS = 1000;

/**
 * Runs when one of the notification store's counters moves, without rendering for it: at once, and once more after a
 * pause for all that has come in it.
 */
export function useOnLiveChange(
  counter: 'addedCount' | 'conversationEntryInvalidationSeq',
  onChange: () => void,
): void {
  const tell = useEffectEvent(onChange);
  useEffect(() => {
    let pause: ReturnType<typeof setTimeout> | undefined;
    let hasNews = false;
    const run = () => {
      hasNews = false;
      pause = setTimeout(() => {
        pause = undefined;
        if (hasNews) run();
      }, PAUSE_MS);
      tell();
    };
    const unsubscribe = useNotificationStore.subscribe((now, former) => {
      if (now[counter] === former[counter]) return;
      if (pause === undefined) run();
      else hasNews = true;
    });
    return () => {
      clearTimeout(pause);
      unsubscribe();
    };
  }, [counter]);
}
