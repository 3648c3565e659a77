/*
 * Drives the sign-in and sign-up screens through their labels and checks where the user ends up
 * and what notice is shown. Trouble is staged from two sides: backend.control prepares the
 * service's next answer, while routes and loseNextAnswer break a call on its way to or from the
 * page. Tests that provoke errors announce them first with app.expectErrors, and those that move
 * time install the clock before opening the app. The helpers between the tests hold the steps that
 * several of them share.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../tools/journey.ts';
import { button } from '../tools/locators.ts';
import { loseNextAnswer } from '../tools/mishaps.ts';
import { signInByCode } from '../tools/signInByCode.ts';

/**
 * A name given as text matches any part of the label, whatever its case.
 */
const field = (page: Page, name: string) => page.getByRole('textbox', { name });
const notice = (page: Page) => page.getByRole('alert');

// Leaps in time end requests that are under way.
const TIMED_OUT = /flushing PostHog/;
/**
 * Asking for a code and checking it belong to an attempt that exists, hence the wildcard for its
 * id; CREATE_CALLS names the call that begins one.
 */
const CODE_CALLS = 'auth/v1/client/sign_ins/*/prepare_first_factor';
const VERIFY_CALLS = 'auth/v1/client/sign_ins/*/attempt_first_factor';
const CREATE_CALLS = 'auth/v1/client/sign_ins';

test('a code from the e-mail signs in, and a reload changes nothing', async ({ app, page }) => {
  await app.open('/auth');
  await signInByCode(page, 'ada@example.test');
  const home = page.getByRole('tab', { name: 'World', selected: true });
  await expect(home).toBeVisible();
  // The reload discards all that the page held in memory, so only a session that was stored can
  // pass.
  await page.reload();
  await expect(home).toBeVisible();
});

test('a code that is looked up in another app is still good when the system has ended this one', async ({
  app,
  page,
}) => {
  await app.open('/sign-in');
  await typeCode(page, 'ada@example.test');
  // Opening the app anew and reloading stands for the system having ended it. The address must
  // come back by itself, and the code sent earlier must do without a new request.
  await app.open('/auth');
  await page.reload();
  await button(page, 'Continue with email').click();
  await expect(field(page, 'Email')).toHaveValue('ada@example.test');
  await field(page, 'Verification code').fill('424242');
  await button(page, 'Verify and continue').click();
  await expect(page).toHaveURL('/world');
});

test('the ways in fit a narrow phone, and the terms open by keyboard', async ({ app, page }) => {
  await page.setViewportSize({ width: 320, height: 640 });
  await app.open('/auth');
  for (const name of ['Google', 'Discord']) {
    // The difference between the width of the words and that of their parent: 120 in a parent of
    // 100 gives 20, and equal widths give the 0 that is expected. It is polled, as the layout may
    // still be settling.
    const cutOff = (words: HTMLElement) => words.offsetWidth - (words.parentElement?.offsetWidth ?? 0);
    await expect.poll(() => page.getByText(name, { exact: true }).evaluate(cutOff)).toBe(0);
  }
  await page.getByRole('link', { name: 'Terms of Use' }).press('Enter');
  await expect(page).toHaveURL(/terms/);
});

test('two quick presses open one form', async ({ app, page }) => {
  await app.open('/auth');
  await button(page, 'Continue with email').dblclick();
  // Had the second press opened another form, going back once would lead to the first form and not
  // to the start.
  await button(page, 'Go back').click();
  await expect(page).toHaveURL('/auth');
});

test('an unknown address becomes an account, with the code of a friend', async ({ app, backend, page }) => {
  // The service's mark of an address without an account is a refusal.
  app.expectErrors(/422/);
  await app.open('/auth');
  await button(page, 'Continue with email').click();
  await field(page, 'Invite code').fill('WELCOME1');
  // The blanks and capitals are there on purpose: the form has to tidy the address, as the check
  // after sending shows. The code further down has blanks around it for the same reason.
  await field(page, 'Email').fill(' New@Mail.Test ');
  await button(page, 'Sign up or log in').click();

  await expect(field(page, 'Email')).toHaveValue('new@mail.test');
  // No clock is installed here, so the countdown runs in real time and the check waits for this
  // second to come.
  await expect(button(page, 'Resend in 59s')).toBeDisabled();
  await field(page, 'Verification code').fill(' 424242 ');
  await button(page, 'Verify and continue').click();

  await field(page, 'First name').fill('Nora');
  await field(page, 'Last name').fill('Vale');
  await button(page, 'Create account').click();
  await expect(page).toHaveURL('/onboarding');
  const redeemed = () => backend.requests({ path: 'users/me/activation-invite' });
  await expect
    .poll(async () => (await redeemed()).map(({ body }) => body))
    .toEqual([{ inviteCode: 'WELCOME1' }]);
});

