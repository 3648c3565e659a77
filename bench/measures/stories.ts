/*
 * Scrolls through an agent's grid of 500 stories, set up before opening.
 */
import type { Measure } from '../Session.ts';

export default (async (bench) => {
  await bench.longList('agents/1001/contents', 500);
  await bench.open('/agent/1001');
  await bench.scroll('grid', bench.page.getByTestId('story-list'), { rows: 500 });
}) satisfies Measure;
