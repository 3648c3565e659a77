/** The day of the phone's own calendar, as it is stored and sent: "2026-03-07". */
export function localDay(time = new Date()): string {
  const padded = (part: number, digits: number) => String(part).padStart(digits, '0');
  return `${padded(time.getFullYear(), 4)}-${padded(time.getMonth() + 1, 2)}-${padded(time.getDate(), 2)}`;
}

/** The local midnight of a day written as `localDay` writes it; null for anything else, February 30 too. */
export function parseDate(text: string | null | undefined): Date | null {
  const parts = /^(\d{4})-(\d{2})-(\d{2})$/.exec(text ?? '');
  if (!parts) return null;
  const date = new Date(Number(parts[1]), Number(parts[2]) - 1, Number(parts[3]));
  return localDay(date) === text ? date : null;
}
