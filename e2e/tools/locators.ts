import type { Locator, Page } from '@playwright/test';

export const button = (within: Page | Locator, name: string | RegExp) =>
  within.getByRole('button', { name, exact: true }).filter({ visible: true });

/** Answers the system's alert. */
export const answer = (page: Page, name: string) => button(page.getByRole('alertdialog'), name).click();

/** What the video on show does. */
export const videoOn = (page: Page) =>
  page
    .locator('video')
    .filter({ visible: true })
    .first()
    .evaluate(({ paused, muted, currentTime }: HTMLVideoElement) => ({ paused, muted, currentTime }));
