import { useEffect, useEffectEvent, useId } from 'react';
import type { ScrollRestOptions, ScrollRestProps } from './scrollRest';
import { nearestStop } from './scrollStops';

/** A scroll counts as ended after this time without events. */
const STILL_MS = 200;

export function useScrollRest({ axis, onRest, onMove, ...stops }: ScrollRestOptions): ScrollRestProps {
  const id = useId();
  const move = useEffectEvent(() => onMove?.());
  const rest = useEffectEvent((scroller: Element, hasEnded: boolean) => {
    const offset = axis === 'x' ? scroller.scrollLeft : scroller.scrollTop;
    const index = nearestStop(offset, stops);
    const stop = index * stops.step;
    // Browsers snap to pages, but ignore `snapToOffsets`.
    if (Math.abs(stop - offset) >= 1) {
      // The finger may still be holding it.
      if (!hasEnded) return;
      // Not `scrollTo`, which React Native's scroll view replaces with a method that takes other arguments.
      scroller.scroll({ [axis === 'x' ? 'left' : 'top']: stop, behavior: 'smooth' });
    }
    onRest(index);
  });

  // Listens on the document, since a scroller often mounts only after its container has been measured.
  useEffect(() => {
    let isMoving = false;
    let stillTimer: ReturnType<typeof setTimeout>;
    const follow = ({ type, target }: Event) => {
      if (!(target instanceof Element) || target.id !== id) return;
      clearTimeout(stillTimer);
      if (type === 'scrollend') rest(target, true);
      else {
        if (!isMoving) move();
        // Chromium sends no `scrollend` for a scroll by code that begins in the moment in which another one ends.
        stillTimer = setTimeout(() => {
          isMoving = false;
          rest(target, false);
        }, STILL_MS);
      }
      isMoving = type === 'scroll';
    };
    const listening = new AbortController();
    for (const type of ['scroll', 'scrollend']) {
      document.addEventListener(type, follow, { capture: true, signal: listening.signal });
    }
    return () => {
      clearTimeout(stillTimer);
      listening.abort();
    };
  }, [id]);

  return { nativeID: id };
}
