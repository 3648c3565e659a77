/*
 * Leads users through the gate in front of Home: the cards, the talk with the oracle, then a key
 * or a cooldown. The long journey takes a new account from sign-up to its first transfer and
 * finally compares the recorded events with the path taken. The others start from a user whose
 * onboarding is already marked as done, or from one with access to Home, and look at refusals,
 * waiting times and links. Failures come either from page routes, which last until removed, or
 * from the backend's `next`, which is spent on one request.
 */
import type { Page } from '@playwright/test';
import { giveConsent, say, timelineOf } from '../chat/chat.ts';
import { slide } from '../tools/fingers.ts';
import { expect, test } from '../tools/journey.ts';
import { button, press } from '../tools/locators.ts';
import { choosePicture } from '../tools/pickers.ts';
import { signInByCode } from '../tools/signInByCode.ts';
import { completeOnboarding } from './onboarding.ts';

const OPENING = 'You found the door.';
const FIRST_QUESTION = 'That is a description.';
/**
 * Takes the last match because the same line can stand in the timeline more than once.
 */
const said = (page: Page, text: string) => expect(timelineOf(page).getByText(text).last()).toBeVisible();

/**
 * Waits for the oracle's line before giving the next answer, so no message overtakes a reply. What
 * follows the last answer is left to the caller: one journey gets a key, another a cooldown.
 */
async function answerTheOracle(page: Page, lastAnswer: string): Promise<void> {
  await said(page, OPENING);
  await say(page, 'Somebody kind');
  await said(page, FIRST_QUESTION);
  await say(page, 'It hums');
  await said(page, 'Better. One more');
  await say(page, lastAnswer);
}

test.beforeEach(({ page }) => giveConsent(page));

test('a newcomer signs up, earns a key, joins their agent, activates it, and gives it of a first reward', async ({
  app,
  page,
  backend,
}) => {
  // The service's mark of an address without an account is a refusal.
  app.expectErrors(/422/);
  // Has to precede the first load, so that the page's timers run on the clock that is moved
  // forward at the end.
  await page.clock.install();
  await app.open('/');
  await signInByCode(page, 'nora@mail.test');
  await page.getByRole('textbox', { name: 'First name' }).fill('Nora');
  await page.getByRole('textbox', { name: 'Last name' }).fill('Vale');
  await press(page, 'Create account');
  await completeOnboarding(page);
  await expect(page.getByRole('heading', { name: 'The Gatekeeper Awaits' })).toBeVisible();
  for (const next of ['Describe a Soul, Not a Tool', 'Earn Your Access']) {
    // A finger going 300 pixels to the left brings the next card. Waiting until its heading is
    // fully in view keeps the next slide from starting in mid-movement.
    await slide(page, { x: 340, y: 300 }, { x: 40, y: 300 });
    await expect(page.getByRole('heading', { name: next })).toBeInViewport({ ratio: 1 });
  }
  await press(page, 'Speak to Tamsel');
  await answerTheOracle(page, 'For being late. SSR, please');
  await press(page, 'Join Kestova');

  await say(page, 'Hello, you');
  await press(page, 'Activate →');
  await page.getByRole('textbox', { name: 'Enter invite code' }).fill('WELCOME1');
  await press(page, 'Submit', 'Activate Kestfold');
  await expect(button(page, 'Kestfold activated')).toBeDisabled();
  await press(page, 'Go back');
  await say(page, 'Are you awake?');
  await expect(page.getByTestId('chat-message-agent')).toBeVisible();
  await expect(button(page, 'Activate →')).toBeHidden();

  await press(page, 'Close chat');
  await page.getByTestId('tab-me').click();
  // The pattern demands `Claim` at the end of the name. Once the reward is paid the name no longer
  // fits, the locator finds nothing, and that counts as hidden.
  const task = page.getByTestId('me-daily-tasks').getByRole('button', { name: /^Connect.*Claim$/ });
  await task.click();
  await expect(task).toBeHidden();
  await press(page, 'Wallet Balance', 'Transfer tokens');
  await page.getByRole('textbox', { name: 'Transfer Token' }).fill('10');
  await press(page, 'Transfer');
  // The emptied field is awaited before the sheet is dismissed, so the transfer is not cut short.
  await expect(page.getByRole('textbox', { name: 'Transfer Token' })).toHaveValue('');
  // Playwright would click the centre of the button; the offset picks a spot near its top left
  // corner.
  await button(page, 'Dismiss').click({ position: { x: 20, y: 20 } });
  await press(page, 'Check Token History');
  // A list of patterns demands exactly two lines in this order: the later transfer above the
  // earlier reward.
  await expect(page.getByTestId('token-line')).toContainText([/to Agent.*-10$/, /^Task reward/]);

  // Events leave in batches.
  await page.clock.fastForward(11_000);
  // Keeps the events of the gate and the end of the onboarding, and drops the rest. The comparison
  // is exact, so a repeated or swapped event fails it, and it is polled because a batch takes a
  // moment to arrive.
  const funnel = async () =>
    (await backend.control('analytics'))
      .map(({ event }) => event)
      .filter((event) => /^(oracle_|onboarding_completed)/.test(event));
  await expect
    .poll(funnel)
    .toEqual([
      'onboarding_completed',
      'oracle_gate_opened',
      'oracle_opening_received',
      'oracle_first_reply_sent',
      'oracle_key_granted',
    ]);
});

