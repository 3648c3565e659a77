/** The day of the phone's own calendar, for what happens once a day: "2026-03-07". */
export function localDay(time = new Date()): string {
  const parts = [time.getFullYear(), time.getMonth() + 1, time.getDate()];
  return parts.map((part) => String(part).padStart(2, '0')).join('-');
}
