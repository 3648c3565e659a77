/*
 * Scrolls through 500 store listings, a length set before the screen opens.
 */
import type { Measure } from '../Session.ts';

export default (async (bench) => {
  await bench.longList('store/listings', 500);
  await bench.open('/kstore?agentId=1001');
  await bench.scroll('kStore', bench.page.getByTestId('kstore-listings'), { rows: 500 });
}) satisfies Measure;
