/*
 * Drives a chat card that slides over a desktop of widgets and app pages, and the choice of a
 * model that a chat and the Me tab share. A test moves the card by finger, mouse, button or device
 * Back, then waits until its top edge rests at one of the heights in CARD_TOP before it touches
 * what the move has uncovered. `backend` scripts refusals and replies and lists the requests that
 * came in, while `phone` stands for the device: its Back button, microphone and incoming links.
 * The tests share no state but the sign-in that precedes each of them.
 */
import type { Locator, Page } from '@playwright/test';
import { drag, slide, type Point } from '../tools/fingers.ts';
import { expect, test } from '../tools/journey.ts';
import { answer, button } from '../tools/locators.ts';
import { composerOf, giveConsent, scrollUpTo, timelineOf } from './chat.ts';

/**
 * Spread into a scripted answer, this limits a refusal to the saving of a model, for whichever
 * agent; reads and other requests go through.
 */
const CHANGES = { method: 'PATCH', path: 'agents/*/model' };
/**
 * Top edges in page pixels. They are compared exactly and also place the grips of the drags, so a
 * change to the layout has to be repeated here.
 */
const CARD_TOP = { chat: 114, desktop: 298, gone: 844 };

/**
 * The indicator is found by its label, so seeing "2 / 3" proves both the current page and the
 * number of pages.
 */
const dots = (pager: Locator, name: string) => pager.getByRole('img', { name });
/**
 * Polls because the card is still moving when a gesture returns. A card without a box yields
 * undefined, which equals no height, so even a card that is "gone" must still be laid out, at 844.
 */
const expectCardAt = (page: Page, top: number) =>
  expect.poll(async () => (await page.getByTestId('chat-card').boundingBox())?.y).toBe(top);
const turnPage = (page: Page) => swipe(page, { x: 340, y: 560 }, { x: 40, y: 560 });

/** A finger scrolls what the last drawn frame holds, and on a busy machine that lags behind what locators see. */
async function swipe(page: Page, from: Point, to: Point) {
  // A requestAnimationFrame callback runs before its frame is painted, so a single one would not
  // prove that the present state had been drawn. The callbacks after it come once earlier frames
  // have had their turn.
  await page.evaluate(async () => {
    for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame);
  });
  await slide(page, from, to, 8);
}

// The promise is returned, so the runner finishes the sign-in before a test opens its first page.
test.beforeEach(({ app }) => app.signIn('ada'));

