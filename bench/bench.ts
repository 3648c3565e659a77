// npm run bench: the app's first screen beside that of a bare one made of the same packages.
import { chromium, type Browser } from '@playwright/test';
import { join } from 'node:path';
import { Backend } from '../e2e/backend.ts';
import { browserOptions } from '../scripts/browser.ts';
import { build, WEB_ROOT } from '../scripts/builds.ts';
import { ROOT, run } from '../scripts/processes.ts';

const STARTS = 7;
/** About what a phone of the middle class is to a developer's computer. */
const SLOWDOWN = 4;
const BARE_APP = join(import.meta.dirname, 'bare');
const BARE_ROOT = join(ROOT, 'dist/bare');

interface Start {
  /** Bytes of all scripts that were loaded by then. */
  scripts: number;
  firstScreenMs: number;
  /** Bytes that stay in use once the first screen stands. */
  memory: number;
}

/** One cold start: nothing cached, until the first words are on the screen. */
async function start(browser: Browser, url: string): Promise<Start> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  const tools = await context.newCDPSession(page);
  await tools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  await page.goto(url, { waitUntil: 'commit' });
  const firstScreen = await page.waitForFunction(() => {
    const isEmpty = !document.querySelector<HTMLElement>('#root')?.innerText.trim();
    return isEmpty ? false : performance.now();
  });
  const firstScreenMs = Number(await firstScreen.jsonValue());
  await tools.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  await page.waitForLoadState('networkidle');
  const scripts = await page.evaluate(() =>
    performance
      .getEntriesByType('resource')
      .filter((entry) => entry instanceof PerformanceResourceTiming)
      .filter(({ name }) => new URL(name).pathname.endsWith('.js'))
      .reduce((sum, { decodedBodySize }) => sum + decodedBodySize, 0),
  );
  await tools.send('HeapProfiler.collectGarbage');
  const { usedSize } = await tools.send('Runtime.getHeapUsage');
  await context.close();
  return { scripts, firstScreenMs, memory: usedSize };
}

const built = [
  await build('web'),
  await run('expo', ['export', '--platform', 'web', '--output-dir', BARE_ROOT], {
    cwd: BARE_APP,
    quiet: true,
  }),
];
for (const { succeeded, output } of built) {
  if (succeeded) continue;
  console.error(output);
  process.exit(1);
}

const [app, bare] = [await Backend.start(WEB_ROOT), await Backend.start(BARE_ROOT)];
const browser = await chromium.launch(browserOptions());
const starts: { app: Start; bare: Start }[] = [];
// In turn, so that whatever else the machine does meets both.
for (let round = 0; round < STARTS; round++) {
  starts.push({ bare: await start(browser, bare.url), app: await start(browser, app.url) });
}
await browser.close();
app.stop();
bare.stop();

const median = (values: readonly number[]) => values.toSorted((a, b) => a - b)[values.length >> 1] ?? NaN;
const row = (name: string, unit: string, scale: number, measure: (start: Start) => number) => {
  const ours = median(starts.map((each) => measure(each.app)));
  const theirs = median(starts.map((each) => measure(each.bare)));
  const shown = (value: number) => `${(value / scale).toFixed(1)} ${unit}`.padStart(10);
  console.log(`${name.padEnd(14)}${shown(ours)}${shown(theirs)}${(ours / theirs).toFixed(1).padStart(8)}`);
};
console.log(`${''.padEnd(14)}${'Kestova'.padStart(10)}${'bare app'.padStart(10)}${'ratio'.padStart(8)}`);
row('scripts', 'MB', 1e6, ({ scripts }) => scripts);
row('first screen', 's', 1e3, ({ firstScreenMs }) => firstScreenMs);
row('memory', 'MB', 1e6, ({ memory }) => memory);
