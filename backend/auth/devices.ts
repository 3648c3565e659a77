import { randomBytes } from 'node:crypto';
import type { UserId } from '../../src/core/records/shared.ts';
import type { Exchange } from '../http/exchange.ts';
import { DAY_SECONDS } from '../time.ts';
import type { ProviderProfile } from './providers.ts';

const COOKIE_LIFE_SECONDS = 365 * DAY_SECONDS;

export interface Session {
  id: string;
  userId: UserId;
}

export interface SignIn {
  id: string;
  strategy: string;
  /** Null until a provider has told who it is. */
  email: string | null;
  /** transferable: the address is proven, but nobody has an account with it. */
  verification: 'unverified' | 'verified' | 'transferable';
  /** Null until a code has been sent. */
  expiresAt: number | null;
  createdSessionId: string | null;
  provider: {
    profile: ProviderProfile;
    redirectUrl: string;
    consentUrl: string;
    nonce: string | null;
  } | null;
}

export interface SignUp {
  id: string;
  email: string;
  firstName: string | null;
  lastName: string | null;
  legalAccepted: boolean;
  createdSessionId: string | null;
}

/** One installed app or browser: its sign-in, its sign-up and its sessions. */
export interface Device {
  id: string;
  token: string;
  signIn: SignIn | null;
  signUp: SignUp | null;
  sessions: Session[];
}

export const newId = (kind: string) => `${kind}_${randomBytes(12).toString('hex')}`;

/** Knows devices by what their requests carry: a cookie in browsers, the bare authorization header on phones. */
export class Devices {
  readonly #byToken = new Map<string, Device>();

  of(exchange: Exchange): Device | undefined {
    const sent = isNative(exchange) ? exchange.headers.authorization : cookieOf(exchange);
    return this.#byToken.get(sent ?? '');
  }

  create(): Device {
    const token = randomBytes(24).toString('hex');
    const device = { id: newId('client'), token, signIn: null, signUp: null, sessions: [] };
    this.#byToken.set(token, device);
    return device;
  }

  /** A provider's consent page is opened without cookie or header. */
  withSignIn(id: string): Device | undefined {
    return [...this.#byToken.values()].find(({ signIn }) => signIn?.id === id);
  }
}

/** Hands a new device its token, the way it will send it back. */
export const tokenHeaders = (device: Device, exchange: Exchange): Record<string, string> =>
  isNative(exchange)
    ? { Authorization: device.token }
    : {
        'Set-Cookie': `${cookieName(exchange)}=${device.token}; Path=/; Max-Age=${COOKIE_LIFE_SECONDS}; HttpOnly; SameSite=Lax`,
      };

const isNative = ({ query }: Exchange) => query.get('_is_native') === '1';

/** Browsers share cookies between all ports of a host; with its port in the name each server keeps its own. */
const cookieName = ({ origin }: Exchange) => `__client_${/:(\d+)$/.exec(origin)?.[1] ?? '80'}`;

function cookieOf(exchange: Exchange): string | undefined {
  const name = `${cookieName(exchange)}=`;
  const pairs = exchange.headers.cookie?.split(';').map((pair) => pair.trim()) ?? [];
  return pairs.find((pair) => pair.startsWith(name))?.slice(name.length);
}
