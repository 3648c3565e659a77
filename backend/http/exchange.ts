import type { IncomingMessage, OutgoingHttpHeaders, ServerResponse } from 'node:http';
import { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import { gunzipSync } from 'node:zlib';
import { invalid, ServiceError, type Refusal } from '../refusals.ts';
import { parseJson, toJson } from './json.ts';

/** Room for a long film; more would only fill the memory. */
const MAX_BODY_BYTES = 256 * 1024 * 1024;

/** A request as the parts of the server read it, its body complete. */
export interface Exchange {
  method: string;
  /** Without the leading slash and the query, still encoded. */
  path: string;
  query: URLSearchParams;
  headers: Readonly<Record<string, string | undefined>>;
  body: Buffer;
  /** Scheme and host under which the caller reached this server. */
  origin: string;
}

/** What a part of the server answers. */
export type Reply = { status: number; headers?: OutgoingHttpHeaders } & (
  | { json: unknown }
  | { body: string | Uint8Array | Readable }
  /** The connection stays open and is written to later. */
  | { open: (response: ServerResponse) => void }
  | { empty: true }
  /** The connection breaks without an answer. */
  | { broken: true }
);

/** A part of the server that owns some paths. */
export interface Part {
  owns: (path: string) => boolean;
  answer: (exchange: Exchange) => Reply | Promise<Reply>;
  /** An error as this part words it; the switches answer with it. */
  refuse: (refusal: Refusal) => Reply;
  /** The signed-in user of a request, where the part knows one. */
  userOf?: (exchange: Exchange) => string | null;
}

export const originOf = (request: IncomingMessage): string => `http://${request.headers.host ?? 'localhost'}`;

/** The path without its leading slash, and the query. */
export function targetOf(request: IncomingMessage): { path: string; query: URLSearchParams } {
  const [path = '', query = ''] = (request.url ?? '/').split(/\?(.*)/s);
  return { path: path.replace(/^\/+/, ''), query: new URLSearchParams(query) };
}

/** Throws a ServiceError when the body cannot be taken. */
export async function readExchange(request: IncomingMessage): Promise<Exchange> {
  const headers = Object.fromEntries(
    Object.entries(request.headers).map(([name, value]) => [
      name,
      Array.isArray(value) ? value.join(', ') : value,
    ]),
  );
  const { path, query } = targetOf(request);
  const sent = await bytesOf(request);
  return {
    // Browsers send some methods as POST to save themselves a preflight.
    method: (request.method === 'POST' && query.get('_method')) || (request.method ?? 'GET'),
    path,
    query,
    headers,
    body: headers['content-encoding'] === 'gzip' ? unzipped(sent) : sent,
    origin: originOf(request),
  };
}

/** Reads to the end in any case: callers look for an answer only once they have sent everything. */
async function bytesOf(request: IncomingMessage): Promise<Buffer> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request) {
    size += chunk.length;
    if (size <= MAX_BODY_BYTES) chunks.push(chunk);
    else chunks.length = 0;
  }
  if (size > MAX_BODY_BYTES)
    throw new ServiceError(413, 'PAYLOAD_TOO_LARGE', 'This is too large to be sent.');
  return Buffer.concat(chunks);
}

function unzipped(sent: Buffer): Buffer {
  try {
    return gunzipSync(sent, { maxOutputLength: MAX_BODY_BYTES });
  } catch {
    throw invalid('The request could not be read.');
  }
}

/** The body as JSON, a form or text, whichever it is; undefined without one, and for other files. */
export function readableBody({ headers, body }: Exchange): unknown {
  if (body.length === 0) return undefined;
  const type = headers['content-type'] ?? '';
  if (type.includes('application/x-www-form-urlencoded'))
    return Object.fromEntries(new URLSearchParams(body.toString()));
  if (type.includes('json')) return parseJson(body.toString());
  return type.startsWith('text/') ? body.toString() : undefined;
}

export async function send(reply: Reply, response: ServerResponse, origin: string): Promise<void> {
  if ('open' in reply) return reply.open(response);
  const { status, headers = {} } = reply;
  if ('broken' in reply) {
    response.destroy();
  } else if ('empty' in reply) {
    response.writeHead(status, headers).end();
  } else if ('json' in reply) {
    response.writeHead(status, { 'Content-Type': 'application/json; charset=utf-8', ...headers });
    response.end(toJson(reply.json, origin));
  } else if (reply.body instanceof Readable) {
    response.writeHead(status, headers);
    // A player that has seen enough hangs up in the middle of a file.
    await pipeline(reply.body, response).catch(() => response.destroy());
  } else {
    response.writeHead(status, headers).end(reply.body);
  }
}
