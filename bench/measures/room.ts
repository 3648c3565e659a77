import type { Measure } from '../Session.ts';

const DAY_MS = 86_400_000;

export default (async (bench) => {
  const { page, backend } = bench;
  const longestDay = new Date(Date.now() - 3 * DAY_MS);
  const dayKey = longestDay.toLocaleDateString('sv');
  await bench.open('/agent-room/1001');
  // Taps, since a click would leave a mouse hovering over the rows as they pass.
  await page.getByRole('button', { name: 'Pick a month' }).tap();
  const cell = page.getByRole('button', { name: dayKey });
  // The grid opens on the month of this week's Wednesday, which may be the one before or after.
  for (const step of ['Previous month', 'Next month', 'Next month']) {
    if ((await cell.count()) === 0) await page.getByRole('button', { name: step }).tap();
  }
  await cell.tap();
  await page.getByRole('progressbar').waitFor();
  await page.getByRole('progressbar').waitFor({ state: 'hidden', timeout: 60_000 });

  // A log shows on the day of its own time, so these join the list that is being scrolled.
  let id = 900_000_000;
  const payload = () => ({
    id: String((id += 1)),
    type: id % 4 === 0 ? 'status' : 'thinking',
    createdAt: longestDay.toISOString(),
    data: { title: 'One more look out of the window.', statusText: 'Looking' },
  });
  await bench.scroll(
    'a day of 2,100 logs',
    page.getByTestId('agent-room-logs').getByRole('heading').first(),
    {
      rows: 2100,
      direction: 'up',
      meanwhile: () =>
        backend.control('emit', {
          namespace: 'agent-room',
          agentId: '1001',
          name: 'heartbeat_log.appended',
          payload: payload(),
        }),
    },
  );
}) satisfies Measure;
