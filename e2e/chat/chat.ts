/*
 * Locators and gestures that chat journeys share. The functions that act find their target through
 * the two locators at the top, so a renamed field or timeline is changed in one place.
 */
import { expect, type Locator, type Page } from '@playwright/test';

export const composerOf = (page: Page): Locator => page.getByRole('textbox', { name: 'Message input' });
export const timelineOf = (page: Page): Locator => page.getByTestId('chat-timeline');

/** The consent to AI data sharing, as if given earlier. To be called before the app is opened. */
export async function giveConsent(page: Page): Promise<void> {
  // Runs before the page's own scripts on each load, reloads included, and in frames too, hence
  // the check for the top window.
  await page.addInitScript(() => {
    const consent = { accepted: true, version: '2026-06-17-ai-data-sharing-v1' };
    if (window === window.top)
      localStorage.setItem('kestova:privacy:ai-data-sharing:v1', JSON.stringify(consent));
  });
}

export async function say(page: Page, text: string): Promise<void> {
  await composerOf(page).fill(text);
  await page.getByRole('button', { name: 'Send message' }).click();
}

export const longPress = (target: Locator): Promise<void> => target.click({ delay: 600 });

/** Scrolls the conversation back until the text shows. */
export async function scrollUpTo(page: Page, text: string): Promise<Locator> {
  const found = timelineOf(page).getByText(text).first();
  await expect(async () => {
    await timelineOf(page).evaluate((list) => {
      // Takes the first element that can scroll, the timeline itself or a div inside it. Each
      // attempt moves 300 pixels up and looks for at most 50 ms, so messages loaded on the way are
      // found too.
      const scrollers = [list, ...list.querySelectorAll('div')];
      scrollers.find((each) => /auto|scroll/.test(getComputedStyle(each).overflowY))?.scrollBy(0, -300);
    });
    await expect(found).toBeInViewport({ timeout: 50 });
  }).toPass({ intervals: [0] });
  return found;
}
