/*
 * Replays lists of events through formAfter, starting at emptyForm, and checks the form that
 * results. Because the reducer and rulesOf are pure, the tests need no rendered screen and no
 * mocks. The expiry cases build their dates relative to the clock, since openingForm compares them
 * with the current time.
 */
import { emptyForm, formAfter, openingForm, rulesOf, type FormEvent } from './signInOrUpForm';

const play = (...events: FormEvent[]) => events.reduce(formAfter, emptyForm);
/**
 * Ends at the missingRequirements step with the normalized address, which codeSent puts in place
 * of the typed one. The code must be typed after codeSent, because that event clears it and starts
 * the 60 second wait.
 */
const typedAll: FormEvent[] = [
  { type: 'typed', field: 'email', text: ' New@Mail.Test ' },
  { type: 'codeSent', email: 'new@mail.test', signInId: 'sia_1' },
  { type: 'typed', field: 'code', text: '42' },
  { type: 'asked', missingFields: ['first_name', 'phone_number'] },
  { type: 'typed', field: 'firstName', text: 'Nora' },
];

test.each([
  ['email_code', 'unverified', 60_000, 'code'],
  ['email_code', 'unverified', -1, 'email'],
  ['email_code', 'transferable', 60_000, 'email'],
  ['oauth_google', 'unverified', 60_000, 'email'],
])('over a sign-in by %s, %s and good for %i ms, the form opens at the %s', (strategy, status, ms, step) => {
  // With -1 ms the expiry already lies in the past, so a code that otherwise qualifies no longer
  // opens its step.
  const firstFactorVerification = { strategy, status, expireAt: new Date(Date.now() + ms) };
  const form = openingForm({ id: 'sia_1', identifier: 'ada@example.test', firstFactorVerification });
  expect(form.step).toBe(step);
});

test('a failure keeps the step and all that was typed', () => {
  const before = play(...typedAll);
  expect(formAfter(before, { type: 'failed', text: 'No' })).toEqual({ ...before, error: 'No' });
});

test('the way back to the address keeps only that, and what has just been said', () => {
  expect(play(...typedAll, { type: 'failed', text: 'No' }, { type: 'emailReopened' })).toEqual({
    ...emptyForm,
    email: 'new@mail.test',
    error: 'No',
  });
});

test('the wait for another code counts from what the service asks for', () => {
  const waits = (...events: FormEvent[]) => play(...typedAll, ...events).resendCooldownSeconds;
  expect(waits()).toBe(60);
  // 60 - 59 leaves 1, and a failure that names no wait of its own keeps it.
  expect(waits({ type: 'waited', seconds: 59 }, { type: 'failed', text: '' })).toBe(1);
  expect(waits({ type: 'failed', text: '', retryAfterSeconds: 120 })).toBe(120);
  // 60 - 90 would be -30; the reducer stops at 0.
  expect(waits({ type: 'waited', seconds: 90 })).toBe(0);
  expect(waits({ type: 'waited', seconds: 90 }, { type: 'codeResent' })).toBe(60);
});

test('buttons open when their step can be taken', () => {
  const disabled = (isBusy: boolean, ...events: FormEvent[]) =>
    Object.entries(rulesOf(play(...events), isBusy))
      .filter(([rule, isSet]) => rule.endsWith('Disabled') && isSet)
      .map(([rule]) => rule);
  expect(disabled(false)).toEqual(['emailSubmitDisabled', 'codeSubmitDisabled']);
  expect(disabled(false, ...typedAll)).toEqual(['resendCodeDisabled']);
  expect(disabled(false, ...typedAll, { type: 'typed', field: 'firstName', text: ' ' })).toContain(
    'missingRequirementsSubmitDisabled',
  );
  expect(disabled(true, ...typedAll)).toHaveLength(5);
});
