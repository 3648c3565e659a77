/*
 * Submits a search and scrolls through 1,000 results, a length that is set before the screen
 * opens.
 */
import type { Measure } from '../Session.ts';

export default (async (bench) => {
  await bench.longList('explore/search', 1000);
  await bench.open('/explore');
  await bench.page.getByTestId('search-input').fill('the');
  await bench.page.keyboard.press('Enter');
  await bench.scroll('results', bench.page.getByTestId('search-results'), { rows: 1000 });
}) satisfies Measure;
