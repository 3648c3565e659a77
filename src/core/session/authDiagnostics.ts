/** Logs one line about signing in or out. It may tell whether there was a token, but never the token. */
export const authDiagnostics = (event: string, values: Readonly<Record<string, unknown>>): void =>
  console.info(`[auth-diag] ${event}`, values);

export const messageOf = (error: unknown): string => (error instanceof Error ? error.message : String(error));
