import type { Locator, Page } from '@playwright/test';

export const button = (page: Page, name: string): Locator => page.getByRole('button', { name, exact: true });

export async function press(page: Page, ...names: string[]): Promise<void> {
  for (const name of names) await button(page, name).click();
}

/** Goes through the usual four steps with the fewest answers, and leaves by the last card. */
export async function completeOnboarding(page: Page): Promise<void> {
  await page.getByRole('textbox', { name: 'Your name' }).fill('Ben');
  await press(page, 'Next', 'Skip', 'Male', 'Next', 'Skip', 'Build Your Agent');
}