test('the service decides how long to wait for another code', async ({ app, backend, page }) => {
  app.expectErrors(/429/, TIMED_OUT);
  await page.clock.install();
  await app.open('/sign-in');
  await field(page, 'Email').fill('ada@example.test');
  await button(page, 'Sign up or log in').click();
  await expect(button(page, 'Resend in 60s')).toBeDisabled();

  // The time spent in the mail app counts.
  await page.clock.fastForward(61_000);
  // Only the next request for a code is refused. Its Retry-After of 120 seconds must replace the
  // usual countdown of 60.
  await backend.control('next', { path: CODE_CALLS, status: 429, headers: { 'Retry-After': '120' } });
  await button(page, 'Resend code').click();
  await expect(notice(page)).toHaveText('Too many attempts. Please wait a moment before trying again.');
  await expect(button(page, 'Resend in 120s')).toBeDisabled();

  // Keeps the events that carry a waiting time, as pairs of name and seconds, and drops all
  // others.
  const limits = async () =>
    (await backend.control('analytics')).flatMap(({ event, properties }) =>
      properties.retry_after === undefined ? [] : [[event, properties.retry_after]],
    );
  // Runs the page's timers through eleven seconds instead of leaping over them; the events are
  // then awaited at the backend.
  await page.clock.runFor(11_000);
  await expect.poll(limits).toEqual([
    ['auth_email_code_send_failed', 120],
    ['auth_clerk_rate_limited', 120],
  ]);
});

test('after too many wrong codes another one is sent at once', async ({ app, backend, page }) => {
  app.expectErrors(/400/);
  await app.open('/sign-in');
  await typeCode(page, 'ada@example.test');
  const message = 'Too many failed attempts. You have to try again with the same or another method.';
  // The service's wording differs from the notice expected below, so the form must recognise the
  // case and use words of its own.
  await backend.control('next', { path: VERIFY_CALLS, status: 400, code: 'verification_failed', message });
  await button(page, 'Verify and continue').click();
  await expect(notice(page)).toHaveText('Too many wrong codes. Please request a new one.');
  // The button has this name only while no countdown runs, so finding it shows that the wait was
  // lifted.
  await button(page, 'Resend code').click();
  await expect(button(page, /^Resend in/)).toBeDisabled();
});

test('a provider leads known people into the app and new ones to onboarding', async ({ app, page }) => {
  // The address to return to is on another host and must be ignored, so the way ends at World. The
  // path within the app in the second half is kept and passed on to onboarding.
  await app.open('/auth?redirectTo=https%3A%2F%2Felsewhere.test%2Finbox');
  await button(page, 'Continue with Google').click();
  await expect(page).toHaveURL('/world');

  // Signs the first person out, so that the second provider starts afresh.
  await page.context().clearCookies();
  await app.open('/sign-up?returnTo=%2Finbox');
  await button(page, 'Continue with Apple').click();
  await expect(page).toHaveURL('/onboarding?returnTo=%2Finbox');
});

/** Opens the provider's page and closes it without signing in. */
async function lookAtProvider(page: Page, name: string): Promise<void> {
  // Set on the context, because the provider's page is a popup and a route on this page would not
  // reach it.
  await page.context().route('**/auth/consent/**', (route) => route.fulfill({ body: 'May we?' }));
  // The wait begins before the click; a popup that opened sooner would be missed.
  const opened = page.waitForEvent('popup');
  await button(page, name).click();
  const consent = await opened;
  await expect(button(page, name)).toBeDisabled();
  await consent.close();
  // Waiting for the button also makes sure that the app has noticed the closing before the caller
  // goes on.
  await expect(button(page, name)).toBeEnabled();
}

