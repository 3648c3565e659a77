/*
 * Follows the cards in a chat, for orders, evidence and verdicts, and checks that card, status bar
 * and order sheet agree after an action. Signing in happens before each journey, which then opens
 * its chat and works on the card. Failures come in two kinds: the backend refuses, and nothing may
 * have changed, or the answer is lost on the way, and the card has to find out that the action did
 * count. Where layout matters, positions are measured before and after.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../tools/journey.ts';
import { answer, button } from '../tools/locators.ts';
import { loseNextAnswer } from '../tools/mishaps.ts';
import { choosePicture } from '../tools/pickers.ts';
import { scrollUpTo, timelineOf } from './chat.ts';

const cardOf = (page: Page, text: string) => page.getByTestId('chat-action-card').filter({ hasText: text });
const barOf = (page: Page) => page.getByTestId('chat-order-status-bar');
const TUNE = 'Four bars, slowly';

test.beforeEach(({ app }) => app.signIn('ada'));

test('a card that gets its details pushes older messages up and never the newest down', async ({
  app,
  page,
}) => {
  // Holds back the order's details, so that the card is first drawn without them and the positions
  // before its growth can be measured.
  let letThrough = () => {};
  const held = new Promise<void>((resolve) => (letThrough = resolve));
  await page.route('**/bounty/orders/9053', (route) => held.then(() => route.continue()));
  await app.open('/chat/1013');
  await expect(page.getByText('Big pot tonight.')).toBeInViewport();

  const topOfOlder = async () => (await page.getByText('There is always soup left.').boundingBox())?.y ?? NaN;
  const before = await topOfOlder();
  // Notes the top of the newest message in each animation frame, so even a jump that lasts a
  // single frame leaves a second value in the set. It has to run before the details are let
  // through. One value at the end means that the message did not move.
  const places = await page.getByText('whoever keeps looking').evaluateHandle((newest) => {
    const tops = new Set<number>();
    const look = () => {
      tops.add(newest.getBoundingClientRect().top);
      requestAnimationFrame(look);
    };
    look();
    return tops;
  });
  letThrough();
  await expect.poll(topOfOlder).toBeLessThan(before - 20);
  expect(await places.evaluate((tops) => [...tops])).toHaveLength(1);
});

test('a delivery that is confirmed on its card is completed in the bar and in its sheet', async ({
  app,
  page,
}) => {
  await app.open('/chat/1013');
  await expect(barOf(page)).toContainText('To review');
  await button(page, 'Confirm').click();
  await answer(page, 'Confirm');
  await expect(cardOf(page, TUNE).filter({ hasText: 'Delivery arrived' })).toHaveCount(0);
  await expect(barOf(page)).toContainText('Completed');
  await button(page, 'Open order details').click();
  await expect(page.getByRole('dialog')).toContainText('Order #9053');
  await expect(button(page, 'Confirm')).toHaveCount(0);
});

test('confirming in the sheet takes the buttons off the card, even if it cannot be read again', async ({
  app,
  page,
  backend,
}) => {
  app.expectErrors(/500/);
  await app.open('/chat/1013');
  await expect(button(page, 'Send back')).toBeVisible();
  await button(page, 'Open order details').click();
  // Searched within the sheet, because the card behind it has a button of the same name.
  const confirm = button(page.getByRole('dialog'), 'Confirm');
  await expect(confirm).toBeVisible();
  // The order of the three steps matters: the confirmation really reaches the backend, then
  // reading the order is made to fail, and only then does the app get its answer. Any reading that
  // follows fails, so the bar and the card have to rely on the confirmation itself.
  await page.route('**/bounty/orders/9053/confirm', async (route) => {
    const response = await route.fetch();
    await backend.control('next', { method: 'GET', path: 'bounty/orders/9053', status: 500, times: 0 });
    await route.fulfill({ response });
  });
  await confirm.click();
  await expect(barOf(page)).toContainText('Completed');
  await expect(button(page, 'Send back')).toHaveCount(0);
});

