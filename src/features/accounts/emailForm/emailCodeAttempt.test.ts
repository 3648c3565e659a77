/*
 * Runs sign-in by e-mailed code against a scripted service and compares the calls it received,
 * since what matters is which of them a retry repeats and which it leaves out. A test that makes
 * several tries keeps one attempt for them, so what it accepted earlier carries over. The service
 * hands errors back as values, and the attempt throws them. The rows at the end check the account
 * details on their own.
 */
import { accountDetails, EmailCodeAttempt, type Progress } from './emailCodeAttempt';

/**
 * This code alone leads from a verified address on to sign-up; an error with another one, as
 * below, is thrown to the caller.
 */
const noAccount = { errors: [{ code: 'sign_up_if_missing_transfer' }] };
const wrongCode = { errors: [{ code: 'form_code_incorrect' }] };
const offline = { code: 'network_error' };

/** The service as a script: each call answers with the next error, or goes well. */
function service({ signIn = [], signUp = [] }: { signIn?: unknown[]; signUp?: unknown[] } = {}) {
  const calls: string[] = [];
  // `shift` uses up one error per call, and an empty script gives null, which means success.
  const answer = (name: string, errors: unknown[]) => async (params?: unknown) => {
    calls.push(params ? `${name} ${JSON.stringify(params)}` : name);
    return { error: errors.shift() ?? null };
  };
  // No call changes a status or the missing fields; a test sets them by hand to move the service
  // on.
  return {
    calls,
    signIn: {
      status: 'complete',
      create: answer('signIn', []),
      emailCode: { sendCode: answer('send', []), verifyCode: answer('verify', signIn) },
      finalize: answer('finish signIn', []),
    },
    signUp: {
      status: 'missing_requirements',
      missingFields: ['first_name', 'legal_accepted'],
      create: answer('signUp', signUp),
      update: answer('update', []),
      finalize: answer('finish signUp', []),
    },
  };
}
/**
 * Gives the narrowed answer, or false when there are questions to ask, so that `finalize` can be
 * reached with its type.
 */
const isFinish = (progress: Progress) => progress.next === 'finish' && progress;

// The refused code leaves nothing remembered, so the second try reaches the service. Its success
// is stored, and the third try gets that answer back although the status is null by then. Hence
// two verify calls and one finish.
test('a known address is signed in; once accepted, the code is not sent again', async () => {
  const auth = service({ signIn: [wrongCode] });
  const attempt = new EmailCodeAttempt();
  await expect(attempt.verify(auth, '1')).rejects.toBe(wrongCode);

  // As an Arabic keypad types it.
  const first = isFinish(await attempt.verify(auth, ' ٤٢٤٢٤٢ '));
  // Finishing failed, and the service's SDK has let go of the attempt meanwhile.
  const again = isFinish(
    await attempt.verify({ ...auth, signIn: { ...auth.signIn, status: null } }, '424242'),
  );
  expect(first).toMatchObject({ isNewAccount: false });
  if (again) await again.finalize();
  expect(auth.calls).toEqual(['verify {"code":"1"}', 'verify {"code":"424242"}', 'finish signIn']);
});

// The second try skips the code, which was accepted already, and repeats only the sign-up call
// that failed. The last name is not among the missing fields and is left out of the update. The
// second `complete` returns the stored answer and calls nothing.
test('a new address becomes an account, from where the connection broke off', async () => {
  const auth = service({ signIn: [noAccount], signUp: [offline] });
  const attempt = new EmailCodeAttempt();
  await expect(attempt.verify(auth, '424242')).rejects.toBe(offline);
  expect(await attempt.verify(auth, '424242')).toEqual({
    next: 'ask',
    missingFields: ['first_name', 'legal_accepted'],
  });

  // Set before `complete`, which reads the status after its update and would otherwise ask again.
  auth.signUp.status = 'complete';
  const names = { firstName: ' Nora ', lastName: '' };
  expect(await attempt.complete(auth, names)).toMatchObject({ next: 'finish', isNewAccount: true });
  await attempt.complete(auth, names);
  expect(auth.calls).toEqual([
    'verify {"code":"424242"}',
    'signUp {"transfer":true,"legalAccepted":true}',
    'signUp {"transfer":true,"legalAccepted":true}',
    'update {"firstName":"Nora","legalAccepted":true}',
  ]);
});

// Sending clears what was accepted; otherwise the second `verify` would return the stored answer
// and "2" would not reach the service.
test('a code sent anew has to be typed anew', async () => {
  const auth = service();
  const attempt = new EmailCodeAttempt();
  await attempt.verify(auth, '1');
  await attempt.sendCode(auth);
  await attempt.verify(auth, '2');
  expect(auth.calls).toEqual(['verify {"code":"1"}', 'send', 'verify {"code":"2"}']);
});

// A call without an error is not enough: a sign-in must be complete, and a sign-up must be
// complete or still have missing requirements.
test('statuses that lead nowhere are told as such', async () => {
  const auth = service();
  auth.signIn.status = 'needs_second_factor';
  await expect(new EmailCodeAttempt().verify(auth, '1')).rejects.toThrow(
    'Email verification is still incomplete.',
  );
  const newcomer = service({ signIn: [noAccount] });
  newcomer.signUp.status = 'abandoned';
  await expect(new EmailCodeAttempt().verify(newcomer, '1')).rejects.toThrow(
    'Account setup is still incomplete.',
  );
});

// Problems are found in a fixed order: first name, last name, then fields that the form has no
// answer for. So the second row stops at the empty last name, and only the third gets as far as
// the phone number.
test.each([
  [['first_name', 'last_name'], { firstName: ' ', lastName: 'Vale' }, 'First name is required.'],
  [['last_name', 'phone_number'], { firstName: '', lastName: '' }, 'Last name is required.'],
  [
    ['first_name', 'phone_number'],
    { firstName: 'Nora', lastName: '' },
    'This account needs additional setup before it can be created.',
  ],
])('details for %j can not be given', (missingFields, names, problem) => {
  expect(() => accountDetails(missingFields, names)).toThrow(problem);
});
