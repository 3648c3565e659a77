import type { Page } from '@playwright/test';
import { press } from '../tools/locators.ts';

/** Goes through the usual four steps with the fewest answers, and leaves by the last card. */
export async function completeOnboarding(page: Page): Promise<void> {
  await page.getByRole('textbox', { name: 'Your name' }).fill('Ben');
  await press(page, 'Next', 'Skip', 'Male', 'Next', 'Skip', 'Build Your Agent');
}
