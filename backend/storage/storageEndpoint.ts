/*
 * Plays an object storage for uploads: a PUT below the prefix is checked and stored, and failures
 * come back as XML errors. Each PUT first uses up a matching rule, which can break or refuse it
 * before its signature is looked at; otherwise the bytes go to the shared ObjectStorage, as a
 * whole object or as one part. Rules stay in the list until a reset, even when spent.
 */
import type { Controls } from '../../src/core/records/controls.ts';
import type { Exchange, Part, Reply } from '../http/exchange.ts';
import type { Refusal } from '../refusals.ts';
import type { ObjectStorage } from './objectStorage.ts';

const PREFIX = 'storage/';

type StorageRule = Parameters<Controls['storage']>[0];

/** Takes the bytes of presigned uploads and refuses the way object storages do. */
export class StorageEndpoint implements Part {
  readonly #storage: ObjectStorage;
  #rules: { rule: StorageRule; left: number }[] = [];

  constructor(storage: ObjectStorage) {
    this.#storage = storage;
  }

  owns(path: string): boolean {
    return path.startsWith(PREFIX);
  }

  answer({ method, path, query, headers, body }: Exchange): Reply {
    if (method !== 'PUT') return this.refuse({ status: 405, code: 'MethodNotAllowed' });
    const objectKey = path.slice(PREFIX.length);
    // Having a part number is what makes an upload multipart: it selects storePart below and lets
    // rules aim at that part.
    const partNumber = query.has('partNumber') ? Number(query.get('partNumber')) : undefined;

    const rule = this.#takeRule(partNumber);
    if (rule?.status === 0) return { status: 0, broken: true };
    // A rule with only omitEtag, or a status from 1 to 299, passes on to the normal check and
    // storing.
    if (rule?.status !== undefined && rule.status >= 300) {
      return this.refuse({ status: rule.status, code: rule.status === 403 ? 'AccessDenied' : undefined });
    }
    const check = this.#storage.signatures.check(objectKey, query, headers);
    if (check !== 'valid') return this.refuse({ status: 403, code: check });

    const stored =
      partNumber === undefined
        ? this.#storage.store(objectKey, body, headers['content-type'] ?? 'application/octet-stream')
        : this.#storage.storePart(query.get('uploadId') ?? '', partNumber, body);
    if (!stored) return this.refuse({ status: 404, code: 'NoSuchUpload' });
    return { status: 200, headers: rule?.omitEtag ? {} : { ETag: stored.etag }, empty: true };
  }

  refuse({ status, code = 'InternalError', message = 'The upload was refused.', headers }: Refusal): Reply {
    return {
      status,
      headers: { 'Content-Type': 'application/xml', ...headers },
      body: `<?xml version="1.0" encoding="UTF-8"?>\n<Error><Code>${code}</Code><Message>${message}</Message></Error>`,
    };
  }

  /** The next `times` uploads, or sendings of that part, go as the rule says. */
  addRule(rule: StorageRule): void {
    if (rule.multipartFromBytes !== undefined) this.#storage.multipartFromBytes = rule.multipartFromBytes;
    if (rule.status !== undefined || rule.omitEtag) {
      // Zero times means without end, since Infinity less one is still Infinity; a missing count
      // means once.
      this.#rules.push({ rule, left: rule.times === 0 ? Infinity : (rule.times ?? 1) });
    }
  }

  reset(): void {
    this.#rules = [];
  }

  #takeRule(partNumber: number | undefined): StorageRule | undefined {
    // The oldest rule that fits and has uses left wins. With { partNumber: 2, times: 2 }, part 1
    // passes untouched, part 2 is hit twice, and its third sending goes through.
    const found = this.#rules.find(
      ({ rule, left }) => left > 0 && (rule.partNumber === undefined || rule.partNumber === partNumber),
    );
    if (found) found.left -= 1;
    return found?.rule;
  }
}
