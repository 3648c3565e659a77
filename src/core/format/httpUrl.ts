/** The trimmed address if it is one of the web; null for files, other apps and anything else. */
export function toHttpUrl(address: string | null | undefined): string | null {
  const trimmed = address?.trim() ?? '';
  return /^https?:\/\//i.test(trimmed) ? trimmed : null;
}

export const isHttpUrl = (address: string | null | undefined): boolean => toHttpUrl(address) !== null;
