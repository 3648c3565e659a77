import { createReadStream } from 'node:fs';
import { stat } from 'node:fs/promises';
import type { OutgoingHttpHeaders } from 'node:http';
import { extname, join, normalize, sep } from 'node:path';
import { Readable } from 'node:stream';
import type { Reply } from './exchange.ts';

const CONTENT_TYPES: Readonly<Record<string, string>> = {
  '.css': 'text/css; charset=utf-8',
  '.gif': 'image/gif',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.mp3': 'audio/mpeg',
  '.mp4': 'video/mp4',
  '.pdf': 'application/pdf',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.txt': 'text/plain; charset=utf-8',
  '.wasm': 'application/wasm',
  '.wav': 'audio/wav',
  '.webm': 'video/webm',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
};

/** A file below the folder, whole or the part that a Range header asks for; null when there is none of that name. */
export async function fileReply(
  folder: string,
  encodedPath: string,
  range: string | undefined,
  headers: OutgoingHttpHeaders = {},
): Promise<Reply | null> {
  const file = fileBelow(folder, encodedPath);
  const found = file === null ? null : await stat(file).catch(() => null);
  if (file === null || !found?.isFile()) return null;
  const type = CONTENT_TYPES[extname(file).toLowerCase()] ?? 'application/octet-stream';
  return rangeReply(range, found.size, { 'Content-Type': type, ...headers }, (part) =>
    createReadStream(file, part),
  );
}

/** Bytes held in memory, whole or the part asked for. */
export const bytesReply = (bytes: Buffer, type: string, range: string | undefined): Reply =>
  rangeReply(range, bytes.length, { 'Content-Type': type }, ({ start, end }) =>
    bytes.subarray(start, end + 1),
  );

/** Null for a path that leads out of the folder or cannot be a name. */
function fileBelow(folder: string, encodedPath: string): string | null {
  let path: string;
  try {
    path = decodeURIComponent(encodedPath);
  } catch {
    return null;
  }
  const file = normalize(join(folder, path));
  return file.startsWith(normalize(folder) + sep) && !file.includes('\0') ? file : null;
}

interface ByteRange {
  start: number;
  end: number; // inclusive
}

function rangeReply(
  asked: string | undefined,
  size: number,
  headers: OutgoingHttpHeaders,
  read: (range: ByteRange) => Uint8Array | Readable,
): Reply {
  const whole = { start: 0, end: size - 1 };
  // Several ranges at once, and other units, may be answered with the whole.
  const [, from = '', to = ''] = /^bytes=(\d*)-(\d*)$/.exec(asked ?? '') ?? [];
  const range = from === '' && to === '' ? whole : readRange(from, to, size);
  if (!range) return { status: 416, headers: { 'Content-Range': `bytes */${size}` }, empty: true };
  return {
    status: range === whole ? 200 : 206,
    headers: {
      'Accept-Ranges': 'bytes',
      'Content-Length': range.end - range.start + 1,
      ...(range === whole ? {} : { 'Content-Range': `bytes ${range.start}-${range.end}/${size}` }),
      ...headers,
    },
    body: size === 0 ? '' : read(range),
  };
}

/** "100-199", "100-" or "-100"; null when it lies outside the file. */
function readRange(from: string, to: string, size: number): ByteRange | null {
  const start = from === '' ? Math.max(0, size - Number(to)) : Number(from);
  const end = from === '' || to === '' ? size - 1 : Math.min(Number(to), size - 1);
  return start <= end ? { start, end } : null;
}
