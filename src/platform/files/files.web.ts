/*
 * Keeps the app's files as blobs under `blob:` URLs, with a table that leads from folder and name
 * to the URL of a cached file.
 */
import { simulate } from '../phone.web';
import { dropBlob, findBlob, keepBlob, requireBlob } from './blobs.web';
import type { LocalFiles } from './files';

declare global {
  interface SimulatedPhone {
    /** Addresses of the cached files by folder and name: "folder/name". */
    files: { cached: Record<string, string> };
  }
}

const cache = simulate('files', { cached: {} });

function putCached(folder: string, name: string, blob: Blob): string {
  const uri = keepBlob(blob);
  // A later file of the same name takes over this entry.
  cache.cached[`${folder}/${name}`] = uri;
  return uri;
}

export const files: LocalFiles = {
  sizeOf: (uri) => findBlob(uri)?.size ?? 0,
  findCached: (folder, name) => cache.cached[`${folder}/${name}`] ?? null,
  writeCached: async (folder, name, bytes) => putCached(folder, name, new Blob([new Uint8Array(bytes)])),
  async downloadCached(url, folder, name) {
    const response = await fetch(url);
    // `fetch` also resolves for a status such as 404, which must fail here.
    if (!response.ok) throw new Error(`Download failed with status ${response.status}`);
    return putCached(folder, name, await response.blob());
  },
  // The end is exclusive: offset 4 and length 3 give bytes 4 to 6.
  copyRange: async (uri, offset, length) => keepBlob(requireBlob(uri).slice(offset, offset + length)),
  remove: dropBlob,
  // What was picked ends with the page.
  removeLeftovers: () => undefined,
  keepOnly: async () => undefined,
  // A file needs no second copy here, so its own URL serves as long as it can be read.
  findKept: (_, uri) => (findBlob(uri) ? uri : null),
};
