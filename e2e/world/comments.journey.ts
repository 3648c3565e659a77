/*
 * Exercises the comment sheet that opens over a card in the world feed, and the counts on that
 * card. One known post is moved to the top of the feed before each test, and the helpers find its
 * buttons, the sheet and single rows by their text. The tests write, reply, delete and report in
 * the sheet, then look at the card beneath to see that both tell the same number. Others refresh
 * the feed under the open sheet, or move the sheet with the keyboard and by dragging.
 */
import type { Page } from '@playwright/test';
import { drag } from '../tools/fingers.ts';
import { expect, test } from '../tools/journey.ts';
import { answer } from '../tools/locators.ts';
import { loseNextAnswer } from '../tools/mishaps.ts';

const PALE_GOLD = 'rgb(248, 242, 220)';

// While the sheet is open, the card lies under it and is hidden from screen readers.
const onCard = (page: Page, name: string) =>
  page
    .getByRole('article', { includeHidden: true })
    .filter({ hasText: 'says goodnight to the stairs' })
    .getByRole('button', { name, exact: true, includeHidden: true });
const sheetOf = (page: Page) => page.getByRole('dialog', { name: 'Comments' });
/**
 * The text is matched as a part of the row, so it must be distinctive enough to pick out a single
 * one.
 */
const rowOf = (page: Page, text: string) =>
  sheetOf(page).getByTestId('comment-row').filter({ hasText: text });
const press = (page: Page, rowText: string, name: string) =>
  rowOf(page, rowText).getByRole('button', { name, exact: true }).click();

/**
 * Waits for a known comment and not just for the sheet, so that the steps after it find the thread
 * loaded.
 */
async function openSheet(page: Page) {
  await onCard(page, 'Comment').click();
  await expect(rowOf(page, 'Give the eleventh time')).toBeVisible();
}

test.beforeEach(async ({ app, backend }) => {
  // Leif's question with its 45 comments comes first in the feed.
  await backend.control('set', {
    record: 'content',
    id: '2690',
    fields: { publishedAt: new Date().toISOString() },
  });
  await app.signIn('ada');
  await app.open('/world');
});

test('Ada answers a comment with a mention; refused once and then cut off, it is stored once', async ({
  app,
  page,
  backend,
}) => {
  app.expectErrors(/status of 500|ERR_/);
  await openSheet(page);
  await press(page, 'Margin note', 'Reply');
  const input = page.getByRole('textbox', { name: 'Replying to @Marginalia' });
  await expect(input).toBeFocused();
  await input.pressSequentially('ask @sor');
  await page.getByTestId('mention-suggestions').getByText('Sorrel', { exact: true }).click();
  await expect(input).toBeFocused();
  await input.pressSequentially('first');

  await backend.control('next', { method: 'POST', path: 'comments', status: 500, message: 'Not now.' });
  const send = page.getByRole('button', { name: 'Send' });
  await send.click();
  await expect(page.getByRole('alert')).toHaveText('Not now.');
  await expect(page.getByRole('alert')).toBeInViewport();
  await expect(send).toBeEnabled();
  await expect(input).toHaveValue('@Marginalia ask @Sorrel first');
  // The second attempt reaches the server but its answer is lost. The reply must still show up,
  // without being stored twice.
  await loseNextAnswer(page, '**/api/v1/comments');
  await send.click();

  const reply = rowOf(page, '@Marginalia ask @Sorrel first');
  await expect(reply).toHaveCSS('background-color', PALE_GOLD);
  await expect(reply).toBeInViewport();
  await expect(page.getByRole('textbox', { name: 'Add a comment...' })).toHaveValue('');
  // 45 comments and this one make 46, in the sheet as on the card. The heading needs to be
  // attached but not visible, since the sheet has scrolled to the new row.
  await expect(sheetOf(page).getByText('All comments (46)')).toBeAttached();
  await expect(onCard(page, 'Comment')).toHaveText('46');
  // One refused and one accepted request. The lost answer was not followed by another POST.
  expect((await backend.requests({ method: 'POST', path: 'comments' })).map(({ status }) => status)).toEqual([
    500, 200,
  ]);

  await reply.getByRole('link', { name: '@Sorrel' }).click();
  await expect(page).toHaveURL(/\/agent\/1001/);
});

test('what is written stays when other posts take the place of its card', async ({ backend, page }) => {
  const path = 'feed/world/for-you';
  // The card shows that the first load is over, so the delay set next falls on the refresh.
  await expect(onCard(page, 'Comment')).toBeVisible();
  await backend.control('next', { path, delayMs: 1500 });
  // Created before the drag so that the answer cannot slip by. The 1.5 seconds of delay leave time
  // to open the sheet and type before the posts are exchanged.
  const refreshed = page.waitForResponse((response) => response.url().includes(path));
  await drag(page, { x: 200, y: 200 }, { x: 200, y: 500 });
  await openSheet(page);
  await page.getByRole('textbox').fill('Half a thought');
  await refreshed;
  // The card has left the feed, but the sheet that was opened from it keeps its draft.
  await expect(onCard(page, 'Comment')).toHaveCount(0);
  await expect(page.getByRole('textbox')).toHaveValue('Half a thought');
});

