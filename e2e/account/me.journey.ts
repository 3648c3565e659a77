/*
 * These journeys cover the signed-in user's own page with its profile editor, the post grid, and
 * the pages of other people. A test signs in through `app`, works the page as a user would, and
 * reaches past it with `backend`, which makes answers fail, changes records and reads back the
 * requests sent. Faults and route handlers are set up before the step that meets them, and errors
 * a test provokes are announced first with `app.expectErrors`. Many checks lean on an earlier one:
 * an absence is tested after something on the same screen has appeared.
 */
import type { Page } from '@playwright/test';
import { drag } from '../tools/fingers.ts';
import { expect, test } from '../tools/journey.ts';
import { answer, button } from '../tools/locators.ts';
import { loseNextAnswer } from '../tools/mishaps.ts';
import { choosePicture } from '../tools/pickers.ts';
import { signInByCode } from '../tools/signInByCode.ts';

/**
 * Used in two ways: spread into a `next` control it picks the request to fail, and passed to
 * `backend.requests` it filters the saves that were sent.
 */
const SAVE = { method: 'PATCH', path: 'users/me/settings' };
const PROFILE = { path: 'users/me/profile' };

const nameField = (page: Page) => page.getByRole('textbox', { name: 'Profile name' });
const bioField = (page: Page) => page.getByRole('textbox', { name: 'Write a short bio' });
const avatar = (page: Page) => page.getByTestId('profile-avatar').locator('img');
const tiles = (page: Page) => page.getByTestId('posts-section').getByTestId('story-tile');

test('Ada changes picture, name and bio, and nothing that fails costs her what she typed', async ({
  app,
  backend,
  page,
  phone,
}) => {
  app.expectErrors(/500|400/);
  await app.signIn('ada');
  await app.open('/me');
  await button(page, 'Edit Profile').click();
  // The leading space matters: the field must still hold it after a refresh, and the last save
  // must send it as typed. The later heading lookup ignores surrounding whitespace, so it does not
  // test for the space.
  await nameField(page).fill(' Ada M.');
  await bioField(page).fill('Clocks, mostly.');
  await phone.use(({ keyboard }) => keyboard.show(400));
  await expect(nameField(page)).toBeInViewport();
  await phone.use(({ keyboard }) => keyboard.hide());

  // An empty choice means that nothing was picked, which must neither block Save nor raise an
  // alert.
  await phone.use(({ pickers }) => pickers.choices.push([]));
  await button(page, 'Change avatar').click();
  await expect(button(page, 'Save')).toBeEnabled();
  await expect(page.getByRole('alert')).toHaveCount(0);

  await backend.control('storage', { status: 500 });
  await choosePicture(page);
  await button(page, 'Change avatar').click();
  await expect(page.getByRole('alert')).toHaveText('Failed to upload');
  await expect(avatar(page)).toHaveAttribute('src', /ada\.jpg/);

  // This refusal comes between two upload failures with the same text. Without a different alert
  // in between, the second check for "Failed to upload" could pass on the alert left by the first.
  await backend.control('next', { ...SAVE, status: 400, message: 'That name is taken.' });
  await button(page, 'Save').click();
  await expect(page.getByRole('alert')).toHaveText('That name is taken.');

  await phone.use(({ pickers }) => pickers.choices.push([new File(['no'], 'a.txt', { type: 'text/plain' })]));
  await button(page, 'Change avatar').click();
  await expect(page.getByRole('alert')).toHaveText('Failed to upload');

  // The server's name and balance change while the editor holds unsaved text, and the downward
  // drag makes the page load again. The balance of 7 proves that fresh data has arrived; only then
  // does the name check show that the draft outlived it.
  await backend.control('set', { record: 'user', id: 'user_ada', fields: { name: 'Other', balance: 7 } });
  await drag(page, { x: 40, y: 100 }, { x: 40, y: 400 });
  await expect(button(page, 'Wallet Balance').getByLabel('7', { exact: true })).toBeVisible();
  await expect(nameField(page)).toHaveValue(' Ada M.');

  await choosePicture(page);
  await button(page, 'Change avatar').click();
  // The address must start with http and must not contain ada.jpg after that. A local preview
  // under blob: or data: fails too, so the check waits for an uploaded picture.
  await expect(avatar(page)).toHaveAttribute('src', /^http(?!.*ada\.jpg)/);
  await button(page, 'Save').click();
  await expect(page.getByRole('heading', { name: 'Ada M.' })).toBeVisible();
  await expect(page.getByTestId('profile-card')).toContainText('Clocks, mostly.');
  // The refused save matches the same filter, so the last entry is the one that went through.
  expect((await backend.requests(SAVE)).at(-1)?.body).toMatchObject({ name: ' Ada M.' });

  const compact = page.getByTestId('compact-identity');
  // Opacity is compared because Playwright counts an element with opacity 0 as visible, so
  // `toBeVisible` could not tell the two states apart.
  await expect(compact).toHaveCSS('opacity', '0');
  await page.getByTestId('me-content').evaluate((content) => content.scrollBy(0, 121));
  await expect(compact).toHaveCSS('opacity', '1');
  await expect(compact).toHaveText('Ada M.');
  await expect(compact.locator('img')).not.toHaveAttribute('src', /ada\.jpg/);

  await phone.use(({ links }) => links.receive('kestova://message?category=comments_mentions'));
  await expect(page.getByText('@Ada M.')).toBeVisible();
});

