/*
 * Answers paths under media/ and provider-media/, first from the uploads in object storage, then
 * from a folder of files beside this module, and otherwise with a plain-text 404.
 */
import { fileURLToPath } from 'node:url';
import type { Exchange, Part, Reply } from './http/exchange.ts';
import { bytesReply, fileReply } from './http/files.ts';
import type { Refusal } from './refusals.ts';
import type { ObjectStorage } from './storage/objectStorage.ts';

const FOLDER = fileURLToPath(new URL('./media/public', import.meta.url));

/** The public media origin: the pictures and sounds of the seeds, and what was uploaded. */
export class Media implements Part {
  readonly #storage: ObjectStorage;

  constructor(storage: ObjectStorage) {
    this.#storage = storage;
  }

  owns(path: string): boolean {
    return path.startsWith('media/') || path.startsWith('provider-media/');
  }

  async answer({ path, headers }: Exchange): Promise<Reply> {
    // Storage keys lack the media/ prefix, but the folder keeps it: media/people/ada.jpg is looked
    // up as people/ada.jpg here and as media/people/ada.jpg below. Provider paths stay whole in
    // both.
    const uploaded = this.#storage.find(path.replace(/^media\//, ''));
    if (uploaded) return bytesReply(uploaded.bytes, uploaded.mimeType, headers.range);
    // Only files from the folder get an hour of caching; uploads are sent without that header.
    const file = await fileReply(FOLDER, path, headers.range, { 'Cache-Control': 'public, max-age=3600' });
    return file ?? this.refuse({ status: 404 });
  }

  refuse({ status, message = 'There is no such file.', headers }: Refusal): Reply {
    return { status, headers: { 'Content-Type': 'text/plain; charset=utf-8', ...headers }, body: message };
  }
}