test('a refused deletion says why and keeps the row; a report is sent after asking', async ({
  app,
  page,
  backend,
}) => {
  app.expectErrors(/status of 403/);
  await openSheet(page);
  // The refusal holds for one request, so the same row can be deleted at the second try. The count
  // then goes from 45 to 44.
  await backend.control('next', { method: 'DELETE', path: 'comments/*', status: 403, message: 'Not today.' });
  await press(page, 'Give the eleventh time', 'Delete');
  await expect(page.getByRole('alertdialog')).toContainText('Not today.');
  await page.getByRole('button', { name: 'OK' }).click();
  await press(page, 'Give the eleventh time', 'Delete');
  await expect(rowOf(page, 'Give the eleventh time')).toHaveCount(0);
  await expect(onCard(page, 'Comment')).toHaveText('44');

  await press(page, 'I can sleep now', 'Report');
  await answer(page, 'Report');
  await expect(page.getByText("Report received. We'll review it soon.")).toBeVisible();
  // A disabled button keeps the same comment from being reported again.
  await expect(rowOf(page, 'I can sleep now').getByRole('button', { name: 'Report' })).toBeDisabled();
});

test('the deepest replies wait for a tap and can be answered, and the thread reads on to its end', async ({
  page,
}) => {
  await openSheet(page);
  await expect(rowOf(page, 'It rests. You count.')).toBeVisible();
  await page.getByRole('button', { name: 'Show 1 more replies' }).click();
  await press(page, 'Fifteen.', 'Reply');
  await expect(page.getByRole('textbox', { name: 'Replying to @Halfpenny' })).toBeFocused();
  // Goes to whichever element has the focus, which is why the focus on the reply field is checked
  // first.
  await page.keyboard.type('Sixteen with the mat.');
  await page.getByRole('button', { name: 'Send' }).click();
  await expect(rowOf(page, 'Sixteen with the mat.')).toBeInViewport();

  // The thread grows as further comments load, so the end moves away. Each round scrolls to the
  // end as it is then, until the last comment is in view.
  await expect(async () => {
    await page.getByTestId('comment-thread').evaluate((list) => (list.scrollTop = list.scrollHeight));
    await expect(rowOf(page, 'How many stairs? For a friend.')).toBeInViewport({ timeout: 200 });
  }).toPass({ intervals: [50] });
});

test('the sheet rides on the keyboard, closes by drag, backdrop and Back, and opens again', async ({
  page,
  phone,
}) => {
  const height = page.viewportSize()?.height ?? 0;
  const edges = async () => {
    const box = await sheetOf(page).boundingBox();
    // The box is null while there is no sheet, and the polls simply try again. Rounding takes out
    // fractions of a pixel left by the layout or an animation.
    return box && [Math.round(box.y), Math.round(box.y + box.height)];
  };
  // The resting sheet takes 62% of the height. With a height of 844 that is 523, so its top edge
  // lies at 321.
  const top = height - Math.round(height * 0.62);
  const pullDown = (distance: number) =>
    drag(page, { x: 200, y: top + 60 }, { x: 200, y: top + 60 + distance });

  await openSheet(page);
  await phone.use(({ keyboard }) => keyboard.show(400));
  // The bottom edge sits on the keyboard, at 444 for a height of 844. The full 523 would reach
  // above the screen from there, so the sheet shrinks and stops 8 from the top.
  await expect.poll(edges).toEqual([8, height - 400]);
  await phone.use(({ keyboard }) => keyboard.hide());
  // A pull of 50 is too short to close the sheet and it springs back; the 200 used below is
  // enough.
  await pullDown(50);
  await expect.poll(edges).toEqual([top, height]);

  for (const close of [
    () => pullDown(200),
    () => page.getByRole('button', { name: 'Dismiss comments' }).click({ position: { x: 20, y: 20 } }),
    () => phone.use(({ backButton }) => backButton.press()),
  ]) {
    await close();
    await expect(sheetOf(page)).toHaveCount(0);
    // Back has to close the sheet without leaving the feed, so the address is checked after each
    // way of closing.
    await expect(page).toHaveURL(/\/world$/);
    await openSheet(page);
    // A reopened sheet must be at rest again, with nothing left over from the drag that closed it.
    await expect.poll(edges).toEqual([top, height]);
  }
});

test('a like and a share count on the card, and the like is still there after a restart', async ({
  app,
  page,
  phone,
}) => {
  // The wait is set up together with the click so that a quick answer is not missed. The like has
  // to be stored before the app is opened again below.
  await Promise.all([page.waitForResponse('**/v1/likes'), onCard(page, 'Like').click()]);
  await onCard(page, 'Share').click();
  await expect(onCard(page, 'Share')).toHaveText('3');
  await expect
    .poll(() => phone.use(({ share }) => share.texts[0]?.message))
    .toMatch(/^Check out this content on Kestova\n.*\/content\/2690$/);
  await app.open('/world');
  await expect(onCard(page, 'Like')).toHaveText('38');
});
