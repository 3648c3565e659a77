import { NavigationContext } from 'expo-router/react-navigation';
import { use, useEffect, useEffectEvent, useRef } from 'react';
import { isUnconfirmed } from '@/core/api/request/writeOnce';
import { currentSessionEpoch } from '@/core/session/identity';

type Listener = (failure: string | null) => void;
const listeners = new Set<Listener>();

/** Reports a write that has ended after the user left its screen; `failure` is the message to show. */
export function reportLateWrite(failure: string | null): void {
  for (const listener of [...listeners]) listener(failure);
}

/** Calls the listener after every late write, so that views can reload records that are stale now. */
export function useOnLateWrite(listener: Listener): void {
  const tell = useEffectEvent(listener);
  useEffect(() => {
    const subscribed: Listener = (failure) => tell(failure);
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
   * screen, so it must name what has failed.
   */
  function followThrough<R>(write: Promise<R>, failedText: string): Promise<R> {
    const epoch = currentSessionEpoch();
    const report = (failure: string | null) => {
      if (isLeft() && epoch === currentSessionEpoch()) reportLateWrite(failure);
    };
    write.then(
      () => report(null),
      (error: unknown) => report(isUnconfirmed(error) ? error.msg : failedText),
    );
    return write;
  }

  return { followThrough, isLeft };
}
