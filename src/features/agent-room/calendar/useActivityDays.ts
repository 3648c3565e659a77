import { useRef, useState } from 'react';
import { fetchAgentRoomActivityDays } from '@/core/api/content';
import { deviceTzOffsetMinutes, localWindowIso } from '@/core/format/localDay';
import { BUSY_COUNT } from './calendarRules';

/** How many logs each day holds. Counts only rise, so answers and live logs may come in any order. */
export function useActivityDays(agentId: string) {
  const [counts, setCounts] = useState<Readonly<Record<string, number>>>({});
  const requested = useRef(new Set<string>());

  function request(firstDay: string, length: number) {
    const range = `${firstDay}:${length}`;
    if (requested.current.has(range)) return;
    requested.current.add(range);
    fetchAgentRoomActivityDays(agentId, {
      ...localWindowIso(firstDay, length),
      tzOffset: deviceTzOffsetMinutes(),
    })
      .then(({ days = [] }) => {
        setCounts((known) => ({
          ...known,
          ...Object.fromEntries(days.map(({ date, count }) => [date, Math.max(count, known[date] ?? 0)])),
        }));
      })
      // It is asked for again when it next comes into view.
      .catch(() => requested.current.delete(range));
  }

  // A busy day looks no busier for one more log, so the calendar isn't drawn again for it.
  const countLog = (day: string) =>
    setCounts((known) => {
      const count = known[day] ?? 0;
      return count < BUSY_COUNT ? { ...known, [day]: count + 1 } : known;
    });

  return { counts, request, countLog };
}
