/*
 * Checks that the onboarding holds back links, invitations and the gate until it is finished, and
 * that it copes with changes made elsewhere in the meantime. Most journeys change the user's
 * record or delay an answer through the backend, then answer the steps and look at where the user
 * lands. The shorter path runs through `completeOnboarding`, which needs the name step on screen.
 * The long questionnaire has a setup of its own and goes into limits, drafts, failed submissions
 * and picture uploads.
 */
import { expect, test } from '../tools/journey.ts';
import { button, press } from '../tools/locators.ts';
import { choosePicture } from '../tools/pickers.ts';
import { signInByCode } from '../tools/signInByCode.ts';
import { completeOnboarding } from './onboarding.ts';

/**
 * The chat's pattern includes `sendIntro=1`, so the query has to survive the detour too.
 */
const links = [
  { to: 'a room', link: '/agent-room/1004', path: /\/agent-room\/1004/, back: 'Back to the phone' },
  { to: 'a chat', link: '/chat/1004?sendIntro=1', path: /\/chat\/1004\?sendIntro=1/, back: 'Close chat' },
];
for (const { to, link, path, back } of links) {
  test(`a link to ${to} waits for the onboarding`, async ({ app, page }) => {
    // One of the room's pictures is meant to be missing.
    app.expectErrors(/status of 404/);
    await app.signIn('ben');
    // Encoded so that the link's own `?` and `=` remain part of the one parameter.
    await app.open(`/world?pendingDeepLink=${encodeURIComponent(link)}`);
    await completeOnboarding(page);
    await expect(page).toHaveURL(path);
    await press(page, back);
    // A plain string is compared with the whole address, so a link parameter left behind on World
    // would fail here.
    await expect(page).toHaveURL('/world');
  });
}

test('a newcomer who returns to an unfinished onboarding meets the gate, and is greeted on World', async ({
  app,
  page,
  phone,
}) => {
  await app.allowPopups();
  await app.signIn('ben');
  await app.open('/');
  const name = page.getByRole('textbox', { name: 'Your name' });
  await name.fill('Benno');
  await press(page, 'Next');
  // The back button must not be pressed before the first step has gone, or it would act on that
  // step instead of returning to it.
  await expect(name).toBeHidden();
  await phone.use(({ backButton }) => backButton.press());
  await expect(name).toHaveValue('Benno');
  // Begins on the name step again and overwrites `Benno` with `Ben`.
  await completeOnboarding(page);
  await press(page, 'Next', 'Next', 'Speak to Tamsel', 'Close', 'Take a Look');
  await expect(page).toHaveURL('/world');
});

test('an onboarding that was finished on another phone keeps the profile as it is', async ({
  app,
  backend,
  page,
}) => {
  await app.signIn('ben');
  await app.open();
  await expect(page.getByRole('textbox', { name: 'Your name' })).toBeVisible();
  // Set while the form is already open, so the app still shows questions that the server regards
  // as answered.
  const fields = { onboardedAt: new Date().toISOString() };
  await backend.control('set', { record: 'user', id: 'user_ben', fields });
  await completeOnboarding(page);
  // Not even a refused attempt may have been sent, since a submission could overwrite the profile.
  expect(await backend.requests({ path: 'users/me/onboarding/complete' })).toHaveLength(0);
});

test('questions that have changed meanwhile are asked anew', async ({ app, backend, page }) => {
  app.expectErrors(/status of 409/);
  await app.signIn('ben');
  await app.open();
  await page.getByRole('textbox', { name: 'Your name' }).fill('Ben');
  await press(page, 'Next', 'Skip', 'Male', 'Next');
  // Changed just before the last answer: that `Skip` submits answers to the usual questions, which
  // the server now refuses with a 409.
  await backend.control('set', { record: 'user', id: 'user_ben', fields: { questionnaire: 'long' } });
  await press(page, 'Skip');
  await expect(page.getByRole('alert')).toContainText('These questions have changed');
  await expect(page.getByRole('heading', { name: 'Come on in' })).toBeVisible();
});

test('the onboarding closes a sign-in form that lies under the terms', async ({ app, backend, page }) => {
  await app.open();
  // Holds the profile back for two seconds after the sign-in, which leaves time to open the terms
  // over the form. It has to be arranged before the code is entered.
  await backend.control('next', { path: 'users/me/profile', delayMs: 2000 });
  await signInByCode(page, 'ben@example.test');
  await page.getByRole('link', { name: 'Terms of Use' }).click();
  await expect(page).toHaveURL(/terms/);
  await completeOnboarding(page);
  // Neither the terms nor the sign-in form may be left on top.
  await expect(page).toHaveURL('/kestfold');
});

test('an invitation waits for sign-in and onboarding, and is redeemed once', async ({
  app,
  page,
  backend,
}) => {
  await app.open('/world?pendingDeepLink=%2Factivation&pendingInviteCode=WELCOME1');
  await signInByCode(page, 'ben@example.test');
  await completeOnboarding(page);
  await expect(page.getByText('Invite accepted')).toBeVisible();
  // The code passes through two detours, and exactly one request may come of it.
  expect(await backend.requests({ path: 'users/me/activation-invite' })).toHaveLength(1);
  await press(page, 'Go back');
  await expect(page).toHaveURL('/world');
});

