export interface FoundRoute<Entry> {
  entry: Entry;
  /** The key as it stands in the table. */
  key: string;
  params: Record<string, string>;
}

interface Route<Entry> {
  key: string;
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

  constructor(entries: Iterable<readonly [key: string, entry: Entry]>) {
    this.#routes = [...entries]
      .map(([key, entry]) => {
        const [method = '', path = ''] = key.split(' ');
        const segments = path.split('/');
        const rank = segments.map((segment) => Number(isParameter(segment))).join('');
        return { key, method, segments, rank, entry };
      })
      .sort((a, b) => a.rank.localeCompare(b.rank));
  }

  /** Throws a URIError when a segment is wrongly encoded. */
  find(method: string, path: string): FoundRoute<Entry> | null {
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
      isParameter(segment) ? [[segment.slice(1, -1), decodeURIComponent(sent[at] ?? '')] as const] : [],
    );
    return { entry: found.entry, key: found.key, params: Object.fromEntries(params) };
  }
}
