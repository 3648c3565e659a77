/*
 * Answers the sign-in service's HTTP calls: scripts, the consent page and the API. An API call is
 * matched to a route, then to its device, and the handler changes that device's attempt or
 * sessions before the answer is built. A sign-in proves an address by code or by a provider's
 * nonce; it then ends in a session, or stays on the device as `transferable` until a sign-up takes
 * it over. Handlers refuse by throwing `ServiceError`, which `#answer` turns into a reply.
 */
import { dirname } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Exchange, Part, Reply } from '../http/exchange.ts';
import { fileReply } from '../http/files.ts';
import { RouteTable } from '../http/routeTable.ts';
import { ServiceError, type Refusal } from '../refusals.ts';
import type { Accounts } from './accounts.ts';
import {
  Devices,
  newId,
  tokenHeaders,
  type Device,
  type Session,
  type SignIn,
  type SignUp,
} from './devices.ts';
import { providerProfile } from './providers.ts';
import { missingFields, Resources } from './resources.ts';
import type { SessionTokens } from './sessionTokens.ts';

/** No mail is sent; every address has this code. */
const EMAIL_CODE = '424242';
const CODE_LIFE_MS = 10 * 60_000;

/** The client library of browsers loads its own core from the service. */
const SCRIPT_FOLDER = dirname(fileURLToPath(import.meta.resolve('@clerk/clerk-js')));
/**
 * Any version in the path matches, but the installed package is what gets served. Cutting off this
 * prefix leaves the file's path within the script folder.
 */
const SCRIPT_PATH = /^auth\/npm\/@clerk\/clerk-js@[^/]+\/dist\//;
const API_PATH = /^auth\/v1\//;
const CONSENT_PATH = /^auth\/consent\//;

/**
 * What a route handler gets, put together anew by `#answer` for each request.
 */
interface Call {
  device: Device;
  params: Record<string, string>;
  /** Form fields; all values are text. */
  fields: URLSearchParams;
  exchange: Exchange;
}
/** The envelope carries the whole client along, from which the library takes its state. */
type Answer = { response: unknown } | { bare: unknown };

/** The hosted sign-in service, as its client library for browsers and phones speaks to it. */
export class SignInService implements Part {
  readonly #accounts: Accounts;
  readonly #tokens: SessionTokens;
  readonly #resources: Resources;
  readonly #devices = new Devices();
  /**
   * The `{id}` of a route reaches the handler as `params.id`.
   */
  readonly #routes: RouteTable<(call: Call) => Answer>;

