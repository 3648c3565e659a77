import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import type { UserId } from '../../src/core/records/shared.ts';
import { isRecord, parseJson } from '../http/json.ts';

const LIFE_SECONDS = 60;

const encode = (record: object) => Buffer.from(JSON.stringify(record)).toString('base64url');
const HEADER = encode({ alg: 'HS256', typ: 'JWT' });

interface TokensOfUser {
  lifeSeconds: number;
  /** Tokens of an earlier generation have been expired by a switch. */
  generation: number;
}

/** Gives out and checks session tokens. The secret lives as long as the server does. */
export class SessionTokens {
  readonly #secret = randomBytes(32);
  readonly #userExists: (id: UserId) => boolean;
  readonly #users = new Map<UserId, TokensOfUser>();

  constructor(userExists: (id: UserId) => boolean) {
    this.#userExists = userExists;
  }

  issue(user: UserId, sessionId: string): string {
    const { lifeSeconds, generation } = this.#of(user);
    const now = Math.floor(Date.now() / 1000);
    const claims = { sub: user, sid: sessionId, iat: now, exp: now + lifeSeconds, generation };
    const content = `${HEADER}.${encode(claims)}`;
    return `${content}.${this.#sign(content).toString('base64url')}`;
  }

  /** The user of a valid token; null when it is forged, expired, or its account is gone. */
  userOf(token: string): UserId | null {
    const [header, claims = '', signature = ''] = token.split('.');
    const expected = this.#sign(`${header}.${claims}`);
    const sent = Buffer.from(signature, 'base64url');
    if (sent.length !== expected.length || !timingSafeEqual(sent, expected)) return null;

    const read = parseJson(Buffer.from(claims, 'base64url').toString());
    if (!isRecord(read) || typeof read.sub !== 'string' || Number(read.exp) * 1000 <= Date.now()) return null;
    return read.generation === this.#of(read.sub).generation && this.#userExists(read.sub) ? read.sub : null;
  }

  /** Changes the life of new tokens, or ends all that the user holds. */
  change({ user, lifeSeconds, expire }: { user: UserId; lifeSeconds?: number; expire?: boolean }): void {
    const { lifeSeconds: before, generation } = this.#of(user);
    this.#users.set(user, {
      lifeSeconds: lifeSeconds ?? before,
      generation: expire ? generation + 1 : generation,
    });
  }

  /** Lives are normal again; what was expired stays so. */
  reset(): void {
    for (const tokens of this.#users.values()) tokens.lifeSeconds = LIFE_SECONDS;
  }

  #of(user: UserId): TokensOfUser {
    return this.#users.get(user) ?? { lifeSeconds: LIFE_SECONDS, generation: 0 };
  }

  #sign(content: string): Buffer {
    return createHmac('sha256', this.#secret).update(content).digest();
  }
}