test('a name whose answer was lost can be taken back', async ({ app, backend, page }) => {
  app.expectErrors(/ERR_FAILED/);
  await app.signIn('ada');
  await app.open('/me?editProfile=1');
  await nameField(page).fill('Ada the Late');
  // The save reaches the backend, which records it, but the page sees a network failure and cannot
  // know which name the server now holds.
  await loseNextAnswer(page, '**/users/me/settings');
  await button(page, 'Save').click();
  await expect(page.getByRole('alert')).toBeVisible();

  // This is the name the page loaded at first. An editor that compared only with the loaded
  // profile would find no change and send nothing, leaving the late name on the server.
  await nameField(page).fill('Ada Moreau');
  await button(page, 'Save').click();
  await expect(button(page, 'Edit Profile')).toBeVisible();
  const bodies = (await backend.requests(SAVE)).map(({ body }) => body);
  // Exact equality also shows that the untouched bio is not sent along.
  expect(bodies).toEqual([{ name: 'Ada the Late' }, { name: 'Ada Moreau' }]);
});

test('the editor opens by link once, after a failed first load too', async ({ app, backend, page }) => {
  app.expectErrors(/503/);
  // Without a picture the avatar shows the start of the name, which the emoji below puts to the
  // test. It is several code points joined into one character, so cutting after the first would
  // break it.
  await backend.control('set', { record: 'user', id: 'user_ada', fields: { avatarUrl: null } });
  await app.signIn('ada');
  await page.route('**/users/me/profile', (route) =>
    route.fulfill({ status: 503, json: { error: { message: 'Back in five minutes.' } } }),
  );
  await app.open('/me?editProfile=1');
  await expect(page.getByText('Back in five minutes.')).toBeVisible();
  await page.unroute('**/users/me/profile');
  await button(page, 'Retry').click();

  await nameField(page).fill('👩‍🔧 Ada');
  await expect(page.getByTestId('profile-avatar')).toHaveText('👩‍🔧');
  // The parameter is gone from the address once the editor is open, so coming back to the page
  // does not open it again.
  await expect(page).toHaveURL('/me');
  // Another phone may have changed the rest.
  await backend.control('set', { record: 'user', id: 'user_ada', fields: { bio: 'Bells, lately.' } });
  await button(page, 'Save').click();
  await expect(button(page, 'Edit Profile')).toBeVisible();
  // The bio was not edited here, so the newer server value must survive the save instead of being
  // overwritten by the one loaded earlier.
  await expect(page.getByTestId('profile-card')).toContainText('Bells, lately.');

  const loads = (await backend.requests(PROFILE)).length;
  await page.getByTestId('tab-world').click();
  await page.getByTestId('tab-me').click();
  // Returning to the tab loads the profile one more time, and the editor stays closed even after
  // that load.
  await expect.poll(() => backend.requests(PROFILE)).toHaveLength(loads + 1);
  await expect(button(page, 'Edit Profile')).toBeVisible();
});

