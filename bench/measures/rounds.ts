// What a long sitting leaves behind: rounds through the five tabs, a chat and a post.
import type { Page } from '@playwright/test';
import { composerOf } from '../../e2e/chat/chat.ts';
import { MEMORY_AIM, type Measure } from '../Session.ts';

const ROUNDS = 50;
/** By then every screen's code and every cache has been filled. */
const SETTLED_AFTER = 5;

export default (async (bench) => {
  await bench.open('/world');
  // Stays NaN until the round named by SETTLED_AFTER has ended, so ROUNDS must not be smaller than
  // that.
  let settledMb = NaN;
  for (let round = 1; round <= ROUNDS; round++) {
    await goRound(bench.page);
    if (round === SETTLED_AFTER) settledMb = await bench.phone.heapMb();
  }
  bench.report({
    name: `heap after ${ROUNDS} rounds`,
    value: await bench.phone.heapMb(),
    unit: 'MB',
    beside: { name: `after ${SETTLED_AFTER}`, value: settledMb },
    aim: MEMORY_AIM,
  });
}) satisfies Measure;

async function goRound(page: Page): Promise<void> {
  // World comes last, so each round leaves the tabs where the next one expects them.
  for (const name of ['bounty', 'inbox', 'me', 'world']) {
    const tab = page.getByTestId(`tab-${name}`);
    await tab.click();
    // Waits until the tab is marked as selected, so that the next click does not overtake the
    // switch.
    await tab.and(page.locator('[aria-selected=true]')).waitFor();
  }
  const backToTabs = async () => {
    await page.goBack();
    await page.getByTestId('tab-world').waitFor();
  };
  // Hands the link to the running app. Going to an address with the browser would load the page
  // anew and throw away the heap that is being watched.
  const follow = (link: string) => page.evaluate((url) => window.phone?.links?.receive(url), link);

  await page.getByTestId('tab-kestfold').click();
  // The tabs have to be gone first; otherwise the wait in backToTabs could be met by the tabs of
  // the screen being left.
  await page.getByTestId('tab-world').waitFor({ state: 'hidden' });
  await backToTabs();

  await follow('kestova://chat/1001');
  await composerOf(page).waitFor();
  await backToTabs();

  await follow('kestova://content/2760');
  await page.getByRole('button', { name: 'Edit', exact: true }).waitFor();
  await backToTabs();
}
