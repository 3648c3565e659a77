// Reading what comes from outside without a type: answers, stored texts, payloads of other services.

export type Fields = Readonly<Record<string, unknown>>;

/** A list is no record. */
export const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** What is no record has no fields. */
export const fieldsOf = (value: unknown): Fields => (isRecord(value) ? value : {});

export const isTextOrNull = (value: unknown): value is string | null =>
  value === null || typeof value === 'string';

export const textOrNull = (value: unknown): string | null => (typeof value === 'string' ? value : null);

export const textOrEmpty = (value: unknown): string => textOrNull(value) ?? '';

/** Empty for what is no text. */
export const trimmedText = (value: unknown): string => textOrEmpty(value).trim();

/** The first value that is a text with something in it, trimmed. */
export const readFirstString = (...values: readonly unknown[]): string | undefined =>
  values.map(trimmedText).find(Boolean);

export const numberOrNull = (value: unknown): number | null => (typeof value === 'number' ? value : null);