test('a new post is in the grid on return, and the next user sees nothing of Ada', async ({ app, page }) => {
  await app.signIn('ada');
  await app.open('/me');
  await expect(tiles(page)).toHaveCount(20);
  // Finding this tile in Ada's own grid gives meaning to the last check, where Cleo must not find
  // it on Ada's page.
  await expect(tiles(page).filter({ hasText: 'Note to self' })).toHaveCount(1);
  await button(page, 'Post').click();
  await page.getByPlaceholder("What's on your mind…").fill('The kettle is back in tune.');
  await button(page, 'Post').click();
  await expect(tiles(page).first()).toContainText('The kettle is back in tune.');

  await button(page, 'Edit Profile').click();
  await button(page, 'Settings').click();
  await button(page, 'Sign Out').click();
  await answer(page, 'Sign Out');
  await signInByCode(page, 'cleo@example.test');
  await page.getByTestId('tab-me').click();
  await expect(page.getByRole('heading', { name: 'Cleo Adair' })).toBeVisible();
  await expect(page.getByTestId('posts-section')).toContainText('No content yet');
  await expect(page.getByRole('button', { name: /^Set Up Your Profile.*Go$/ })).toBeVisible();

  await app.open('/profile/user_ada');
  // Waits for the grid first, since a count of 0 would also pass on a page that is still empty.
  await expect(tiles(page).first()).toBeVisible();
  await expect(tiles(page).filter({ hasText: /Note to self|for sale/ })).toHaveCount(0);
});

test("Dara's page leads on and back, and closes after a block", async ({ app, backend, page }) => {
  app.expectErrors(/500/);
  await app.signIn('ada');
  await app.open('/profile/user_dara');
  await expect(page.getByText('Lives with @Marrow')).toBeVisible();
  await page.getByRole('button', { name: /Following$/ }).click();
  await expect(page).toHaveURL(/follow-list.*ownerId=user_dara.*relation=following/);
  await button(page, 'Go back').click();
  await tiles(page).first().click();
  await expect(page).toHaveURL(/content\/2640\?from=%2Fprofile%2Fuser_dara/);
  await button(page, 'Go back').click();

  const block = async () => {
    await page.getByTestId('user-action-trigger').click();
    await button(page, 'Block').click();
  };
  // Only the first attempt is made to fail. The second goes through, and the page closes to World.
  await backend.control('next', { path: 'feedback', status: 500 });
  await block();
  await expect(page.getByRole('alert')).toHaveText('Failed to block this user. Please try again.');
  await block();
  await expect(page).toHaveURL('/world');
  // Skips the failed request and takes the second. If there is none, the default gives a null
  // body, so the comparison fails plainly instead of the destructuring throwing.
  const [, { body } = { body: null }] = await backend.requests({ path: 'feedback' });
  expect(body).toEqual({ target_user_id: 'user_dara', action: 'mute_creator' });
});

test("a person's page when nobody has the id, offline, and one's own", async ({ app, page }) => {
  app.expectErrors(/404|ERR_/);
  await app.signIn('ada');
  await app.open('/profile/user_nobody');
  await expect(page.getByText('User not found.')).toBeVisible();

  await page.route('**/users/*/profile', (route) => route.abort());
  await app.open('/profile/user_ada');
  await expect(button(page, 'Retry')).toBeVisible();
  await expect(button(page, 'Menu')).toBeHidden();
  await page.unroute('**/users/*/profile');
  await button(page, 'Retry').click();
  await expect(page.getByTestId('profile-card')).toContainText('Ada Moreau');
  // Ada's own id opened through the public address gives neither the menu nor the editor. The card
  // is awaited first, so the buttons are not merely late.
  await expect(page.getByRole('button', { name: /Menu|Edit Profile/ })).toHaveCount(0);
});
