/*
 * Follows a user's own posts from the composer to their deletion, mostly along paths where
 * something fails. The tests arrange a refusal, a lost answer or a held request first, let the
 * user act, and then check that neither text nor state is lost and that the backend got exactly
 * what was meant. Waits for events and routes are set up before the press that triggers them.
 * Photos, storage and the back button come from a simulated phone, which the tests reach through
 * `phone.use` or `window.phone`.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../tools/journey.ts';
import { openLink } from '../tools/links.ts';
import { answer, button } from '../tools/locators.ts';
import { loseNextAnswer } from '../tools/mishaps.ts';

const input = (page: Page) => page.getByPlaceholder("What's on your mind…");

/**
 * Queues one choice of photos with the simulated picker, then presses the button that opens it.
 * The files are built inside the page, because `File` objects can't be handed over from the test.
 * The pattern at the end has room for one digit, so it counts up to nine photos.
 */
async function addPhotos(page: Page, ...names: string[]): Promise<void> {
  await page.evaluate(async (wanted) => {
    const fileOf = async (name: string) =>
      new File([await (await fetch(`/media/posts/${name}.jpg`)).blob()], `${name}.jpg`, {
        type: 'image/jpeg',
      });
    // All names form one choice, as if picked together. It must be queued before the button is
    // pressed.
    window.phone?.pickers?.choices?.push(await Promise.all(wanted.map(fileOf)));
  }, names);
  await button(page, 'Add to your post').click();
  await expect(button(page, /^Photos \d$/)).toHaveCount(names.length);
}

test('a refused upload and a lost answer lose nothing, and make one post', async ({ app, backend, page }) => {
  app.expectErrors(/500|ERR_/);
  await app.signIn('ada');
  await app.open('/post/create');
  await expect(button(page, 'Post')).toBeDisabled();
  await input(page).pressSequentially('Two windows for');
  await addPhotos(page, 'window-kite', 'window-tea');
  await button(page, 'Photos 2').click();
  await page.getByRole('img', { name: '2 / 2' }).click();

  await button(page, 'Mention').click();
  const search = page.getByPlaceholder('Search users or agents');
  // Refuses the next search only: "Sor" shows the message, and typing on to "Sorrel" searches
  // again.
  await backend.control('next', { path: 'search/people', status: 500, message: 'The search is asleep.' });
  await search.fill('Sor');
  await expect(page.getByText('The search is asleep.')).toBeVisible();
  await search.fill('Sorrel');
  await page.getByRole('checkbox', { name: 'Sorrel' }).click();
  await button(page, 'Done').click();
  // The mention ends with a space, so that typing can go on. The post below is sent without it.
  await expect(input(page)).toHaveValue('Two windows for @Sorrel ');

  // The upload of the photos fails once, before any post is sent. The composer must keep text,
  // photos and mention for the second press.
  await backend.control('storage', { status: 500, times: 1 });
  await button(page, 'Post').click();
  await expect(page.getByText("Couldn't publish. Please try again.")).toBeVisible();
  await loseNextAnswer(page, '**/users/me/posts');
  await button(page, 'Post').click();
  await expect(page).toHaveURL('/world');
  // The list has to match in length too, so exactly one request to post was made, in spite of two
  // presses and a lost answer.
  expect(await backend.requests({ method: 'POST', path: 'users/me/posts' })).toMatchObject([
    {
      body: {
        text: 'Two windows for @Sorrel',
        media: [{ kind: 'image' }, { kind: 'image' }],
        mentions: [{ entityType: 'agent', id: '1001' }],
      },
    },
  ]);
  await backend.control('clock', { advanceSeconds: 3 });
  await app.open('/world');
  await expect(page.getByText('Two windows for @Sorrel').first()).toBeVisible();
});

test('a draft outlives a restart, but not its author', async ({ app, page, phone }) => {
  await app.signIn('ada');
  await app.open('/post/create');
  await input(page).fill('Half a thought');
  // Listening has to start before the press, or the event could pass unnoticed. Until `setFiles`,
  // the picker stays open, which stands for the phone's delay.
  const choice = page.waitForEvent('filechooser');
  await button(page, 'Add to your post').click();
  const picker = await choice;
  // A phone takes seconds to hand over large photos, and the post would go without them.
  await expect(button(page, 'Post')).toBeDisabled();
  await picker.setFiles('assets/images/brand/icon.png');
  await expect(button(page, 'Photos 1')).toBeVisible();
  await expect(button(page, 'Post')).toBeEnabled();
  // `void` keeps the result of the assignment from being handed back to the test.
  await phone.use(({ storage }) => void (storage.writes.failing = true));
  // The back button and "Cancel" lead to the same question. After the failed save the composer is
  // still open, so the second answer can save the same draft.
  await phone.use(({ backButton }) => backButton.press());
  await answer(page, 'Save draft');
  await expect(page.getByText('Failed to save. Please try again.')).toBeVisible();
  await phone.use(({ storage }) => void (storage.writes.failing = false));
  await button(page, 'Cancel').click();
  await answer(page, 'Save draft');
  await expect(page).toHaveURL('/world');

  // A browser's picked files end with the page, as a phone's do when its cache is emptied.
  await app.open('/post/create');
  await expect(input(page)).toHaveValue('Half a thought');
  await expect(button(page, 'Photos 1')).toHaveCount(0);
  // This time the composer is left through a link, with no question answered, and the new words
  // must be kept all the same.
  await input(page).fill('Half a thought, and more');
  await openLink(page, '/world');
  // Makes sure that the composer is gone. Otherwise the next check could read the old field
  // instead of the restored draft.
  await expect(input(page)).toHaveCount(0);
  await openLink(page, '/post/create');
  await expect(input(page)).toHaveValue('Half a thought, and more');

  await app.open('/settings');
  await button(page, 'Sign Out').click();
  await answer(page, 'Sign Out');
  // The draft is removed from storage some time after the answer, hence the polling.
  await expect
    .poll(() => page.evaluate(() => localStorage.getItem('kestova-post-composer-draft-v1')))
    .toBeNull();
});

