import type { Browser, CDPSession, Page } from '@playwright/test';
import { skipPopups } from '../e2e/tools/popups.ts';
import { scriptPerFrame } from './scriptTime.ts';

/** About what a phone of the middle class is to a developer's computer. */
const SLOWDOWN = 4;

/** A browser of a phone's size that has never seen the app, with the instruments on it. */
export class BenchPhone {
  readonly page: Page;
  readonly #tools: CDPSession;

  private constructor(page: Page, tools: CDPSession) {
    this.page = page;
    this.#tools = tools;
  }

  static async open(browser: Browser, baseURL: string, locale = 'en-US'): Promise<BenchPhone> {
    const viewport = { width: 390, height: 844 };
    const context = await browser.newContext({ viewport, isMobile: true, hasTouch: true, locale, baseURL });
    await skipPopups(context);
    const page = await context.newPage();
    return new BenchPhone(page, await context.newCDPSession(page));
  }

  close = (): Promise<void> => this.page.context().close();

  /** Slows the processor for as long as the work takes. */
  async slowed<Result>(work: () => Promise<Result>): Promise<Result> {
    await this.#tools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
    try {
      return await work();
    } finally {
      await this.#tools.send('Emulation.setCPUThrottlingRate', { rate: 1 });
    }
  }

  /** The milliseconds of JavaScript in each frame that the work marks, at the computer's own speed. */
  async scriptsDuring(work: () => Promise<unknown>): Promise<number[]> {
    const browser = this.page.context().browser();
    if (!browser) return [];
    await browser.startTracing(this.page, { categories: ['devtools.timeline', 'blink.user_timing'] });
    await work();
    return scriptPerFrame(JSON.parse((await browser.stopTracing()).toString()).traceEvents);
  }

  /** The megabytes that stay in use. */
  async heapMb(): Promise<number> {
    await this.#tools.send('HeapProfiler.collectGarbage');
    const { usedSize } = await this.#tools.send('Runtime.getHeapUsage');
    return usedSize / 1e6;
  }

  /** How long each frame took, in milliseconds, while the work was done on the slowed processor. */
  framesDuring(work: () => Promise<unknown>): Promise<number[]> {
    return this.slowed(async () => {
      const recorder = await this.page.evaluateHandle(() => {
        const frames: number[] = [];
        let last: number | undefined;
        let request = requestAnimationFrame(function record(now) {
          if (last !== undefined) frames.push(now - last);
          last = now;
          request = requestAnimationFrame(record);
        });
        return { frames, stop: () => cancelAnimationFrame(request) };
      });
      await work();
      return recorder.evaluate(({ frames, stop }) => {
        stop();
        return frames;
      });
    });
  }
}
