// From a cold start, signed in, to World's first cards, beside a bare app that fetches and shows a plain list.
import type { Browser } from '@playwright/test';
import { signIn, type KnownPerson } from '../../e2e/tools/signIn.ts';
import { BenchPhone } from '../BenchPhone.ts';
import { median } from '../figures.ts';
import type { Measure } from '../Session.ts';

const ROUNDS = 7;
const AIM = 1.5;

export default (async ({ lab: { browser, backend, bareUrl }, report }) => {
  const bare: number[] = [];
  const world: number[] = [];
  // In turn, so that whatever else the machine does meets both.
  for (let round = 0; round < ROUNDS; round++) {
    bare.push(await firstCardMs(browser, new URL('/feed', bareUrl)));
    world.push(await firstCardMs(browser, new URL('/world', backend.url), 'ada'));
  }
  report({
    name: 'World, signed in',
    value: median(world),
    unit: 'ms',
    beside: { name: 'bare app with a list', value: median(bare) },
    aim: AIM,
  });
}) satisfies Measure;

async function firstCardMs(browser: Browser, address: URL, person?: KnownPerson): Promise<number> {
  const phone = await BenchPhone.open(browser, address.origin);
  const { page } = phone;
  try {
    if (person) await signIn(page, person);
    return await phone.slowed(async () => {
      await page.goto(address.pathname, { waitUntil: 'commit' });
      const shownAt = await page.waitForFunction(() => {
        // A list draws its first rows unseen, to measure them.
        const isDrawn = document.querySelector('article')?.checkVisibility({ opacityProperty: true });
        return isDrawn && !window.phone?.splash?.visible ? performance.now() : false;
      });
      return Number(await shownAt.jsonValue());
    });
  } finally {
    await phone.close();
  }
}
