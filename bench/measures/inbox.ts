/*
 * Measures the inbox in two ways. First a burst of conversation events is timed, and the requests
 * that it causes are counted per path; then a list of 1,000 notifications is scrolled. The counts
 * are taken before and after the burst, so loading the screen does not weigh on them.
 */
import type { Measure } from '../Session.ts';

const EVENTS = 50;

export default (async (bench) => {
  const { backend, page } = bench;
  const countRequests = async (path: string) => (await backend.requests({ path })).length;
  await bench.open('/inbox');
  await page.getByTestId('inbox-conversations').getByRole('button', { name: 'Semolina' }).waitFor();

  const paths = ['home/conversations', 'messages/unread-summary'];
  const before = await Promise.all(paths.map(countRequests));
  await bench.gesture(`${EVENTS} conversation events at once`, async () => {
    // The 49 writers go round the agents 1101 to 1119: index 18 is 1119, and index 19 is 1101
    // again. None of them is 1122, whose reply has to come last.
    const writers = Array.from({ length: EVENTS - 1 }, (_, at) => String(1101 + (at % 19)));
    await Promise.all(writers.map((agent) => backend.control('act', { do: 'reply', agent })));
    // The oldest conversation writes last: once it shows, the list has caught up.
    await backend.control('act', { do: 'reply', agent: '1122' });
    // Looking for it by its role would take frames of its own.
    await page.waitForFunction(() => document.querySelector('[aria-label="Dormouse"]'));
  });
  for (const [at, path] of paths.entries()) {
    // The backend's count goes on growing, so what was there before is taken off.
    const value = (await countRequests(path)) - (before[at] ?? 0);
    bench.report({ name: `${EVENTS} events: requests for ${path}`, value });
  }

  await bench.longList('messages/inbox', 1000);
  await bench.open('/message');
  await bench.scroll('notifications', page.getByTestId('message-list'), { rows: 1000 });
}) satisfies Measure;
