import { explainedFailure } from '@/core/api/request/errors';
import { plainNumber } from '@/core/format/numbers';
import { isRecord } from '@/core/format/untyped';
import { getAuthService } from '@/core/session/authService';
import i18n from '@/i18n/i18n';
import { beginSignIn } from '../attempt/beginSignIn';

interface Result {
  error: unknown;
}
/** What signing in by e-mail needs of the service's SDK, whose calls answer with an error in place of throwing. */
export interface SignInCalls {
  readonly status: string | null;
  create(params: { identifier: string; signUpIfMissing: true }): Promise<Result>;
  emailCode: {
    sendCode(): Promise<Result>;
    verifyCode(params: { code: string }): Promise<Result>;
  };
  finalize(): Promise<Result>;
}
export interface SignUpCalls {
  readonly status: string | null;
  readonly missingFields: readonly string[];
  create(params: { transfer: true; legalAccepted: true }): Promise<Result>;
  update(params: AccountDetails): Promise<Result>;
  finalize(): Promise<Result>;
}
interface AuthCalls {
  signIn: SignInCalls;
  signUp: SignUpCalls;
}

export interface AccountDetails {
  firstName?: string;
  lastName?: string;
  legalAccepted?: true;
}

/** After the code: a session to activate, or questions to the user. */
export type Progress =
  | { next: 'finish'; isNewAccount: boolean; finalize: () => Promise<Result> }
  | { next: 'ask'; missingFields: readonly string[] };

type Accepted = 'nothing' | 'code of a new address' | 'sign-up' | Extract<Progress, { next: 'finish' }>;

/** The service's mark of a proven address without an account. */
const NO_ACCOUNT_CODE = 'sign_up_if_missing_transfer';

/**
 * One address on its way to a session. It remembers what the service has accepted: when the connection fails
 * after that, the next try goes on from there, since a code is good only once.
 */
export class EmailCodeAttempt {
  #accepted: Accepted = 'nothing';

  async start({ signIn }: Pick<AuthCalls, 'signIn'>, identifier: string): Promise<void> {
    await beginSignIn(async () => succeed(await signIn.create({ identifier, signUpIfMissing: true })));
    await this.sendCode({ signIn });
  }

  async sendCode({ signIn }: Pick<AuthCalls, 'signIn'>): Promise<void> {
    succeed(await signIn.emailCode.sendCode());
    this.#accepted = 'nothing';
  }

  async verify({ signIn, signUp }: AuthCalls, code: string): Promise<Progress> {
    if (this.#accepted === 'nothing') {
      const { error } = await signIn.emailCode.verifyCode({ code: plainNumber(code).trim() });
      if (!error) return this.#finish(signIn, false, 'emailVerificationIncomplete');
      if (!hasClerkErrorCode(error, NO_ACCOUNT_CODE)) throw error;
      this.#accepted = 'code of a new address';
    }
    if (this.#accepted === 'code of a new address') {
      succeed(await signUp.create({ transfer: true, legalAccepted: true }));
      this.#accepted = 'sign-up';
    }
    return this.#continueSignUp(signUp);
  }

  async complete({ signUp }: Pick<AuthCalls, 'signUp'>, names: Names): Promise<Progress> {
    if (this.#accepted === 'sign-up')
      succeed(await signUp.update(accountDetails(signUp.missingFields, names)));
    return this.#continueSignUp(signUp);
  }

  #continueSignUp(signUp: SignUpCalls): Progress {
    if (typeof this.#accepted === 'object') return this.#accepted;
    if (signUp.status !== 'missing_requirements') return this.#finish(signUp, true, 'accountSetupIncomplete');
    return { next: 'ask', missingFields: [...signUp.missingFields] };
  }

  #finish(done: SignInCalls | SignUpCalls, isNewAccount: boolean, otherwise: AuthProblem): Progress {
    if (done.status !== 'complete') throw authProblem(otherwise);
    // The SDK soon forgets a completed attempt; this object still knows its session.
    return (this.#accepted = { next: 'finish', isNewAccount, finalize: () => done.finalize() });
  }
}

/** The service no longer knows the attempt: it has expired, or it was completed and the answer got lost. */
export const hasAttemptEnded = (error: unknown): boolean => hasClerkErrorCode(error, 'resource_not_found');

/** The session that an attempt has made although its answer never came. The service's next answer tells of it. */
export function findLostSession(email: string, isNewAccount: boolean): Progress | undefined {
  const service = getAuthService();
  const session = service?.client?.signedInSessions.find(
    ({ publicUserData }) => publicUserData.identifier.toLowerCase() === email,
  );
  if (!service || !session) return undefined;
  const finalize = () => service.setActive({ session: session.id }).then(() => ({ error: null }));
  return { next: 'finish', isNewAccount, finalize };
}

export interface Names {
  firstName: string;
  lastName: string;
}

/** What the service still wants to know, as far as the form can tell. */
export function accountDetails(missingFields: readonly string[], names: Names): AccountDetails {
  const details: AccountDetails = {};
  for (const [field, name, problem] of [
    ['first_name', 'firstName', 'firstNameRequired'],
    ['last_name', 'lastName', 'lastNameRequired'],
  ] as const) {
    if (!missingFields.includes(field)) continue;
    details[name] = names[name].trim();
    if (!details[name]) throw authProblem(problem);
  }
  if (missingFields.includes('legal_accepted')) details.legalAccepted = true;
  if (missingFields.some((field) => !ANSWERABLE_FIELDS.includes(field))) {
    throw authProblem('unsupportedMissingRequirements');
  }
  return details;
}

const ANSWERABLE_FIELDS = ['first_name', 'last_name', 'legal_accepted'];

type AuthProblem =
  | 'emailVerificationIncomplete'
  | 'accountSetupIncomplete'
  | 'firstNameRequired'
  | 'lastNameRequired'
  | 'unsupportedMissingRequirements';

const authProblem = (problem: AuthProblem) =>
  explainedFailure(i18n.t(`auth:auth.signInOrUp.errors.${problem}`));

function succeed({ error }: Result): void {
  if (error) throw error;
}

function hasClerkErrorCode(error: unknown, code: string): boolean {
  const entries: unknown = isRecord(error) && error.errors;
  return Array.isArray(entries) && entries.some((entry: unknown) => isRecord(entry) && entry.code === code);
}
