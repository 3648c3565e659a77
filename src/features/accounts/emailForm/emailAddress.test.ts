/*
 * Checks which addresses are accepted and how their text is normalised, with rows at and just past
 * the limits of 64 characters before the @ and 63 in a domain label.
 */
import { emailDomain, isValidEmail, normalizeEmail } from './emailAddress';

// Four labels of 62 letters with their dots make 252 characters, and "a@" and "test" bring the
// address to 258. Each label is valid, so only the limit of 254 refuses it.
test.each([
  [' New@Mail.Test ', true],
  ["o'neil+tag@sub.mail-host.test", true],
  [`${'a'.repeat(64)}@mail.test`, true],
  [`${'a'.repeat(65)}@mail.test`, false],
  [`a@${'b'.repeat(63)}.test`, true],
  [`a@${'b'.repeat(64)}.test`, false],
  [`a@${`${'b'.repeat(62)}.`.repeat(4)}test`, false],
  ['', false],
  ['ada', false],
  ['ada@', false],
  ['@mail.test', false],
  ['ada@home', false],
  ['ada@mail..test', false],
  ['ada@-mail.test', false],
  ['ada@mail-.test', false],
  ['ada@mäil.test', false],
  ['.ada@mail.test', false],
  ['ada.@mail.test', false],
  ['a..da@mail.test', false],
  ['a da@mail.test', false],
  ['ada@byron@mail.test', false],
])('an address like %j may be used: %s', (text, isValid) => {
  expect(isValidEmail(text)).toBe(isValid);
});

test('only the domain of an address is told', () => {
  expect(normalizeEmail(' New@Mail.Test ')).toBe('new@mail.test');
  expect(emailDomain(' New@Mail.Test ')).toBe('mail.test');
  expect(emailDomain('new@')).toBeUndefined();
  expect(emailDomain('new')).toBeUndefined();
});
