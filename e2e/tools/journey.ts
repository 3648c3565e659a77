import { expect, test as base, type Page } from '@playwright/test';
import { Backend } from './backend.ts';
import { skipPopups } from './popups.ts';
import { signIn, type KnownPerson } from './signIn.ts';

export { expect };

class App {
  /** Console errors fail a journey, except those that it provokes. */
  readonly expectedErrors: RegExp[] = [];
  /** Lets the app greet with its popups, which journeys otherwise have seen. To be called before it is opened. */
  readonly allowPopups: () => Promise<void>;
  readonly #page: Page;

  constructor(page: Page, allowPopups: () => Promise<void>) {
    this.#page = page;
    this.allowPopups = allowPopups;
  }

  /** Opens a path of the app as a cold start and returns when the first screen stands. */
  async open(path = '/'): Promise<void> {
    await this.#page.goto(path);
    await this.#page.waitForFunction(() => window.phone?.splash?.visible === false);
  }

  /** Gives this browser a session, without going through the screens. To be called before the app is opened. */
  signIn = (person: KnownPerson): Promise<void> => signIn(this.#page, person);

  /** For journeys in which something fails on purpose. */
  expectErrors(...patterns: RegExp[]): void {
    this.expectedErrors.push(...patterns);
  }
}

type Prepared = { [Name in keyof SimulatedPhone]?: Partial<SimulatedPhone[Name]> };

class Phone {
  readonly #page: Page;

  constructor(page: Page) {
    this.#page = page;
  }

  /** Sets what the phone is like before the app starts: `prepare({ push: { permission: 'denied' } })`. */
  async prepare(state: Prepared): Promise<void> {
    await this.#page.addInitScript((prepared) => Object.assign(window, { phone: prepared }), state);
  }

  /**
   * Reads or drives the running phone: `use((phone) => phone.badge.count)`. The function runs in the browser and
   * takes what it needs from here as text: `use((phone, url) => phone.links.receive(url), url)`.
   */
  async use<Result>(
    act: (phone: SimulatedPhone, text: string) => Result | Promise<Result>,
    text = '',
  ): Promise<Result> {
    const phone = await this.#page.waitForFunction(() => window.phone);
    return phone.evaluate(act, text);
  }
}

interface Fixtures {
  app: App;
  phone: Phone;
  /** Starts every journey with the same data. */
  backend: Backend;
}

export const test = base.extend<Fixtures, { server: Backend }>({
  server: [
    async ({}, use) => {
      const server = await Backend.start();
      await use(server);
      server.stop();
    },
    { scope: 'worker' },
  ],
  baseURL: ({ server }, use) => use(server.url),
  backend: [
    async ({ server }, use) => {
      await server.control('reset');
      await use(server);
    },
    { auto: true },
  ],
  app: [
    async ({ page }, use) => {
      const skipping = await skipPopups(page);
      const app = new App(page, () => skipping.dispose());
      const errors: string[] = [];
      page.on('pageerror', (error) => errors.push(error.stack ?? error.message));
      page.on('console', (message) => {
        if (message.type() === 'error') errors.push(message.text());
      });
      await use(app);
      const unexpected = errors.filter((error) => !app.expectedErrors.some((pattern) => pattern.test(error)));
      expect(unexpected, 'console errors').toEqual([]);
    },
    { auto: true },
  ],
  phone: ({ page }, use) => use(new Phone(page)),
});
