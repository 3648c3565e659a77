import { isRecord } from '../http/json.ts';

/** JSON leaves out what is undefined; a patch takes fields away with it. */
const UNDEFINED = '<undefined>';

/** The argument of a switch as the body of its request. */
export const writeArgument = (argument: unknown): string =>
  JSON.stringify(argument, (_name, value: unknown) => (value === undefined ? UNDEFINED : value));

export const readArgument = (text: string): unknown => restored(JSON.parse(text));

function restored(value: unknown): unknown {
  if (value === UNDEFINED) return undefined;
  if (Array.isArray(value)) return value.map(restored);
  if (!isRecord(value)) return value;
  return Object.fromEntries(Object.entries(value).map(([name, held]) => [name, restored(held)]));
}