  constructor(accounts: Accounts, tokens: SessionTokens) {
    this.#accounts = accounts;
    this.#tokens = tokens;
    this.#resources = new Resources(accounts, tokens);
    this.#routes = new RouteTable<(call: Call) => Answer>([
      ['GET client', ({ device }) => ({ response: this.#resources.client(device) })],
      ['POST client/sign_ins', (call) => this.#createSignIn(call)],
      ['GET client/sign_ins/{id}', (call) => this.#readSignIn(call)],
      ['POST client/sign_ins/{id}/prepare_first_factor', (call) => this.#sendCode(call)],
      ['POST client/sign_ins/{id}/attempt_first_factor', (call) => this.#verifyCode(call)],
      ['POST client/sign_ups', (call) => this.#createSignUp(call)],
      ['PATCH client/sign_ups/{id}', (call) => this.#updateSignUp(call)],
      ['POST client/sessions/{id}/touch', (call) => ({ response: this.#resources.session(sessionOf(call)) })],
      ['POST client/sessions/{id}/tokens', (call) => ({ bare: { jwt: this.#issueToken(sessionOf(call)) } })],
      ['DELETE client/sessions', (call) => this.#signOut(call)],
      ['GET me', (call) => ({ response: this.#resources.user(sessionOf(call).userId) })],
    ]);
  }

  /** The app's own sign-in screens live under `/auth`, too. */
  owns(path: string): boolean {
    // Paths come without a leading slash. Whatever matches none of the three patterns is left to
    // others.
    return API_PATH.test(path) || SCRIPT_PATH.test(path) || CONSENT_PATH.test(path);
  }

  /**
   * Only looks the device up and never creates one, so asking who sends a request leaves no trace.
   */
  userOf(exchange: Exchange): string | null {
    return this.#devices.of(exchange)?.sessions.at(-1)?.userId ?? null;
  }

  /**
   * Scripts, the consent page, the two fixed answers and unknown operations are dealt with before
   * `#answer`, so none of them creates a device.
   */
  async answer(exchange: Exchange): Promise<Reply> {
    const { method, path } = exchange;
    if (SCRIPT_PATH.test(path)) {
      const file = await fileReply(SCRIPT_FOLDER, path.replace(SCRIPT_PATH, ''), exchange.headers.range, {
        'Cache-Control': 'public, max-age=3600',
      });
      return (
        file ?? this.refuse({ status: 404, code: 'resource_not_found', message: 'There is no such script.' })
      );
    }
    if (CONSENT_PATH.test(path)) return this.#consent(path.replace(CONSENT_PATH, ''));

    const call = path.replace(API_PATH, '');
    if (call === '') return { status: 200, json: {} };
    if (call === 'environment') return { status: 200, json: { object: 'environment', id: 'env' } };
    const found = this.#routes.find(method, call);
    if (!found)
      return this.refuse({ status: 404, code: 'resource_not_found', message: 'There is no such operation.' });
    return this.#answer(exchange, found.entry, found.params);
  }

  /**
   * Also serves refusals that come from outside a handler; these have no device, so `client` is
   * null. A missing code or message is filled in from the status, with wording of its own for 429.
   */
  refuse({ status, code, message, headers }: Refusal, client: unknown = null): Reply {
    const isTooOften = status === 429;
    const error = {
      code: code ?? (isTooOften ? 'too_many_requests' : 'internal_error'),
      message:
        message ?? (isTooOften ? 'Too many requests. Please try again in a bit.' : 'Something went wrong.'),
    };
    return {
      status,
      headers,
      json: { errors: [{ ...error, long_message: error.message, meta: {} }], meta: { client } },
    };
  }

  #answer(exchange: Exchange, answer: (call: Call) => Answer, params: Record<string, string>): Reply {
    const known = this.#devices.of(exchange);
    const device = known ?? this.#devices.create();
    // Only a new device is given its token. The headers go along with refusals too, or a device
    // whose first call fails would be a stranger again on the next.
    const headers = known ? {} : tokenHeaders(device, exchange);
    // A deleted account takes its sessions with it.
    device.sessions = device.sessions.filter(({ userId }) => this.#accounts.userById(userId));
    try {
      const result = answer({
        device,
        params,
        fields: new URLSearchParams(exchange.body.toString()),
        exchange,
      });
      // The client is worded after the handler has run, so that it shows the changes the handler
      // made.
      const json = 'bare' in result ? result.bare : { ...result, client: this.#resources.client(device) };
      return { status: 200, headers, json };
    } catch (error) {
      // Anything but a deliberate refusal is passed on to the caller.
      if (!(error instanceof ServiceError)) throw error;
      const { status, code, message } = error;
      // A handler may have changed the device before it threw, as `#verifyCode` does, so a refusal
      // carries the current client as well.
      return this.refuse({ status, code, message, headers }, this.#resources.client(device));
    }
  }

  /**
   * Begins an attempt in place of the device's earlier one. All checks come before the assignment
   * to `device.signIn`, so a refused call leaves the earlier attempt as it was.
   */
  #createSignIn({ device, fields, exchange }: Call): Answer {
    if (device.sessions.length > 0) throw new ServiceError(400, 'session_exists', 'Session already exists');
    const strategy = fields.get('strategy') ?? 'email_code';
    // A strategy without a profile goes by e-mail address.
    const profile = providerProfile(strategy);
    const signIn: SignIn = {
      id: newId('sia'),
      strategy,
      email: profile ? null : this.#emailToVerify(fields),
      verification: 'unverified',
      expiresAt: null,
      createdSessionId: null,
      provider: null,
    };
    if (profile) {
      const redirectUrl = fields.get('redirect_url') ?? '';
      // Checked here because `#consent` later parses the same text with `new URL`, which throws on
      // an invalid one.
      if (!URL.canParse(redirectUrl)) throw invalidField('redirect_url');
      // The attempt's id is all that the consent page gets, and `#consent` finds the device by it.
      const consentUrl = `${exchange.origin}/auth/consent/${signIn.id}`;
      signIn.provider = { profile, redirectUrl, consentUrl, nonce: null };
    }
    device.signIn = signIn;
    return { response: this.#resources.signIn(signIn) };
  }

  #emailToVerify(fields: URLSearchParams): string {
    const email = fields.get('identifier')?.trim().toLowerCase() ?? '';
    if (!/^[^\s@]+@[^\s@]+$/.test(email)) throw invalidField('identifier');
    if (!this.#accounts.findUserByEmail(email) && fields.get('sign_up_if_missing') !== 'true') {
      throw new ServiceError(422, 'form_identifier_not_found', "Couldn't find your account.");
    }
    return email;
  }

  /**
   * Asking again moves the expiry on and changes nothing else.
   */
  #sendCode(call: Call): Answer {
    const signIn = signInOf(call);
    signIn.expiresAt = Date.now() + CODE_LIFE_MS;
    return { response: this.#resources.signIn(signIn) };
  }

  #verifyCode(call: Call): Answer {
    const signIn = signInOf(call);
    // A provider attempt whose consent is not proven has no address, and gets the same refusal as
    // a wrong code.
    if (signIn.email === null || call.fields.get('code') !== EMAIL_CODE) {
      throw new ServiceError(422, 'form_code_incorrect', 'Incorrect code. Please try again.');
    }
    this.#finishSignIn(call.device, signIn, signIn.email);
    // The refusal is thrown after the attempt was marked, and the attempt stays on the device:
    // `#createSignUp` needs it there.
    if (signIn.verification === 'transferable') {
      throw new ServiceError(
        422,
        'sign_up_if_missing_transfer',
        'There is no account with this address yet.',
      );
    }
    // The device has let go of the attempt by now, but this reference still holds it, with its
    // session id, and so answers `complete`.
    return { response: this.#resources.signIn(signIn) };
  }

  /** Agrees at once and returns to the app, with a word that proves it. */
  #consent(signInId: string): Reply {
    // An e-mail attempt has no provider and ends in the 404, as an unknown id does.
    const provider = this.#devices.withSignIn(signInId)?.signIn?.provider;
    if (!provider)
      return { status: 404, headers: { 'Content-Type': 'text/plain' }, body: 'This sign-in has ended.' };
    // Each visit makes a new nonce, so only the latest redirect can finish the attempt.
    provider.nonce = newId('nonce');
    const target = new URL(provider.redirectUrl);
    target.searchParams.set('rotating_token_nonce', provider.nonce);
    return { status: 302, headers: { Location: target.href }, empty: true };
  }

  /**
   * Serves both as a plain read and as the way back from the consent page. A missing or wrong
   * nonce changes nothing and answers with the attempt as it stands.
   */
  #readSignIn(call: Call): Answer {
    const signIn = signInOf(call);
    const { provider } = signIn;
    const nonce = call.exchange.query.get('rotating_token_nonce');
    // The test for null matters: before consent `provider.nonce` is null too, and a query without
    // a nonce would otherwise match it.
    if (provider && nonce !== null && nonce === provider.nonce) {
      // A nonce works once. An attempt that becomes `transferable` stays on the device and could
      // otherwise be finished again with it.
      provider.nonce = null;
      signIn.email = provider.profile.email;
      this.#finishSignIn(call.device, signIn, signIn.email);
    }
    return { response: this.#resources.signIn(signIn) };
  }

  /** The address is proven: its account gets a session, or the attempt may become a sign-up. */
  #finishSignIn(device: Device, signIn: SignIn, email: string): void {
    const user = this.#accounts.findUserByEmail(email);
    signIn.verification = user ? 'verified' : 'transferable';
    // Without an account the attempt stays on the device for a sign-up to take over.
    if (!user) return;
    signIn.createdSessionId = startSession(device, user.id);
    device.signIn = null;
  }

  /**
   * Takes the address from the proven attempt and never from the form, so an account cannot be
   * made for an unproven one.
   */
  #createSignUp({ device, fields }: Call): Answer {
    const { signIn } = device;
    if (
      fields.get('transfer') !== 'true' ||
      signIn?.verification !== 'transferable' ||
      signIn.email === null
    ) {
      throw new ServiceError(422, 'form_param_missing', 'Verify an e-mail address first.');
    }
    // A provider's profile brings both names, so such a sign-up completes within this one call.
    const profile = signIn.provider?.profile;
    device.signUp = {
      id: newId('sua'),
      email: signIn.email,
      firstName: profile?.firstName ?? null,
      lastName: profile?.lastName ?? null,
      // Behind a provider's consent page nothing is left to ask.
      legalAccepted: profile !== undefined || fields.get('legal_accepted') === 'true',
      createdSessionId: null,
    };
    return this.#continueSignUp(device, device.signUp);
  }

  #updateSignUp({ device, params, fields }: Call): Answer {
    const { signUp } = device;
    if (signUp?.id !== params.id || !signUp) throw notFound();
    // A blank or absent field keeps the earlier value, so the names may come in separate calls.
    signUp.firstName = fields.get('first_name')?.trim() || signUp.firstName;
    signUp.lastName = fields.get('last_name')?.trim() || signUp.lastName;
    // Once accepted, the terms stay accepted, whatever later calls send.
    signUp.legalAccepted ||= fields.get('legal_accepted') === 'true';
    return this.#continueSignUp(device, signUp);
  }

  /**
   * Both sign-up handlers end here. While something is missing it only reports what; when nothing
   * is, it creates the account and its session.
   */
  #continueSignUp(device: Device, signUp: SignUp): Answer {
    const { email, firstName, lastName } = signUp;
    // `missingFields` tests the names as well; testing them here also tells the compiler that they
    // are not null.
    if (firstName && lastName && missingFields(signUp).length === 0) {
      // Two devices may have begun with the same new address.
      if (this.#accounts.findUserByEmail(email)) {
        throw new ServiceError(
          422,
          'form_identifier_exists',
          'That email address is taken. Please try another.',
        );
      }
      const id = newId('user');
      this.#accounts.createUser({ id, email, firstName, lastName });
      // The session id is set on the sign-up before the device lets go of it, so the answer below
      // still says `complete`.
      signUp.createdSessionId = startSession(device, id);
      device.signIn = null;
      device.signUp = null;
    }
    return { response: this.#resources.signUp(signUp) };
  }

  #issueToken({ id, userId }: Session): string {
    return this.#tokens.issue(userId, id);
  }

  #signOut({ device }: Call): Answer {
    device.sessions = [];
    return { response: this.#resources.client(device) };
  }
}

/** One device has one session; of two attempts that began without one, the later takes the place of the first. */
function startSession(device: Device, userId: string): string {
  const session = { id: newId('sess'), userId };
  device.sessions = [session];
  return session.id;
}

/**
 * The id must be that of the device's current attempt; one that was finished or replaced gives
 * 404.
 */
function signInOf({ device, params }: Call): SignIn {
  if (!device.signIn || device.signIn.id !== params.id) throw notFound();
  return device.signIn;
}

/** Without a session the answer is 401: the library then looks again at who is signed in. */
function sessionOf({ device, params }: Call): Session {
  // The route `GET me` has no id and takes the device's first session.
  const session = device.sessions.find(({ id }) => params.id === undefined || id === params.id);
  if (!session) throw new ServiceError(401, 'authentication_invalid', 'This session has ended.');
  return session;
}

/**
 * A function, so that each throw gets an error with its own stack.
 */
const notFound = () =>
  new ServiceError(404, 'resource_not_found', 'This attempt has ended. Please start again.');
const invalidField = (name: string) =>
  new ServiceError(422, 'form_param_format_invalid', `${name} is invalid.`);
