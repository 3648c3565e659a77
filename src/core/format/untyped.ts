// Reads untyped data from outside: responses, stored texts, payloads of other services.

export type Fields = Readonly<Record<string, unknown>>;

/** An array is not a record. */
export const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Empty for anything but a record. */
export const fieldsOf = (value: unknown): Fields => (isRecord(value) ? value : {});

export const isTextOrNull = (value: unknown): value is string | null =>
  value === null || typeof value === 'string';

export const textOrNull = (value: unknown): string | null => (typeof value === 'string' ? value : null);

export const textOrEmpty = (value: unknown): string => textOrNull(value) ?? '';

/** Empty for anything but a text. */
export const trimmedText = (value: unknown): string => textOrEmpty(value).trim();

/** The first text that isn't blank, trimmed. */
export const readFirstString = (...values: readonly unknown[]): string | undefined =>
  values.map(trimmedText).find(Boolean);

export const numberOrNull = (value: unknown): number | null => (typeof value === 'number' ? value : null);