test('a closed provider page says nothing', async ({ app, page }) => {
  await app.open('/auth');
  await lookAtProvider(page, 'Continue with Discord');
  // An absence is met at once, so this check relies on lookAtProvider having waited for the app to
  // settle.
  await expect(notice(page)).toHaveCount(0);
});

test('whoever looked at a provider’s page meanwhile gets another code', async ({ app, page }) => {
  await app.open('/sign-in');
  await field(page, 'Email').fill('ada@example.test');
  await field(page, 'Email').press('Enter');
  await expect(field(page, 'Verification code')).toBeFocused();
  await lookAtProvider(page, 'Continue with Google');

  // Looking at the provider has led the form back to its first step, but the address is still
  // filled in.
  await button(page, 'Sign up or log in').click();
  await field(page, 'Verification code').fill('424242');
  await field(page, 'Verification code').press('Enter');
  await expect(page).toHaveURL('/world');
});

test('a sign-in without an answer keeps the others out for a minute', async ({ app, backend, page }) => {
  app.expectErrors(TIMED_OUT);
  await page.clock.install();
  // Holds back the answer that creates the attempt, so that the sign-in is still under way when
  // the provider is tried.
  await backend.control('next', { method: 'POST', path: CREATE_CALLS, delayMs: 60_000 });
  await app.open('/auth');
  await button(page, 'Continue with email').click();
  await field(page, 'Email').fill('ada@example.test');
  await button(page, 'Sign up or log in').click();

  await button(page, 'Go back').click();
  await button(page, 'Continue with Google').click();
  await expect(notice(page)).toHaveText('Another sign-in flow is still in progress. Please wait a moment.');
  // A minute passes on the page's clock without the test waiting for it. After that, the way that
  // was blocked is free again.
  await page.clock.runFor(60_000);
  await signInByCode(page, 'ada@example.test');
  await expect(page).toHaveURL('/world');
});

test('whatever step loses the connection, the form keeps what was typed', async ({ app, page }) => {
  app.expectErrors(/422/, /ERR_FAILED/);
  await app.open('/sign-up');

  /** Presses the button twice: the first time, the call fails. */
  const pressTwice = async (name: string, call: string, typed: Record<string, string>) => {
    for (const [label, text] of Object.entries(typed)) await field(page, label).fill(text);
    await page.route(call, (route) => route.abort());
    await button(page, name).click();
    await expect(notice(page)).toHaveText('You are offline');
    for (const [label, text] of Object.entries(typed)) await expect(field(page, label)).toHaveValue(text);
    // Lifts the block, so that the second press gets through with the same input, which is not
    // typed again.
    await page.unroute(call);
    await button(page, name).click();
  };
  await pressTwice('Sign up or log in', '**/client/sign_ins?*', { Email: 'nora@mail.test' });
  // The code has been accepted by then, and is good only once.
  await pressTwice('Verify and continue', '**/client/sign_ups?*', { 'Verification code': '424242' });
  const names = { 'First name': 'Nora', 'Last name': 'Vale' };
  // The account's names are typed once, and it is the call for the session that fails here, after
  // those for the address and the account above.
  await pressTwice('Create account', '**/client/sessions/**', names);
  await expect(page).toHaveURL('/onboarding');
});

test('the whole form can be reached above the keyboard', async ({ app, page, phone }) => {
  await app.open('/sign-up');
  await phone.use(({ keyboard }) => keyboard.show(400));
  const end = page.getByRole('link', { name: 'Privacy Policies' });
  await end.scrollIntoViewIfNeeded();
  const keyboardTop = 844 - 400;
  // Both heights count from the top of the screen: with a keyboard of 400 points, the link has to
  // begin above 444. A link without a box fails the check too.
  expect((await end.boundingBox())?.y).toBeLessThan(keyboardTop);
});

