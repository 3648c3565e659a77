import type { IncomingMessage, ServerResponse } from 'node:http';

/** What scripts of another origin may read: storage and rate limits answer in headers. */
const EXPOSED_HEADERS = 'ETag, Retry-After';

/**
 * Lets the app call from another origin, with its cookie. Answers preflights itself and says so: browsers ask
 * before every request that carries the app's own headers.
 */
export function allowOtherOrigins(
  request: IncomingMessage,
  response: ServerResponse,
): 'answered' | 'goes on' {
  const { origin } = request.headers;
  // Also without an origin: a cached picture must not serve a later request that has one.
  response.setHeader('Vary', 'Origin');
  if (origin !== undefined) {
    response.setHeader('Access-Control-Allow-Origin', origin);
    response.setHeader('Access-Control-Allow-Credentials', 'true');
    response.setHeader('Access-Control-Expose-Headers', EXPOSED_HEADERS);
  }
  if (request.method !== 'OPTIONS') return 'goes on';
  response.writeHead(204, {
    'Access-Control-Allow-Methods': 'GET, HEAD, POST, PUT, PATCH, DELETE',
    'Access-Control-Allow-Headers': request.headers['access-control-request-headers'] ?? '',
    'Access-Control-Max-Age': '600',
  });
  response.end();
  return 'answered';
}