test('the card is dragged down to the widgets and the pages, and the dock brings it back with its text', async ({
  app,
  page,
  backend,
}) => {
  await app.open('/chat/1001');
  await composerOf(page).fill('Not sent yet');
  // Read once, without polling: up to here, with the card still covering the desktop, nothing may
  // have asked for the profile.
  expect(await backend.requests({ path: 'agents/1001/profile' })).toEqual([]);

  // A mouse also clicks the handle that it has dragged, which must not toggle the card back.
  await page.mouse.move(195, CARD_TOP.chat + 10);
  await page.mouse.down();
  // The pointer goes from 124 to 164, just 40 of the 184 pixels between the two heights. The card
  // has to cover the rest by itself after the release.
  await page.mouse.move(195, CARD_TOP.chat + 50, { steps: 5 });
  await page.mouse.up();
  await expectCardAt(page, CARD_TOP.desktop);
  await expect(page.getByText('Update: the pigeon has a roll.')).toBeInViewport();
  const widgets = page.getByTestId('desktop-widgets');
  await expect(dots(widgets, '1 / 3')).toBeVisible();
  // At y 200 the finger is above the card's edge at 298, so it turns the widgets and leaves the
  // card alone.
  await swipe(page, { x: 170, y: 200 }, { x: 30, y: 200 });
  await expect(dots(widgets, '2 / 3')).toBeVisible();
  await expect(button(widgets, 'Open agent profile')).toContainText('61day');

  // A second pull, from 308 to 400, takes the card from its middle height off the screen instead
  // of back up.
  await drag(page, { x: 195, y: CARD_TOP.desktop + 10 }, { x: 195, y: 400 }, 8);
  await expectCardAt(page, CARD_TOP.gone);
  // The input leaves the DOM here, so the text found at the end of the test must have been kept
  // somewhere else.
  await expect(composerOf(page)).toHaveCount(0);
  const pages = page.getByTestId('desktop-pages');
  // The pages are built while the card slides, and may come after it has gone.
  await expect(dots(pages, '1 / 3')).toBeVisible();
  await turnPage(page);
  await expect(dots(pages, '2 / 3')).toBeVisible();
  // Being in the viewport is asked for, since an element on a page that is scrolled aside can
  // still count as visible.
  await expect(button(pages, 'Open kLog').getByTestId('desktop-badge-dot')).toBeInViewport();
  await expect(button(page.getByTestId('desktop-dock'), 'Open kChat')).toHaveText('3');
  await turnPage(page);
  await expect(dots(pages, '3 / 3')).toBeVisible();
  // `force` skips the check that the lock itself would receive the click; whatever lies at that
  // point gets it.
  await button(pages, 'Open Observatory').getByTestId('desktop-lock').click({ force: true });
  await expect(page.getByText('Coming Soon')).toBeVisible();

  // An upward pull from the bottom of the screen stops at the middle height. The full chat takes
  // one more step, the toggle below.
  await drag(page, { x: 65, y: 780 }, { x: 65, y: 680 }, 8);
  await expectCardAt(page, CARD_TOP.desktop);
  await button(page, 'Toggle desktop layout').click();
  await expectCardAt(page, CARD_TOP.chat);
  await expect(composerOf(page)).toHaveValue('Not sent yet');
});

test('from the full screen Back leads to the chat with its text, and only then are its messages read', async ({
  page,
  app,
  backend,
  phone,
}) => {
  const readings = () => backend.requests({ path: 'home/agents/1001/conversation/read' });
  await app.open('/chat/1001');
  await composerOf(page).fill('Not sent yet');
  await button(page, 'Open agent desktop').click();
  await expectCardAt(page, CARD_TOP.gone);
  // Opening the chat may already have reported it as read, so the later checks compare with this
  // count and not with zero.
  const before = (await readings()).length;
  await backend.control('act', { do: 'reply', agent: '1001' });
  // The message is only required to be in the DOM, because the card that holds it is below the
  // screen. Its presence shows that the reply has arrived, which gives the next check its meaning.
  await expect(page.getByText('I thought about it. Then I thought about soup.')).toBeAttached();
  expect(await readings()).toHaveLength(before);

  await phone.use(({ backButton }) => backButton.press());
  await expectCardAt(page, CARD_TOP.chat);
  await expect(composerOf(page)).toHaveValue('Not sent yet');
  // Exactly one more report, and polled, since it is sent after the card has come back up.
  await expect.poll(readings).toHaveLength(before + 1);
});

test('the device button ends a recording; an app opens from the dock and tells about itself', async ({
  app,
  page,
  phone,
}) => {
  // The room has a picture that is meant to be missing.
  app.expectErrors(/404/);
  await giveConsent(page);
  await app.open('/chat/1001');
  await button(page, 'Voice input').click();
  await expect(button(page, 'Send voice message')).toBeVisible();
  await button(page, 'Open agent desktop').click();
  await expectCardAt(page, CARD_TOP.gone);
  // Not polled: by the time the card has come to rest the microphone must already be closed.
  expect(await phone.use(({ microphone }) => microphone.isOpen)).toBe(false);

  await button(page.getByTestId('desktop-dock'), 'Open kLog').click();
  await button(page, 'About kLog').click();
  await expect(page.getByText(/^The whole day, minute by minute/)).toBeVisible();
  await button(page, 'Open').click();
  await button(page, 'Back to the phone').click();
  await button(page, 'Exit desktop fullscreen').click();
  await expectCardAt(page, CARD_TOP.chat);

  // The link names an app that the agent lacks; the page has to say so instead of staying blank.
  await phone.use(({ links }) => links.receive('kestova://agent-app/telescope?agentId=1001'));
  await expect(page.getByText("This app doesn't exist.")).toBeVisible();
});

