// The app's first screen beside that of a bare one made of the same packages.
import type { Browser } from '@playwright/test';
import { BenchPhone } from '../BenchPhone.ts';
import { median } from '../figures.ts';
import type { Measure } from '../Session.ts';

/**
 * An odd number, so the median is the middle round itself: the fourth of seven.
 */
const ROUNDS = 7;

/**
 * Follows from what coldStart returns, so a figure added there can be reported by name here.
 */
type Start = Awaited<ReturnType<typeof coldStart>>;

export default (async ({ lab: { browser, backend, bareUrl }, report }) => {
  const rounds: Record<'bare' | 'english' | 'chinese', Start>[] = [];
  // In turn, so that whatever else the machine does meets all.
  for (let round = 0; round < ROUNDS; round++) {
    rounds.push({
      bare: await coldStart(browser, bareUrl),
      english: await coldStart(browser, backend.url),
      chinese: await coldStart(browser, backend.url, 'zh-CN'),
    });
  }

  // Takes the median of each figure by itself; two figures of one app may therefore come from
  // different rounds.
  const of = (app: keyof (typeof rounds)[number], figure: keyof Start) =>
    median(rounds.map((round) => round[app][figure]));
  // The English start is held against the bare app, while inChinese below holds the Chinese start
  // against the English one. The difference there is what the locale costs.
  const besideBare = (name: string, figure: keyof Start, unit?: string) =>
    report({
      name,
      value: of('english', figure),
      unit,
      beside: { name: 'bare app', value: of('bare', figure) },
    });
  const inChinese = (name: string, figure: keyof Start, unit: string) =>
    report({
      name,
      value: of('chinese', figure),
      unit,
      beside: { name: 'English', value: of('english', figure) },
    });

  besideBare('scripts', 'scriptsMb', 'MB');
  // Has no unit, since it is a plain count of files.
  besideBare('script files', 'scriptFiles');
  besideBare('first screen', 'firstScreenMs', 'ms');
  besideBare('heap', 'heapMb', 'MB');
  report({ name: 'fonts', value: of('english', 'fontsMb'), unit: 'MB' });
  inChinese('first screen in Chinese', 'firstScreenMs', 'ms');
  inChinese('fonts in Chinese', 'fontsMb', 'MB');
}) satisfies Measure;

/** Nothing cached, until the first words are on the screen; files and heap count once it has come to rest. */
async function coldStart(browser: Browser, url: string, locale?: string) {
  // Every start gets a phone of its own, which is closed at the end.
  const phone = await BenchPhone.open(browser, url, locale);
  const { page } = phone;
  const firstScreenMs = await phone.slowed(async () => {
    await page.goto('/', { waitUntil: 'commit' });
    // Returning false keeps the wait going. Once the root has text other than blanks, the page's
    // own clock is read, which counts from the start of the navigation, so the trip back to the
    // test adds nothing.
    const shownAt = await page.waitForFunction(() => {
      const isEmpty = !document.querySelector<HTMLElement>('#root')?.innerText.trim();
      return isEmpty ? false : performance.now();
    });
    return Number(await shownAt.jsonValue());
  });
  // Files may still be loading after the first words, and they belong in the sums as well.
  await page.waitForLoadState('networkidle');
  // Sizes are those after decompression, in millions of bytes. Only the path is kept, so a query
  // after the name does not hide the ending that endingIn looks for.
  const files = await page.evaluate(() =>
    performance
      .getEntriesByType('resource')
      .filter((entry) => entry instanceof PerformanceResourceTiming)
      .map(({ name, decodedBodySize }) => ({ path: new URL(name).pathname, mb: decodedBodySize / 1e6 })),
  );
  const heapMb = await phone.heapMb();
  await phone.close();

  const endingIn = (ending: string) => files.filter(({ path }) => path.endsWith(ending));
  const mbOf = (ending: string) => endingIn(ending).reduce((sum, { mb }) => sum + mb, 0);
  return {
    firstScreenMs,
    heapMb,
    scriptFiles: endingIn('.js').length,
    scriptsMb: mbOf('.js'),
    fontsMb: mbOf('.ttf'),
  };
}
