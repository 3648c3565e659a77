import type { Locator, Page } from '@playwright/test';

export const button = (within: Page | Locator, name: string | RegExp) =>
  within.getByRole('button', { name, exact: true }).filter({ visible: true });

/** Presses these buttons, one after the other. */
export async function press(page: Page, ...names: string[]): Promise<void> {
  for (const name of names) await button(page, name).click();
}

/** Answers an alert or a dialog that asks for a confirmation. */
export const answer = (page: Page, name: string) => button(page.getByRole('alertdialog'), name).click();

/** What the video on show does. */
export const videoOn = (page: Page) =>
  page
    .locator('video')
    .filter({ visible: true })
    .first()
    .evaluate(({ paused, muted, currentTime }: HTMLVideoElement) => ({ paused, muted, currentTime }));
