import { useEffect, useState } from 'react';
import { addDaysToKey, dayKeyToLocalDate, localDay } from '@/core/format/localDay';
import { onForeground } from '@/platform/app/onForeground';

/** Today's day key. Timers sleep in the background, so it is also taken anew on return. */
export function useToday(): string {
  const [today, setToday] = useState(() => localDay());

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const look = () => {
      const day = localDay();
      setToday(day);
      clearTimeout(timer);
      timer = setTimeout(look, dayKeyToLocalDate(addDaysToKey(day, 1)).getTime() - Date.now());
    };
    look();
    const unsubscribe = onForeground(look);
    return () => {
      unsubscribe();
      clearTimeout(timer);
    };
  }, []);

  return today;
}
