/** One line about signing in or out. Whether a token was there may be told, the token itself never. */
export const authDiagnostics = (event: string, values: Readonly<Record<string, unknown>>): void =>
  console.info(`[auth-diag] ${event}`, values);

export const messageOf = (error: unknown): string => (error instanceof Error ? error.message : String(error));
