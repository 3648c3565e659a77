import type { Page } from '@playwright/test';

/** Opens a path in the running app, as a tapped link does. */
export const openLink = (page: Page, path: string) =>
  page.evaluate((link) => window.phone?.links.receive(link), `kestova:/${path}`);