test.describe('at the gate', () => {
  test.beforeEach(async ({ app, backend }) => {
    // Without this date the user would be sent to the onboarding instead of the gate.
    await backend.control('set', {
      record: 'user',
      id: 'user_ben',
      fields: { onboardedAt: '2026-01-01T00:00:00Z' },
    });
    await app.signIn('ben');
  });

  test('Home and the conversation come back after a refusal', async ({ app, page, phone, backend }) => {
    app.expectErrors(/status of 50\d/);
    await page.route('**/home/entry-agent', (route) => route.fulfill({ status: 500 }));
    await backend.control('next', {
      path: 'users/me/oracle/conversation',
      status: 503,
      message: 'Tamsel is out.',
    });
    await app.open('/kestfold');
    await expect(page.getByText('Failed to load Home session.')).toBeVisible();
    await expect(button(page, 'Close')).toBeVisible();
    await page.unrouteAll();
    await press(page, 'Retry', 'Next', 'Next', 'Speak to Tamsel');
    await expect(page.getByText('Tamsel is out.')).toBeVisible();

    // Nothing on screen is pressed here: coming back to the foreground is enough to load the
    // conversation again.
    await phone.use(({ appState }) => appState.set('background'));
    await phone.use(({ appState }) => appState.set('active'));
    await said(page, OPENING);
    await expect(page.getByText('Tamsel is out.')).toBeHidden();
    // Prepared ahead of the press that opens the picker. The photo then serves as the first
    // answer, since the oracle goes on to its question without any text.
    await choosePicture(page);
    await press(page, 'Add material', 'Photo');
    await said(page, FIRST_QUESTION);
  });

  test('a message during the cooldown is kept, and gets through afterwards', async ({
    app,
    page,
    backend,
  }) => {
    app.expectErrors(/status of 429/);
    await app.open('/kestfold');
    await press(page, 'Next', 'Next', 'Speak to Tamsel');
    await answerTheOracle(page, 'A lamp. You may deny it');
    const nextChallenge = page.getByTestId('oracle-gate-next-challenge');
    await expect(nextChallenge).toBeVisible();
    await say(page, 'It has a song now');
    await expect(page.getByText('The gate is closed for a moment.')).toBeVisible();
    // The refused message stays in the timeline, where it can be sent again.
    await said(page, 'It has a song now');

    // Moves the backend's time, not the page's, so the cooldown ends without a real wait.
    await backend.control('clock', { advanceSeconds: 121 });
    await press(page, 'Retry message');
    await expect(nextChallenge).toBeHidden();
    // The question already stands further up from the first round, so the last one is asked for,
    // and it must be in view.
    await expect(timelineOf(page).getByText(FIRST_QUESTION).last()).toBeInViewport();
  });
});

test('Home opens the item that a link names, and explains the widget on the second day', async ({
  app,
  page,
}) => {
  await app.signIn('ada');
  await app.allowPopups();
  await app.open('/kestfold?layoutState=desktop&itemId=widget_wallet');
  await expect(page).toHaveURL(/\/agent-wallet\/1001/);

  // A first chat far in the past makes today a later day; the app is opened again to take the
  // stored date in.
  await page.evaluate(() =>
    localStorage.setItem('@popups/native_desktop_widget_guide_first_chat_date', '2020-01-01'),
  );
  await app.open('/kestfold');
  await expect(page.getByTestId('popup-native-desktop-widget-guide')).toBeVisible();
});
