/*
 * Scrolls World's For You feed of 1,000 cards, set up before the screen opens.
 */
import type { Measure } from '../Session.ts';

const CARDS = 1000;

export default (async (bench) => {
  await bench.longList('feed/world/for-you', CARDS);
  await bench.open('/world');
  await bench.scroll('For You', bench.page.getByRole('article').first(), { rows: CARDS });
}) satisfies Measure;
