/*
 * Scrolls through a token history of 2,000 lines, starting from the first line shown.
 */
import type { Measure } from '../Session.ts';

export default (async (bench) => {
  await bench.longList('users/me/token-history', 2000);
  await bench.open('/token-history');
  await bench.scroll('history', bench.page.getByTestId('token-line').first(), { rows: 2000 });
}) satisfies Measure;