test('a reason outlasts scrolling and a refusal, and the next delivery shows in the bar', async ({
  app,
  page,
  phone,
  backend,
}) => {
  app.expectErrors(/500/);
  const reason = page.getByRole('textbox', { name: /not right/ });
  const sendBack = async () => {
    await button(page, 'Send back').click();
    await answer(page, 'Send back');
  };
  await app.open('/chat/1013');
  await button(page, 'Send back').click();
  // The first press only opens the field for the reason, and the button stays disabled while that
  // is empty.
  await expect(button(page, 'Send back')).toBeDisabled();
  await reason.fill(' Too fast for barley. ');
  await phone.use(({ keyboard }) => keyboard.show(320));
  // With the keyboard up, the field being typed in takes precedence: the newest message and the
  // bar give way to it.
  await expect(page.getByText('whoever keeps looking')).not.toBeInViewport();
  await expect(reason).toBeInViewport({ ratio: 1 });
  await expect(reason).toBeFocused();
  await expect(page.getByTestId('chat-order-status-bar')).toBeHidden();
  await phone.use(({ keyboard }) => keyboard.hide());
  await expect(page.getByTestId('chat-order-status-bar')).toBeVisible();

  // Takes the card far out of sight and back. The reason is not typed again after this, nor after
  // the refusal below, so both sends prove that it was kept.
  await scrollUpTo(page, 'May I have the barley recipe?');
  await button(page, 'Jump to latest message').click();
  await backend.control('next', { path: 'bounty/orders/9053/reject', status: 500 });
  await sendBack();
  await expect(page.getByText('Action failed — try again')).toBeVisible();
  await sendBack();
  await expect(cardOf(page, 'Sent back for changes')).toBeVisible();
  await expect(barOf(page)).toContainText('Revisions left: 1');
  // Looks at the last request, the one that succeeded. The spaces typed around the reason must be
  // gone.
  expect((await backend.requests({ path: 'bounty/orders/9053/reject' })).at(-1)?.body).toEqual({
    reason: 'Too fast for barley.',
  });

  await backend.control('act', { do: 'deliver', order: '9053' });
  await expect(barOf(page)).toContainText('To review');

  // New messages leave the card in sight while it is typed on.
  await button(page, 'Send back').last().click();
  await reason.click();
  await phone.use(({ keyboard }) => keyboard.show(320));
  const height = () => timelineOf(page).evaluate(({ scrollHeight }) => scrollHeight);
  // Each reply must have made the list taller before the next is asked for, so that all five have
  // joined when the field is checked.
  for (let reply = 0; reply < 5; reply += 1) {
    const before = await height();
    await backend.control('act', { do: 'reply', agent: '1013' });
    await expect.poll(height).toBeGreaterThan(before);
  }
  await expect(reason).toBeInViewport({ ratio: 1 });
});

test('a send-back whose answer is lost leaves neither failure nor reason to the next delivery', async ({
  app,
  page,
  backend,
}) => {
  app.expectErrors(/ERR_/);
  await app.open('/chat/1013');
  await button(page, 'Send back').click();
  await page.getByRole('textbox', { name: /not right/ }).fill('Too fast for barley.');
  // Set after the typing and just before the send, so that it is the rejection whose answer gets
  // lost.
  await loseNextAnswer(page, '**/bounty/orders/9053/reject');
  await button(page, 'Send back').click();
  await answer(page, 'Send back');
  await expect(cardOf(page, 'Sent back for changes')).toBeVisible();

  await backend.control('act', { do: 'deliver', order: '9053' });
  // Waits for the buttons that come with the next delivery. Without this, the check for the
  // absence of a failure could pass before the new card is there.
  await expect(button(page, 'Confirm')).toHaveCount(2);
  await expect(page.getByText('Action failed — try again')).toHaveCount(0);
});

test('evidence is counted once, and not when it fails', async ({ app, page, backend }) => {
  app.expectErrors(/500|ERR_/);
  // A locator searches anew at each use, so this one stays valid when the chat is opened again.
  const card = cardOf(page, 'Measure one bean');
  const upload = async () => {
    await choosePicture(page);
    await button(card, 'Upload').click();
  };
  const open = async () => {
    await app.open('/chat/1001');
    await scrollUpTo(page, 'Measure one bean');
  };
  await open();
  await backend.control('next', { method: 'POST', path: 'bounty/claims/9511/evidence', status: 500 });
  await upload();
  await expect(page.getByText('Upload failed. Please try again.')).toBeVisible();
  await button(page, 'OK').click();
  await expect(card).toContainText('0/2 uploaded');
  await upload();
  await expect(card).toContainText('1/2 uploaded');

  // Opening the chat again replaces what the page had counted by itself, so 1/2 must also be what
  // the backend holds.
  await open();
  await expect(card).toContainText('1/2 uploaded');
  // The upload arrives although its answer does not. It must count once, from 1/2 to 2/2, and show
  // no failure that would invite a repetition.
  await loseNextAnswer(page, '**/bounty/claims/9511/evidence');
  await upload();
  await expect(card).toContainText('2/2 uploaded');
  await expect(button(card, 'Add more')).toBeEnabled();
});

test('a verdict is saved and shared as a picture, and each failure has its own words', async ({
  app,
  page,
  phone,
}) => {
  await app.open('/chat/1112');
  await expect(page.getByText('There was a fifth card, but it got wet.')).toBeVisible();
  await page.getByText('Case No.').click();
  const download = async (told: string) => {
    await button(page, 'Download').click();
    await expect(page.getByText(told)).toBeVisible();
  };
  // The obstacles are taken away one by one: no access, then access with a failing library, then
  // neither. Each press thus has one cause to report, and its words cannot be mistaken for those
  // of another.
  await phone.use(({ photoLibrary }) => void (photoLibrary.grantsAccess = false));
  await download('Allow Photos access to save your Key');
  await phone.use(({ photoLibrary }) => Object.assign(photoLibrary, { grantsAccess: true, failing: true }));
  await download('Failed to save. Please try again.');
  await phone.use(({ photoLibrary }) => void (photoLibrary.failing = false));
  await download('Saved to Photos');

  await button(page, 'Share').click();
  await expect.poll(() => phone.use(({ share }) => share.files)).toMatchObject([{ mimeType: 'image/png' }]);
  const shapes = await phone.use(({ viewCapture }) =>
    viewCapture.captured.map(({ width, height }) => height / width),
  );
  // Three captures are expected from three downloads and one share. The quotient is height by
  // width, so a picture 400 wide has to be 600 high.
  expect(shapes).toEqual([1.5, 1.5, 1.5]);
});
