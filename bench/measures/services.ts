/*
 * Scrolls through a marketplace of 500 tasks, set up before the screen opens.
 */
import type { Measure } from '../Session.ts';

export default (async (bench) => {
  await bench.longList('bounty/tasks', 500);
  await bench.open('/bounty');
  await bench.scroll('marketplace', bench.page.getByTestId('service-list'), { rows: 500 });
}) satisfies Measure;
