/*
 * Turns accounts and a device's state into the JSON objects that answers of the sign-in service
 * carry. `client` is the outermost one and nests the others: each session holds its user and a
 * token issued at that moment. Apart from the issued tokens, the only thing remembered between
 * calls is when each user's content last changed.
 */
import type { UserId } from '../../src/core/records/shared.ts';
import type { Account, Accounts } from './accounts.ts';
import type { Device, Session, SignIn, SignUp } from './devices.ts';
import type { SessionTokens } from './sessionTokens.ts';

/** Words devices, attempts and sessions as the sign-in service's client library reads them. */
export class Resources {
  readonly #accounts: Accounts;
  readonly #tokens: SessionTokens;
  /**
   * The last serialised content given out for each user, with the time it was given.
   */
  readonly #lastSeen = new Map<UserId, { text: string; at: number }>();

  constructor(accounts: Accounts, tokens: SessionTokens) {
    this.#accounts = accounts;
    this.#tokens = tokens;
  }

  client({ id, signIn, signUp, sessions }: Device) {
    return {
      object: 'client',
      id,
      sign_in: signIn && this.signIn(signIn),
      sign_up: signUp && this.signUp(signUp),
      sessions: sessions.map((session) => this.session(session)),
      last_active_session_id: sessions.at(-1)?.id ?? null,
    };
  }

  /**
   * Each call issues a new token, so an answer that carries the client also renews the token of
   * its sessions.
   */
  session({ id, userId }: Session) {
    const user = this.user(userId);
    return {
      object: 'session',
      id,
      status: 'active',
      last_active_organization_id: null,
      updated_at: Date.now(),
      last_active_token: { object: 'token', jwt: this.#tokens.issue(userId, id) },
      public_user_data: { user_id: userId, identifier: this.#accounts.userById(userId)?.email ?? '' },
      user,
    };
  }

  user(id: UserId) {
    const [first_name, last_name] = namesOf(this.#accounts.userById(id));
    // Only these fields decide whether the user counts as changed; a field added outside `content`
    // would not move `updated_at`.
    const content = {
      first_name,
      last_name,
      public_metadata: { onboarding: { completed: this.#accounts.isOnboarded(id) } },
    };
    return { object: 'user', id, ...content, updated_at: this.#changedAt(id, JSON.stringify(content)) };
  }

  /**
   * A provider attempt has no email until its consent is proven, so until then it reads
   * `needs_identifier` and offers no factors.
   */
  signIn({ id, email, strategy, verification, expiresAt, createdSessionId, provider }: SignIn) {
    return {
      object: 'sign_in',
      id,
      status: createdSessionId ? 'complete' : email === null ? 'needs_identifier' : 'needs_first_factor',
      identifier: email,
      created_session_id: createdSessionId,
      supported_first_factors: email
        ? [{ strategy: 'email_code', email_address_id: `idn_${id}`, safe_identifier: email }]
        : [],
      first_factor_verification: {
        status: verification,
        strategy,
        expire_at: expiresAt,
        external_verification_redirect_url: provider?.consentUrl ?? null,
      },
    };
  }

  /**
   * The rest of the record brings `legalAccepted` to `missingFields`.
   */
  signUp({ id, email, firstName, lastName, createdSessionId, ...signUp }: SignUp) {
    return {
      object: 'sign_up',
      id,
      status: createdSessionId ? 'complete' : 'missing_requirements',
      missing_fields: missingFields({ firstName, lastName, ...signUp }),
      email_address: email,
      first_name: firstName,
      last_name: lastName,
      created_session_id: createdSessionId,
    };
  }

  /** The library keeps the user it has unless a newer one comes. */
  #changedAt(id: UserId, text: string): number {
    const seen = this.#lastSeen.get(id);
    if (seen?.text === text) return seen.at;
    // A change within the same millisecond must still count as newer: with `seen.at` 1000 and a
    // clock at 1000, the result is 1001.
    const at = Math.max(Date.now(), (seen?.at ?? 0) + 1);
    this.#lastSeen.set(id, { text, at });
    return at;
  }
}

/**
 * An empty name is missing just as null is.
 */
export const missingFields = ({
  firstName,
  lastName,
  legalAccepted,
}: Pick<SignUp, 'firstName' | 'lastName' | 'legalAccepted'>) => [
  ...(firstName ? [] : ['first_name']),
  ...(lastName ? [] : ['last_name']),
  ...(legalAccepted ? [] : ['legal_accepted']),
];

/**
 * Splits at the first space: 'Ada Maria Moreau' gives 'Ada' and 'Maria Moreau', and 'Ada' alone
 * gives null as last name.
 */
function namesOf(account: Account | undefined): [first: string | null, last: string | null] {
  const [first, ...rest] = account?.name?.split(' ') ?? [];
  return [first || null, rest.join(' ') || null];
}
