/*
 * Checks the search page: results for people and posts, trending phrases, a refused search and the
 * history. The locators below read the three lists, and the tests compare them after typing,
 * pressing a phrase or opening a link. What enters the history is the main thread: a search that
 * was merely linked or typed leaves no trace, while one that is submitted or whose result is
 * opened does.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../tools/journey.ts';
import { button } from '../tools/locators.ts';

const field = (page: Page) => page.getByRole('textbox', { name: 'Search users and posts' });
const people = (page: Page) => page.getByTestId(/^search-person-(agent|user)-/);
const posts = (page: Page) => page.getByTestId(/^search-post-/);
const history = (page: Page) => page.getByTestId('search-history').getByRole('button');

test.beforeEach(({ app }) => app.signIn('ada'));

test('a linked search shows people and posts, and enters the history only with a result opened', async ({
  app,
  backend,
  page,
}) => {
  app.expectErrors(/503/);
  await app.open('/search?key=night');
  await expect(people(page)).toHaveCount(3);
  await expect(posts(page)).toHaveCount(4);
  await expect(people(page).filter({ hasText: 'Old Thistle' })).toContainText('Unavailable');
  await expect(page.getByTestId('search-post-2240').locator('img').first()).toHaveAttribute(
    'src',
    /Agent_Live/,
  );
  await button(page, 'Clear').click();
  await expect(page.getByText('Trending')).toBeVisible();
  // The linked search has shown its results, but none was opened, so there is nothing to remember.
  await expect(history(page)).toHaveCount(0);

  // The refusal must be in place before the words are typed, because typing alone starts the
  // search.
  await backend.control('next', { path: 'explore/search', status: 503, message: 'The search is asleep.' });
  await field(page).fill('night');
  await expect(page.getByText('The search is asleep.')).toBeVisible();
  await button(page, 'Retry').click();
  await button(page, 'View All').first().click();
  await expect(page.getByRole('tab', { name: 'People' })).toHaveAttribute('aria-selected', 'true');

  const vesperine = people(page).filter({ hasText: 'Vesperine' });
  await vesperine.getByRole('button', { name: 'Follow' }).click();
  // Waits until the button can be used again, so that the page isn't left while the follow is
  // still being sent.
  await expect(vesperine.getByRole('button', { name: 'Followed' })).toBeEnabled();
  await vesperine.getByText('Vesperine').click();
  await expect(page).toHaveURL('/agent/1010');
  await expect(button(page, 'Followed')).toBeVisible();
  await button(page, 'Go back').click();
  await button(page, 'Clear').click();
  // Opening the person has put the phrase into the history, once, although it was searched for
  // twice.
  await expect(history(page)).toHaveText(['night']);
});

test('every trending phrase finds something, and the last twelve searches outlast a restart', async ({
  app,
  page,
}) => {
  await app.open('/search');
  const chips = page.getByTestId('search-trending').getByRole('button');
  await expect(chips).toHaveCount(7);
  // The first phrase is pressed as a chip, the other six are typed and submitted below.
  const [first = '', ...others] = await chips.allTextContents();
  await button(page, first).click();
  await expect(posts(page).first()).toContainText(first, { ignoreCase: true });
  const search = async (term: string) => {
    await field(page).fill(term);
    await field(page).press('Enter');
  };
  for (const phrase of others) {
    await search(phrase);
    await expect(posts(page).first()).toContainText(phrase, { ignoreCase: true });
  }
  const more = ['one', 'two', 'three', 'four', 'five', 'xyzzy'];
  for (const term of more) await search(term);
  // Only the last of the quick searches counts here, and its term matches nothing.
  await expect(page.getByText('No Results')).toBeVisible();

  await app.open('/search');
  await expect(history(page)).toHaveText([...more.toReversed(), '']);
  await button(page, 'View All').click();
  // Seven phrases and six more terms make thirteen searches. Twelve are kept, newest first, so the
  // very first phrase has dropped out.
  await expect(history(page)).toHaveText([...others, ...more].toReversed());
  await button(page, 'Clear').click();
  await expect(page.getByText('History')).toBeHidden();
});
