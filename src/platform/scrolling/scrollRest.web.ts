import { useEffect, useEffectEvent, useId } from 'react';
import type { ScrollRestOptions, ScrollRestProps } from './scrollRest';
import { nearestStop } from './scrollStops';

export function useScrollRest({ axis, onRest, onMove, ...stops }: ScrollRestOptions): ScrollRestProps {
  const id = useId();
  const move = useEffectEvent(() => onMove?.());
  const rest = useEffectEvent((scroller: Element) => {
    const offset = axis === 'x' ? scroller.scrollLeft : scroller.scrollTop;
    const index = nearestStop(offset, stops);
    const stop = index * stops.step;
    // Browsers snap to pages, but ignore `snapToInterval`.
    if (Math.abs(stop - offset) >= 1) {
      // Not `scrollTo`: a scroll view puts its own in that place, with other arguments.
      scroller.scroll({ [axis === 'x' ? 'left' : 'top']: stop, behavior: 'smooth' });
    }
    onRest(index);
  });

  // The document listens, since a scroller often mounts only once its room has been measured.
  useEffect(() => {
    let isMoving = false;
    const follow = ({ type, target }: Event) => {
      if (!(target instanceof Element) || target.id !== id) return;
      if (type === 'scrollend') rest(target);
      else if (!isMoving) move();
      isMoving = type === 'scroll';
    };
    const listening = new AbortController();
    for (const type of ['scroll', 'scrollend']) {
      document.addEventListener(type, follow, { capture: true, signal: listening.signal });
    }
    return () => listening.abort();
  }, [id]);

  return { nativeID: id };
}
