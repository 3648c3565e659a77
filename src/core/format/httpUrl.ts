/** The trimmed address if it is an http(s) URL, else null. */
export function toHttpUrl(address: string | null | undefined): string | null {
  const trimmed = address?.trim() ?? '';
  return /^https?:\/\//i.test(trimmed) ? trimmed : null;
}

export const isHttpUrl = (address: string | null | undefined): boolean => toHttpUrl(address) !== null;
