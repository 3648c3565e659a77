/** What the server itself serves: media, preview pictures of external articles, and addresses for uploads. */
const OWN_ADDRESS = /^\/(media|provider-media|storage)\//;

/**
 * The JSON of an answer or event. Addresses of this server are kept as paths and leave under the origin the receiver uses:
 * one state serves any port and host name.
 */
export const toJson = (value: unknown, origin: string): string =>
  JSON.stringify(value, (_key, held: unknown) =>
    typeof held === 'string' && OWN_ADDRESS.test(held) ? origin + held : held,
  ) ?? 'null';

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** The parsed text; undefined when it is no JSON. */
export function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