test('nobody is kept on a sign-in screen by a profile that never comes', async ({ app, backend, page }) => {
  app.expectErrors(TIMED_OUT);
  await backend.control('next', { path: 'users/me/profile', times: 0, delayMs: 600_000 });
  await page.clock.install();
  await app.open('/auth');
  await signInByCode(page, 'ben@example.test');
  await expect(button(page, 'Verify and continue')).toBeDisabled();
  // The leap must not come before the profile has been asked for, or the time would pass before
  // the app has begun to wait.
  await expect.poll(() => backend.requests({ path: 'users/me/profile' })).not.toEqual([]);
  // Time leaps once and then runs as usual: the browser needs some to go back in its history.
  await page.clock.fastForward(31_000);
  await expect(page).toHaveURL('/world');
});

/** The service does what the press asks for, but its answer never arrives. */
async function pressAndLoseAnswer(page: Page, name: string, call: string): Promise<void> {
  // Has to be set up before the press, which sends the call.
  await loseNextAnswer(page, call);
  await button(page, name).click();
  await expect(notice(page)).toHaveText('You are offline');
}

/**
 * Expects the form at the address and stops short of confirming the code, so a caller can first
 * arrange how that call is to fail.
 */
async function typeCode(page: Page, email: string): Promise<void> {
  await field(page, 'Email').fill(email);
  await button(page, 'Sign up or log in').click();
  await field(page, 'Verification code').fill('424242');
}

test('a code whose answer was lost still signs in', async ({ app, page }) => {
  app.expectErrors(/404/, /ERR_FAILED/);
  await app.open('/sign-in');
  await typeCode(page, 'ada@example.test');
  await pressAndLoseAnswer(page, 'Verify and continue', '**/attempt_first_factor?*');
  // The same code is sent again. The service has used it up already, hence the 404 that is
  // expected, and the app must still take the user in.
  await button(page, 'Verify and continue').click();
  await expect(page).toHaveURL('/world');
});

for (const way of ['another address', 'a provider']) {
  test(`after a code whose answer was lost, ${way} signs in`, async ({ app, page }) => {
    app.expectErrors(/400/, /ERR_FAILED/);
    await app.open('/sign-in');
    await typeCode(page, 'ben@example.test');
    await pressAndLoseAnswer(page, 'Verify and continue', '**/attempt_first_factor?*');
    // Leads back to the step with the address and the providers, from which both ways go on.
    await button(page, 'Change email').click();
    if (way === 'a provider') await button(page, 'Continue with Google').click();
    else {
      await typeCode(page, 'ada@example.test');
      await button(page, 'Verify and continue').click();
    }
    // Ben would have to go through the onboarding.
    await expect(page).toHaveURL('/world');
  });
}

test('an account whose answer was lost is entered all the same', async ({ app, page }) => {
  app.expectErrors(/404/, /422/, /ERR_FAILED/);
  await app.open('/sign-up');
  await typeCode(page, 'nora@mail.test');
  await button(page, 'Verify and continue').click();
  await field(page, 'First name').fill('Nora');
  await field(page, 'Last name').fill('Vale');
  await pressAndLoseAnswer(page, 'Create account', '**/client/sign_ups/*');
  // The account exists by now, though the app was not told. The second press has to enter it
  // instead of stopping at the refusal.
  await button(page, 'Create account').click();
  await expect(page).toHaveURL('/onboarding');
});

test('an attempt that has ended starts again at the address', async ({ app, backend, page }) => {
  app.expectErrors(/404/);
  await app.open('/sign-in');
  await typeCode(page, 'ada@example.test');
  const message = 'This attempt has ended. Please start again.';
  // Unlike the notice for too many wrong codes, this message of the service is shown word for
  // word.
  await backend.control('next', { path: VERIFY_CALLS, status: 404, code: 'resource_not_found', message });
  await button(page, 'Verify and continue').click();
  await expect(notice(page)).toHaveText(message);
  await expect(field(page, 'Email')).toHaveValue('ada@example.test');

  // Among the dark buttons the dark toast would read as the label of one.
  const [toast, firstField] = await Promise.all([
    notice(page).boundingBox(),
    field(page, 'Email').boundingBox(),
  ]);
  // A field that is not found counts as 0, which a notice on the screen cannot lie above, so the
  // check fails.
  expect(toast?.y).toBeLessThan(firstField?.y ?? 0);

  await typeCode(page, 'ada@example.test');
  await button(page, 'Verify and continue').click();
  await expect(page).toHaveURL('/world');
});
