import { createHash, randomUUID } from 'node:crypto';
import type { Url } from '../../src/core/records/shared.ts';
import type { FileInfo, UploadPart, UploadPlan, UploadTarget } from '../../src/core/records/uploads.ts';
import { UploadSignatures } from './signatures.ts';
import { VoiceSessions } from './voiceSessions.ts';

const MULTIPART_FROM_BYTES = 8 * 1024 * 1024;
const PART_SIZE_BYTES = 5 * 1024 * 1024;

export interface StoredObject {
  bytes: Buffer;
  mimeType: string;
  etag: string;
}
interface MultipartUpload {
  objectKey: string;
  mimeType: string;
  parts: Map<number, StoredObject>;
}

/** Holds what the app uploads: presigned addresses take the bytes, `/media` gives them back. */
export class ObjectStorage {
  readonly signatures = new UploadSignatures();
  readonly voiceSessions = new VoiceSessions();
  /** Files from this size on go up in parts. */
  multipartFromBytes = MULTIPART_FROM_BYTES;
  readonly #objects = new Map<string, StoredObject>();
  readonly #uploads = new Map<string, MultipartUpload>();

  /** One PUT that carries the announced type and size. */
  planSingle({ fileName, mimeType, sizeBytes }: FileInfo): UploadTarget {
    const objectKey = newKey(fileName);
    const requiredHeaders = { 'Content-Type': mimeType, 'X-Object-Size': String(sizeBytes) };
    const uploadUrl = this.signatures.addressOf({ objectKey, headers: requiredHeaders });
    return { uploadUrl, requiredHeaders, objectKey };
  }

  /** One PUT for a small file, one for each part of a large one. */
  plan(file: FileInfo): UploadPlan {
    if (file.sizeBytes < this.multipartFromBytes)
      return { uploadMode: 'single_part', ...this.planSingle(file) };
    const objectKey = newKey(file.fileName);
    const uploadId = randomUUID();
    this.#uploads.set(uploadId, { objectKey, mimeType: file.mimeType, parts: new Map() });
    const partSizeBytes = Math.min(PART_SIZE_BYTES, this.multipartFromBytes);
    const partNumbers = Array.from({ length: Math.ceil(file.sizeBytes / partSizeBytes) }, (_, at) => at + 1);
    const parts = this.partAddresses(uploadId, objectKey, partNumbers) ?? [];
    return { uploadMode: 'multipart', objectKey, uploadId, partSizeBytes, parts };
  }

  /** Fresh addresses for some parts; null when the upload has ended or never was. */
  partAddresses(uploadId: string, objectKey: string, partNumbers: readonly number[]): UploadPart[] | null {
    if (this.#uploads.get(uploadId)?.objectKey !== objectKey) return null;
    return partNumbers.map((partNumber) => ({
      partNumber,
      uploadUrl: this.signatures.addressOf({ objectKey, uploadId, partNumber }),
    }));
  }

  storePart(uploadId: string, partNumber: number, bytes: Buffer): StoredObject | null {
    const upload = this.#uploads.get(uploadId);
    if (!upload) return null;
    const part = { bytes, mimeType: upload.mimeType, etag: etagOf(bytes) };
    upload.parts.set(partNumber, part);
    return part;
  }

  /** Joins all parts, listed from the first; false when one is missing, out of order or has another content. */
  joinParts(uploadId: string, listed: readonly { partNumber: number; etag: string }[]): boolean {
    const upload = this.#uploads.get(uploadId);
    if (!upload || listed.length !== upload.parts.size) return false;
    const bytes: Buffer[] = [];
    for (const [at, { partNumber, etag }] of listed.entries()) {
      const part = upload.parts.get(partNumber);
      if (partNumber !== at + 1 || part?.etag !== etag) return false;
      bytes.push(part.bytes);
    }
    this.store(upload.objectKey, Buffer.concat(bytes), upload.mimeType);
    this.#uploads.delete(uploadId);
    return true;
  }

  abort(uploadId: string): void {
    this.#uploads.delete(uploadId);
  }

  store(objectKey: string, bytes: Buffer, mimeType: string): StoredObject {
    const object = { bytes, mimeType, etag: etagOf(bytes) };
    this.#objects.set(objectKey, object);
    return object;
  }

  /** Stores what came another way than by a presigned address, and answers its key. */
  storeNew(fileName: string, bytes: Buffer, mimeType: string): string {
    const objectKey = newKey(fileName);
    this.store(objectKey, bytes, mimeType);
    return objectKey;
  }

  find(objectKey: string): StoredObject | undefined {
    return this.#objects.get(objectKey);
  }

  /** The public address of an uploaded object; null when nothing was uploaded under this key. */
  addressOf(objectKey: string): Url | null {
    return this.#objects.has(objectKey) ? `/media/${objectKey}` : null;
  }

  reset(): void {
    this.#objects.clear();
    this.#uploads.clear();
    this.multipartFromBytes = MULTIPART_FROM_BYTES;
  }
}

const etagOf = (bytes: Buffer) => `"${createHash('md5').update(bytes).digest('hex')}"`;

/** Keys keep only the ending of the user's file name: the rest may hold anything. */
function newKey(fileName: string): string {
  const ending = /\.[a-z0-9]{1,8}$/i.exec(fileName)?.[0].toLowerCase() ?? '';
  return `uploads/${randomUUID()}${ending}`;
}
