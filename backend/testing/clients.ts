/*
 * Lets tests talk to the running server over real HTTP, as a device that signs in or as a
 * signed-in person. Person.signedIn drives a Device through the e-mail code, takes the user's id
 * from the last reply and then fetches a session token, which every later call carries as a bearer
 * token. Replies of both kinds are parsed once and read by dotted path.
 */
import type { UserId } from '../../src/core/records/shared.ts';
import { isRecord, parseJson } from '../http/json.ts';

/** An answer whose fields tests read by path: `answer.at('data.id')`. */
export interface Answer {
  status: number;
  headers: Headers;
  at: (path: string) => unknown;
}

async function answerOf(response: Response): Promise<Answer> {
  const body = parseJson(await response.text());
  // Walks one name at a time, so 'sessions.0.id' takes the field, then index 0 of the array, then
  // the id. A step into anything that is neither array nor record gives undefined instead of
  // throwing.
  const at = (path: string) =>
    path.split('.').reduce<unknown>((value, name) => {
      if (Array.isArray(value)) return value[Number(name)];
      return isRecord(value) ? value[name] : undefined;
    }, body);
  return { status: response.status, headers: response.headers, at };
}

/** Speaks to the sign-in service as a phone does: the device's token travels in the authorization header. */
export class Device {
  readonly #url: string;
  #token = '';

  constructor(url: string) {
    this.#url = url;
  }

  /**
   * GET fields travel in the query. Any other method is sent as a POST with a form body and its
   * real name in _method, so a PATCH goes out as POST with _method=PATCH.
   */
  async call(method: string, path: string, fields: Record<string, string> = {}): Promise<Answer> {
    const query = new URLSearchParams({
      _is_native: '1',
      ...(method === 'GET' ? fields : { _method: method }),
    });
    const answer = await answerOf(
      await fetch(`${this.#url}/auth/v1/${path}?${query}`, {
        method: method === 'GET' ? 'GET' : 'POST',
        headers: { Authorization: this.#token },
        body: method === 'GET' ? undefined : new URLSearchParams(fields),
      }),
    );
    // A reply may bring a new token, which the next call must send; without one the old token
    // stays. Calls on one device therefore have to be awaited in turn.
    this.#token = answer.headers.get('authorization') ?? this.#token;
    return answer;
  }

  /** Asks for a code and enters it. */
  async enterCode(email: string, code = '424242'): Promise<Answer> {
    const begun = await this.call('POST', 'client/sign_ins', {
      identifier: email,
      sign_up_if_missing: 'true',
    });
    const signIn = `client/sign_ins/${begun.at('response.id')}`;
    await this.call('POST', `${signIn}/prepare_first_factor`, { strategy: 'email_code' });
    return this.call('POST', `${signIn}/attempt_first_factor`, { strategy: 'email_code', code });
  }

  /**
   * Needs a completed enterCode on the same device, because it reads the client's first session
   * and asks for a token of that one.
   */
  async sessionToken(): Promise<string> {
    const client = await this.call('GET', 'client');
    const tokens = await this.call('POST', `client/sessions/${client.at('response.sessions.0.id')}/tokens`);
    return String(tokens.at('jwt'));
  }
}

/** Somebody who is signed in and calls the services. */
export class Person {
  readonly id: UserId;
  readonly token: string;
  readonly #url: string;

  private constructor(url: string, id: UserId, token: string) {
    this.#url = url;
    this.id = id;
    this.token = token;
  }

  static async signedIn(url: string, email: string): Promise<Person> {
    const device = new Device(url);
    const entered = await device.enterCode(email);
    return new Person(url, String(entered.at('client.sessions.0.user.id')), await device.sessionToken());
  }

  /** `ada.call('PATCH users/me/settings', { bio: '…' })` */
  async call(operation: string, body?: object, headers = {}): Promise<Answer> {
    // Splits at the space, so the operation needs exactly one between method and path, and the
    // path has no leading slash.
    const [method, path] = operation.split(' ');
    const response = await fetch(`${this.#url}/api/v1/${path}`, {
      method,
      headers: { Authorization: `Bearer ${this.token}`, 'Content-Type': 'application/json', ...headers },
      body: body && JSON.stringify(body),
    });
    return answerOf(response);
  }
}
