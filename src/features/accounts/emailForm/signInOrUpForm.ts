import { isValidEmail } from './emailAddress';
import type { Names } from './emailCodeAttempt';

export type SignInOrUpStep = 'email' | 'code' | 'missingRequirements';

/** The form as the user sees it: what was typed stays through every failure. */
export interface SignInOrUpForm extends Names {
  step: SignInOrUpStep;
  email: string;
  code: string;
  /** The service's id of the sign-in that the code belongs to. */
  signInId: string | undefined;
  /** What the service still needs, by its own names. */
  missingFields: readonly string[];
  /** Until "Resend code" may be pressed again. */
  resendCooldownSeconds: number;
  /** The words of the toast. */
  error: string | null;
}

export const RESEND_COOLDOWN_SECONDS = 60;

export const emptyForm: SignInOrUpForm = {
  step: 'email',
  email: '',
  code: '',
  signInId: undefined,
  firstName: '',
  lastName: '',
  missingFields: [],
  resendCooldownSeconds: 0,
  error: null,
};

/** The part of the service's sign-in that tells whether a code has been sent. */
interface BegunSignIn {
  readonly id?: string;
  readonly identifier: string | null;
  readonly firstFactorVerification: {
    readonly strategy: string | null;
    readonly status: string | null;
    readonly expireAt: Date | null;
  };
}

/** Android may end the app while the user looks for the code in another one: the form goes on where it was. */
export function openingForm({ id, identifier, firstFactorVerification }: BegunSignIn): SignInOrUpForm {
  const { strategy, status, expireAt } = firstFactorVerification;
  const isAwaited = strategy === 'email_code' && status === 'unverified' && Number(expireAt) > Date.now();
  return id && identifier && isAwaited
    ? { ...emptyForm, step: 'code', email: identifier, signInId: id }
    : emptyForm;
}

export type FormEvent =
  | { type: 'typed'; field: 'email' | 'code' | keyof Names; text: string }
  | { type: 'codeSent'; email: string; signInId: string | undefined }
  | { type: 'codeResent' }
  | { type: 'asked'; missingFields: readonly string[] }
  | { type: 'emailReopened' }
  | { type: 'failed'; text: string; retryAfterSeconds?: number }
  | { type: 'errorCleared' }
  | { type: 'waited'; seconds: number };

export function formAfter(form: SignInOrUpForm, event: FormEvent): SignInOrUpForm {
  switch (event.type) {
    case 'typed':
      return { ...form, [event.field]: event.text };
    case 'codeSent':
      return {
        ...form,
        step: 'code',
        email: event.email,
        code: '',
        signInId: event.signInId,
        resendCooldownSeconds: RESEND_COOLDOWN_SECONDS,
      };
    case 'codeResent':
      return { ...form, resendCooldownSeconds: RESEND_COOLDOWN_SECONDS };
    case 'asked':
      return { ...form, step: 'missingRequirements', missingFields: event.missingFields };
    case 'emailReopened':
      return { ...emptyForm, email: form.email, error: form.error };
    case 'failed':
      return {
        ...form,
        error: event.text,
        resendCooldownSeconds: event.retryAfterSeconds ?? form.resendCooldownSeconds,
      };
    case 'errorCleared':
      return { ...form, error: null };
    case 'waited':
      return { ...form, resendCooldownSeconds: Math.max(0, form.resendCooldownSeconds - event.seconds) };
  }
}

export function rulesOf(form: SignInOrUpForm, isBusy: boolean) {
  const showFirstNameField = form.missingFields.includes('first_name');
  const showLastNameField = form.missingFields.includes('last_name');
  return {
    showFirstNameField,
    showLastNameField,
    emailSubmitDisabled: isBusy || !isValidEmail(form.email),
    codeSubmitDisabled: isBusy || !form.code.trim(),
    resendCodeDisabled: isBusy || form.resendCooldownSeconds > 0,
    missingRequirementsSubmitDisabled:
      isBusy ||
      (showFirstNameField && !form.firstName.trim()) ||
      (showLastNameField && !form.lastName.trim()),
    socialSubmitDisabled: isBusy,
  };
}