test('the author hides and deletes a post, and learns why not', async ({ app, backend, page }) => {
  app.expectErrors(/409/, /404/);
  // Pages further down the history may hold the same words, so only visible ones count.
  const words = page.getByText('Fixed the hall clock.').filter({ visible: true });
  await app.signIn('ada');
  await app.open('/content/2760');
  // Refuses the first change of visibility. The second, a few lines below, goes through.
  await backend.control('next', {
    method: 'PATCH',
    path: 'users/me/posts/2760/visibility',
    status: 409,
    message: 'Not just now.',
  });
  await button(page, 'Edit').click();
  await button(page, /^Only me/).click();
  await expect(page.getByText('Not just now.')).toBeVisible();
  // The menu has to be closed before "Edit" is pressed again, or that press would meet the old
  // menu.
  await expect(button(page, /^Only me/)).toHaveCount(0);
  await button(page, 'Edit').click();
  await button(page, /^Only me/).click();
  // Asks the backend directly and without a session, as a stranger would. Once the post is
  // private, a stranger gets 404.
  await expect.poll(async () => (await fetch(`${backend.url}/api/v1/contents/2760`)).status).toBe(404);

  // The page may take a moment to learn of the change. The short time limits make an attempt fail
  // quickly, so that `toPass` can open the menu again until it offers the way back to public. The
  // menu stays open for "Delete".
  await expect(async () => {
    await button(page, 'Edit').click({ timeout: 1000 });
    await expect(button(page, /^Make public/)).toBeVisible({ timeout: 1000 });
  }).toPass();
  await button(page, /^Delete/).click();
  await answer(page, 'Delete');
  await expect(page).toHaveURL('/world');
  await expect(words).toHaveCount(0);
  await app.open('/content/2760');
  await expect(page.getByText('Content not found')).toBeVisible();
});

test('a post that is deleted slowly closes the page on which it was opened again', async ({ app, page }) => {
  app.expectErrors(/404/);
  await app.signIn('ada');
  await app.open('/content/2760');
  // A promise runs its function at once, so `send` is already the real one when the next line is
  // done. The empty function is only there for the type.
  let send = () => {};
  const isOpenAgain = new Promise<void>((resolve) => (send = resolve));
  // Holds the deletion until `send` is called. The single star stands for one part of the path, so
  // requests for the visibility aren't held.
  await page.route('**/users/me/posts/*', (route) => isOpenAgain.then(() => route.continue()));
  await button(page, 'Edit').click();
  await button(page, /^Delete/).click();
  await answer(page, 'Delete');
  await button(page, 'Ada Moreau').click();
  await page.getByTestId('story-tile').filter({ hasText: 'Fixed the hall clock.' }).click();
  // Shows that the post was opened a second time while its deletion was still under way. Only then
  // may the request go on.
  await expect(button(page, 'Edit')).toBeVisible();
  send();
  await expect(page).toHaveURL('/profile/user_ada');
});

test('a post that became public although the answer was lost does not go on looking private', async ({
  app,
  page,
}) => {
  app.expectErrors(/ERR_FAILED/);
  await app.signIn('ada');
  await app.open('/content/2495');
  // `fetch` lets the backend carry out the change, and `abort` keeps the page from hearing of it.
  await page.route('**/users/me/posts/2495/visibility', async (route) => {
    await route.fetch();
    await route.abort();
  });
  await button(page, 'Edit').click();
  // Waits from before the press, since a quick reload could otherwise be over before anyone
  // listens.
  const reloaded = page.waitForResponse('**/contents/2495');
  await button(page, /^Make public/).click();
  await reloaded;
  await expect(button(page, /^Delete/)).toHaveCount(0);
  await button(page, 'Edit').click();
  // "Only me" is offered for public posts, so the page has taken in the true state.
  await expect(button(page, /^Only me/)).toBeVisible();
});

test('whoever presses "Post" again and again posts nothing that was kept', async ({ app, backend, page }) => {
  await app.signIn('ada');
  await app.open('/post/create');
  await input(page).fill('Half a thought');
  await button(page, 'Cancel').click();
  await answer(page, 'Save draft');
  await app.open('/me');
  // Presses whatever lies at the middle of the opener every 50 ms, including what the composer
  // puts there. The place is measured once, as the opener itself may go away.
  await button(page, 'Post').evaluate(async (opener) => {
    const { x, y, width, height } = opener.getBoundingClientRect();
    let end = Infinity;
    while (performance.now() < end) {
      const hit = document.elementFromPoint(x + width / 2, y + height / 2);
      hit?.closest<HTMLElement>('[role=button]')?.click();
      await new Promise((resume) => setTimeout(resume, 50));
      // The end is set when the text field first appears: seen at 1200, it is 1700, and at 1250
      // the smaller of 1700 and 1750 stays 1700. So about ten more presses hit the open composer.
      if (document.querySelector('textarea')) end = Math.min(end, performance.now() + 500);
    }
  });
  await expect(input(page)).toHaveValue('Half a thought');
  // The button does work by now, so the empty list below isn't owed to a button that stayed
  // disabled.
  await expect(button(page, 'Post')).toBeEnabled();
  expect(await backend.requests({ method: 'POST', path: 'users/me/posts' })).toEqual([]);
});
