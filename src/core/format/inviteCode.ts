/** An invite code as the server takes it; null for anything else. */
export function normalizeInviteCode(code: string | null | undefined): string | null {
  const text = code?.trim() ?? '';
  return /^[A-Za-z0-9]{4,20}$/.test(text) ? text : null;
}