test('a short chat stays whole under the lowered card, and the clock runs', async ({ app, page }) => {
  // The clock has to be in place before the page loads, so that the page's own timers run on it
  // and can be moved forward later.
  await page.clock.install();
  await app.open('/chat/1002');
  const newest = timelineOf(page).getByText('And?');
  await expect(newest).toBeInViewport();
  await button(page, 'Toggle desktop layout').click();
  await expectCardAt(page, CARD_TOP.desktop);
  // The card's top is now 184 pixels lower, yet the newest message must not have slipped out of
  // view.
  await expect(newest).toBeInViewport();
  await scrollUpTo(page, 'Thinking is making me yawn.');

  await button(page, 'Open agent desktop').click();
  await expect(dots(page.getByTestId('desktop-pages'), '1 / 2')).toBeVisible();
  const shown = await page.getByRole('timer').getAttribute('aria-label');
  // "01:00" is one minute, enough for a label that shows minutes to differ from the one read
  // before.
  await page.clock.fastForward('01:00');
  await expect(page.getByRole('timer')).not.toHaveAttribute('aria-label', shown ?? '');
});

test('a pick outlasts a refusal, and a confirmed tier folds its card for good', async ({
  app,
  page,
  backend,
}) => {
  app.expectErrors(/500/);
  await app.open('/chat/1002');
  const card = page.getByTestId('chat-model-choice');
  await expect(button(card, 'Confirm')).toBeDisabled();
  await button(card, 'Deep thinker').click();
  // This refuses one save. The second Confirm below is pressed without picking again, so it works
  // only if the pick has outlived the error.
  await backend.control('next', { ...CHANGES, status: 500 });
  await button(card, 'Confirm').click();
  await expect(page.getByRole('alertdialog')).toContainText("Couldn't save your choice.");
  await answer(page, 'OK');

  await button(card, 'Confirm').click();
  await expect(card).toContainText('Mind: Deep thinker · changeable in Settings');
  // Opening the chat anew drops what the page held in memory, so the folded card must come from
  // what was saved.
  await app.open('/chat/1002');
  await expect(card).toContainText('Mind: Deep thinker');
});

test('the Me tab follows a card, and its sheet stays open over a refusal', async ({
  app,
  page,
  phone,
  backend,
}) => {
  app.expectErrors(/409/);
  await app.open('/me');
  // Matched by its beginning alone, because the rest of the row changes with the chosen model.
  const row = page.getByRole('button', { name: /^Tuppence's model/ });
  await expect(row).toContainText('Platform default');
  // The chat arrives by a link while the Me tab is open. Closing it therefore leads back to the
  // same row, which must show the new choice without being opened again.
  await phone.use(({ links }) => links.receive('kestova://chat/1002'));
  await button(page, 'Deep thinker').click();
  await button(page, 'Confirm').click();
  await expect(page.getByText('Mind: Deep thinker')).toBeVisible();
  await button(page, 'Close chat').click();
  await expect(row).toContainText('Deep thinker');

  await row.click();
  const sheet = page.getByRole('dialog', { name: 'Choose a model' });
  const thoughtful = sheet.getByRole('radio', { name: 'Thoughtful, 2.5× cost' });
  await expect(sheet.getByRole('radio', { checked: true })).toContainText('Deep thinker');
  // The text of this refusal is made up here, so finding it in the sheet shows that the server's
  // own words are passed on.
  await backend.control('next', { ...CHANGES, status: 409, message: 'Tuppence is dreaming.' });
  await thoughtful.click();
  await expect(sheet.getByText('Tuppence is dreaming.')).toBeVisible();
  // The same option is pressed again after the refusal. The sheet may close only now that the save
  // has succeeded.
  await thoughtful.click();
  await expect(sheet).toHaveCount(0);
  await expect(row).toContainText('Thoughtful');
});
