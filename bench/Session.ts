import type { Browser, Locator, Page } from '@playwright/test';
import type { Backend } from '../e2e/tools/backend.ts';
import { signIn, type KnownPerson } from '../e2e/tools/signIn.ts';
import { BenchPhone } from './BenchPhone.ts';
import { mean, percentile, type Figure } from './figures.ts';
import { scrollThrough, type Direction, type Scrolled } from './scrolling.ts';

/** "Near the display's rate": the 95th-percentile frame beside that of a bare list. */
const FRAME_AIM = 1.5;
/** The JavaScript in a frame beside that of a bare list: frames alone are mostly the browser's own work. */
const SCRIPT_AIMS = { mean: 1.5, slow: 2 };
/** "Memory levels off": the heap after the last row beside that after the first fifth. */
export const MEMORY_AIM = 1.2;
/** A gesture has no rows; it is compared with a bare list of so many. */
const ROWS_BESIDE_GESTURES = 500;

/** The default export of a file in `measures/`. */
export type Measure = (bench: Session) => Promise<void>;

/** What all measures of a run share. */
export interface Lab {
  browser: Browser;
  backend: Backend;
  /** Where the bare app is served. */
  bareUrl: string;
}

interface ScrollOptions {
  /** How many rows the list has; the bare list gets as many. */
  rows: number;
  direction?: Direction;
  /** Done about once a second while the list scrolls, such as sending a live event. */
  meanwhile?: () => Promise<unknown>;
}

/** What a measure works with: the seeded backend, a fresh phone, and the ways to measure. */
export class Session {
  readonly lab: Lab;
  readonly backend: Backend;
  readonly phone: BenchPhone;
  readonly page: Page;
  /** Adds a figure of the measure's own to the table. */
  readonly report: (figure: Figure) => void;
  readonly #bareLists = new Map<number, Scrolled>();
  #person: KnownPerson | null = null;

  constructor(lab: Lab, phone: BenchPhone, report: (figure: Figure) => void) {
    this.lab = lab;
    this.backend = lab.backend;
    this.phone = phone;
    this.page = phone.page;
    this.report = report;
  }

  /** Has the backend answer this path with so many rows, page by page: its seeded ones over and over. */
  longList(path: string, rows: number): Promise<void> {
    return this.backend.control('next', { method: 'GET', path, rows, times: 0 });
  }

  /** Starts the app at a path and returns when the first screen stands. One measure is one person. */
  async open(path: string, person: KnownPerson = 'ada'): Promise<void> {
    if (!this.#person) await signIn(this.page, person);
    this.#person = person;
    await this.page.goto(path);
    await this.page.waitForFunction(() => window.phone?.splash?.visible === false);
  }

  /**
   * Scrolls a list to its end, reports frames and memory, and returns the slow frame's milliseconds. The locator
   * names the list or anything in it.
   */
  async scroll(
    name: string,
    list: Locator,
    { rows, direction = 'down', meanwhile }: ScrollOptions,
  ): Promise<number> {
    const chores: Promise<unknown>[] = [];
    const timer = meanwhile && setInterval(() => chores.push(meanwhile()), 1000);
    const { frames, scripts, screens, heapMb } = await scrollThrough(this.phone, list, direction).finally(
      () => clearInterval(timer),
    );
    await Promise.all(chores);
    const slowFrameMs = await this.#reportFrames(`${name}, ${Math.round(screens)} screens`, frames, rows);
    const bare = await this.#bareList(rows);
    for (const [kind, of] of [
      ['mean', mean],
      ['slow', slowFrame],
    ] as const) {
      const beside = { name: `bare list of ${rows}`, value: of(bare.scripts) };
      const script = { name: `${name}: script a frame, ${kind}`, value: of(scripts), unit: 'ms' };
      this.report({ ...script, beside, aim: SCRIPT_AIMS[kind] });
    }
    this.report({
      name: `${name}: heap at the end`,
      value: heapMb.atEnd,
      unit: 'MB',
      beside: { name: 'first fifth', value: heapMb.afterFirstFifth },
      aim: MEMORY_AIM,
    });
    return slowFrameMs;
  }

  /** Reports the frames of whatever moves while `act` runs; `e2e/tools/fingers.ts` drags and pinches. */
  async gesture(name: string, act: () => Promise<unknown>): Promise<number> {
    return this.#reportFrames(name, await this.phone.framesDuring(act), ROWS_BESIDE_GESTURES);
  }

  /** The milliseconds that `act` takes on the slowed processor. */
  time(act: () => Promise<unknown>): Promise<number> {
    return this.phone.slowed(async () => {
      const begun = performance.now();
      await act();
      return performance.now() - begun;
    });
  }

  async #reportFrames(name: string, frames: readonly number[], rows: number): Promise<number> {
    const value = slowFrame(frames);
    const beside = { name: `bare list of ${rows}`, value: slowFrame((await this.#bareList(rows)).frames) };
    this.report({ name: `${name}: slow frame`, value, unit: 'ms', beside, aim: FRAME_AIM });
    return value;
  }

  async #bareList(rows: number): Promise<Scrolled> {
    const known = this.#bareLists.get(rows);
    if (known) return known;
    const phone = await BenchPhone.open(this.lab.browser, this.lab.bareUrl);
    try {
      await phone.page.goto(`/list?rows=${rows}`);
      const scrolled = await scrollThrough(phone, phone.page.getByTestId('list'), 'down');
      this.#bareLists.set(rows, scrolled);
      return scrolled;
    } finally {
      await phone.close();
    }
  }
}

const slowFrame = (frames: readonly number[]) => percentile(frames, 0.95);
