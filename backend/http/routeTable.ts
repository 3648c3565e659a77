import { invalid } from '../refusals.ts';

interface Route<Entry> {
  method: string;
  segments: readonly string[];
  /** A digit for each segment: 0 for a word, 1 for a parameter. */
  rank: string;
  entry: Entry;
}

const isParameter = (segment: string) => segment.startsWith('{');

/**
 * Finds entries by method and path. Keys look like `GET users/{id}/profile`; a segment that is spelled out wins
 * over a parameter, so `users/me/profile` may stand beside it.
 */
export class RouteTable<Entry> {
  readonly #routes: readonly Route<Entry>[];

  constructor(entries: readonly (readonly [key: string, entry: Entry])[]) {
    const keys = entries.map(([key]) => key);
    const twice = keys.find((key, at) => keys.indexOf(key) !== at);
    if (twice !== undefined) throw new Error(`"${twice}" is answered twice.`);
    this.#routes = entries
      .map(([key, entry]) => {
        const [method = '', path = ''] = key.split(' ');
        const segments = path.split('/');
        const rank = segments.map((segment) => Number(isParameter(segment))).join('');
        return { method, segments, rank, entry };
      })
      .sort((a, b) => a.rank.localeCompare(b.rank));
  }

  find(method: string, path: string): { entry: Entry; params: Record<string, string> } | null {
    const sent = path.split('/');
    const found = this.#routes.find(
      (route) =>
        route.method === method &&
        route.segments.length === sent.length &&
        route.segments.every((segment, at) =>
          isParameter(segment) ? sent[at] !== '' : segment === sent[at],
        ),
    );
    if (!found) return null;
    const params = found.segments.flatMap((segment, at) =>
      isParameter(segment) ? [[segment.slice(1, -1), decoded(sent[at] ?? '')] as const] : [],
    );
    return { entry: found.entry, params: Object.fromEntries(params) };
  }
}

function decoded(segment: string): string {
  try {
    return decodeURIComponent(segment);
  } catch {
    throw invalid('The address is malformed.');
  }
}
