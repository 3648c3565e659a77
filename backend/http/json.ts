/** Where the server keeps media; `/provider-media` holds the preview pictures of external articles. */
const MEDIA_PATH = /^\/(media|provider-media)\//;

/**
 * The JSON of an answer or event. Media addresses are kept as paths and leave under the origin the receiver uses:
 * one state serves any port and host name.
 */
export const toJson = (value: unknown, origin: string): string =>
  JSON.stringify(value, (_key, held: unknown) =>
    typeof held === 'string' && MEDIA_PATH.test(held) ? origin + held : held,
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
