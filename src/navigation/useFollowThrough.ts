import { NavigationContext } from 'expo-router/react-navigation';
import { use, useEffect, useEffectEvent, useRef } from 'react';
import { isUnconfirmed } from '@/core/api/request/writeOnce';
import { currentSessionEpoch } from '@/core/session/identity';

type Listener = (message: string | null) => void;
const listeners = new Set<Listener>();

/** Reports a write that has ended after the user left its screen, with the message to show, if any. */
export function reportLateWrite(message: string | null): void {
  for (const listener of [...listeners]) listener(message);
}

/** Calls the listener after every late write, so that views can reload records that are stale now. */
export function useOnLateWrite(listener: Listener): void {
  const tell = useEffectEvent(listener);
  useEffect(() => {
    const subscribed: Listener = (message) => tell(message);
    listeners.add(subscribed);
    return () => void listeners.delete(subscribed);
  }, []);
}

/** For writes that may outlast their screen. A sheet that stays mounted while hidden passes `isShown`. */
export function useFollowThrough(isShown = true) {
  const navigation = use(NavigationContext);
  const isOnShow = useRef(isShown);
  useEffect(() => {
    isOnShow.current = isShown;
    return () => {
      isOnShow.current = false;
    };
  }, [isShown]);
  const isLeft = () => !isOnShow.current || navigation?.isFocused() === false;

  /**
   * Returns `write`. If it fails after the user has left the screen, `failedText` shows over the current
   * screen, so it must name what has failed. So does `doneText` after a success that shows nowhere else.
   */
  function followThrough<R>(
    write: Promise<R>,
    failedText: string,
    doneText: string | null = null,
  ): Promise<R> {
    const epoch = currentSessionEpoch();
    const report = (message: string | null) => {
      if (isLeft() && epoch === currentSessionEpoch()) reportLateWrite(message);
    };
    write.then(
      () => report(doneText),
      (error: unknown) => report(isUnconfirmed(error) ? error.msg : failedText),
    );
    return write;
  }

  return { followThrough, isLeft };
}
