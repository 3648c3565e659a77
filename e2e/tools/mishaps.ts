import type { Locator, Page } from '@playwright/test';

export const pressTwiceAtOnce = (target: Locator) =>
  target.evaluate((element: HTMLElement) => {
    element.click();
    element.click();
  });

/** Cut by the server, a kept-alive connection is tried again by the browser, and the app would never notice. */
export const loseNextAnswer = (page: Page, address: string) =>
  page.route(address, (route) => route.fetch().then(() => route.abort()), { times: 1 });
