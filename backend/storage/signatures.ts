/*
 * Issues upload addresses that carry their own grant, and checks them when they come back. The
 * query holds the expiry, header names and part details, plus an HMAC over these, the object key
 * and the header values. Checking recomputes that HMAC from the request, so the secret is the only
 * state both sides share.
 */
import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';

const LIFETIME_MS = 15 * 60 * 1000;

/** What one presigned address allows: one object, or one part of it, sent with exactly these headers. */
export interface UploadGrant {
  objectKey: string;
  uploadId?: string;
  partNumber?: number;
  headers?: Readonly<Record<string, string>>;
}

export type SignatureCheck = 'valid' | 'AccessDenied' | 'ExpiredToken';

/** Signs upload addresses, so that nothing needs to be remembered about them. */
export class UploadSignatures {
  /**
   * Drawn anew for each instance, so an address signed by another instance gets AccessDenied.
   */
  readonly #secret = randomBytes(32);

  addressOf(grant: UploadGrant): string {
    const expires = Date.now() + LIFETIME_MS;
    // Lower case, because `check` looks the names up in its headers exactly as the query lists
    // them.
    const headerNames = Object.keys(grant.headers ?? {}).map((name) => name.toLowerCase());
    const query = new URLSearchParams({ expires: String(expires), headers: headerNames.join(';') });
    if (grant.uploadId !== undefined) query.set('uploadId', grant.uploadId);
    if (grant.partNumber !== undefined) query.set('partNumber', String(grant.partNumber));
    query.set(
      'signature',
      this.#sign(grant.objectKey, query, Object.values(grant.headers ?? {})).toString('hex'),
    );
    return `/storage/${grant.objectKey}?${query}`;
  }

  check(
    objectKey: string,
    query: URLSearchParams,
    headers: Readonly<Record<string, string | undefined>>,
  ): SignatureCheck {
    const names = query.get('headers')?.split(';').filter(Boolean) ?? [];
    const expected = this.#sign(
      objectKey,
      query,
      names.map((name) => headers[name] ?? ''),
    );
    const sent = Buffer.from(query.get('signature') ?? '', 'hex');
    // timingSafeEqual throws on unequal lengths, so those are ruled out first.
    if (sent.length !== expected.length || !timingSafeEqual(sent, expected)) return 'AccessDenied';
    // Looked at only once the signature holds: an altered `expires` gives AccessDenied.
    return Number(query.get('expires')) < Date.now() ? 'ExpiredToken' : 'valid';
  }

  #sign(objectKey: string, query: URLSearchParams, headerValues: readonly string[]): Buffer {
    // The fixed order makes both sides sign alike; an absent field counts as null.
    const signed = ['expires', 'headers', 'uploadId', 'partNumber'].map((name) => query.get(name));
    return createHmac('sha256', this.#secret)
      .update(JSON.stringify([objectKey, signed, headerValues]))
      .digest();
  }
}
