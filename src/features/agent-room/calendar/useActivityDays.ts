import { useRef, useState } from 'react';
import { fetchAgentRoomActivityDays } from '@/core/api/content';
import { deviceTzOffsetMinutes, localWindowIso } from '@/core/format/localDay';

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

  const countLog = (day: string) => setCounts((known) => ({ ...known, [day]: (known[day] ?? 0) + 1 }));

  return { counts, request, countLog };
}