test.describe('the long questionnaire', () => {
  // The height matters for the keyboard check: 640 less a keyboard of 300 leaves 340.
  test.use({ viewport: { width: 360, height: 640 } });
  test.beforeEach(async ({ app, page, backend }) => {
    // Comes before the sign-in, so that the app loads the long form from the start.
    await backend.control('set', { record: 'user', id: 'user_ben', fields: { questionnaire: 'long' } });
    await app.signIn('ben');
    await app.open();
    await press(page, 'Next');
    await expect(button(page, 'Next')).toBeDisabled();
    await page.getByRole('textbox').fill('Ben');
    await press(page, 'Next');
  });

  test('limits say why, and no answer is lost', async ({ app, page, phone, backend }) => {
    app.expectErrors(/status of 500/);
    // A double tap answers one step.
    await button(page, 'Skip').dblclick();
    // One more `Skip` is due before the gender. Had the double tap counted twice, this press would
    // already skip the wrong step.
    await press(page, 'Skip', 'Non-binary', 'Next', 'Year');
    // 1850 can be typed but not confirmed, while the first day of 1900 is accepted.
    await page.locator('input[type=date]').fill('1850-05-01');
    await expect(button(page, 'Confirm')).toBeDisabled();
    await page.locator('input[type=date]').fill('1900-01-01');
    await press(page, 'Confirm');
    await expect(button(page, 'Year')).toContainText('1900');
    // Music is the third choice where two are allowed. It is refused and the first two stay, as
    // the submitted `pastimes` show at the end.
    await press(page, 'Next', 'Stars', 'Books', 'Music');
    await expect(page.getByRole('alert')).toHaveText('Choose at most 2');
    await press(page, 'Next');

    const bio = page.getByRole('textbox');
    // The seedling takes two UTF-16 units, so the text is 119 + 2 = 121 long, over the limit of
    // 120. It is dropped whole instead of being cut in half, which leaves the 119 letters found
    // after the reload.
    await bio.fill(`${'a'.repeat(119)}🌱`);
    await expect(page.getByRole('alert')).toHaveText('Up to 120 Characters.');
    await phone.use(({ keyboard }) => keyboard.show(300));
    await expect(button(page, 'Next')).toBeHidden();
    await expect(bio).toBeInViewport({ ratio: 1 });
    // A missing box would count as 0 and pass, but the check before has already made sure that the
    // field is in view.
    const { y = 0, height = 0 } = (await bio.boundingBox()) ?? {};
    expect(y + height).toBeLessThanOrEqual(340);

    // Both the step and the shortened text must come back from what was stored.
    await page.reload();
    await expect(bio).toHaveValue('a'.repeat(119));
    await press(page, 'Next');
    await expect(button(page, 'Soft')).toBeDisabled();
    const path = 'users/me/onboarding/complete';
    // Fails one submission; the second `Next` sends the answers again without any being retyped.
    await backend.control('next', { path, status: 500, message: 'The ink ran out.' });
    await press(page, 'Next');
    await expect(page.getByRole('alert')).toHaveText('The ink ran out.');
    await press(page, 'Next');
    await expect(button(page, 'Build Your Agent')).toBeVisible();
    // The last request is the repeated one. Extra fields are ignored, but the list of pastimes
    // must match completely, and `Non-binary` travels as `other`.
    expect((await backend.requests({ path })).at(-1)).toMatchObject({
      status: 200,
      body: {
        configVersion: '2025-1-long',
        profile: { name: 'Ben', gender: 'other', birthDate: '1900-01-01', pastimes: ['stars', 'books'] },
      },
    });
  });

  test('only an upload that succeeds replaces the picture', async ({ app, page, backend }) => {
    app.expectErrors(/status of 500/);
    await press(page, 'Avatar scarf', 'Delete avatar selection');
    await expect(button(page, 'Upload avatar')).toBeVisible();
    await press(page, 'Scroll forward');
    await expect(button(page, 'Scroll backward')).toBeVisible();
    await press(page, 'Avatar sprout', 'Next');

    const path = 'uploads/avatar/initiate';
    const photo = button(page, 'Choose photo');
    // One upload fails in the storage, and the avatar chosen before must still be shown.
    await backend.control('storage', { status: 500, times: 1 });
    await choosePicture(page);
    await photo.click();
    await expect(page.getByRole('alert')).toBeVisible();
    await expect(photo.locator('img')).toHaveAttribute('src', /sprout/);

    // The answer takes three seconds, long enough to see `Next` blocked and to leave the step
    // during the upload.
    await backend.control('next', { path, delayMs: 3000 });
    await choosePicture(page);
    await photo.click();
    await expect(button(page, 'Next')).toBeDisabled();
    await press(page, 'Back');
    // One second is shorter than the delay, so the button is free because the upload was
    // abandoned, not because it ended.
    await expect(button(page, 'Change avatar')).toBeEnabled({ timeout: 1000 });

    await choosePicture(page);
    await press(page, 'Change avatar');
    await expect(button(page, 'Delete avatar selection')).toBeHidden();
    await expect(button(page, 'Change avatar').locator('img').last()).not.toHaveAttribute('src', /sprout/);
  });
});
