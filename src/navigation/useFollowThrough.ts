import { NavigationContext } from 'expo-router/react-navigation';
import { use, useEffect, useEffectEvent, useRef } from 'react';
import { isUnconfirmed } from '@/core/api/request/writeOnce';
import { currentSessionEpoch } from '@/core/session/identity';

type Listener = (failure: string | null) => void;
const listeners = new Set<Listener>();

/** A write has ended after the user left its screen; `failure` says what didn't work. */
export function reportLateWrite(failure: string | null): void {
  for (const listener of [...listeners]) listener(failure);
}

/** For what shows the server's records: they were read before a write that has ended only now. */
export function useOnLateWrite(listener: Listener): void {
  const tell = useEffectEvent(listener);
  useEffect(() => {
    const subscribed: Listener = (failure) => tell(failure);
    listeners.add(subscribed);
    return () => void listeners.delete(subscribed);
  }, []);
}

/** For writes that the user may walk away from. A sheet that stays mounted while it is hidden says so in `isShown`. */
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
   * Ends as `write` does. If the screen has been left by then, its own message would go unseen and the user believe in
   * a success: `failedText` shows wherever they are, so it names what has failed.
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
