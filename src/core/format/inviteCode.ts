/** The trimmed invite code, or null if the server wouldn't accept its format. */
export function normalizeInviteCode(code: string | null | undefined): string | null {
  const text = code?.trim() ?? '';
  return /^[A-Za-z0-9]{4,20}$/.test(text) ? text : null;
}
