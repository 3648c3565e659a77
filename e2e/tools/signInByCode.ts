import type { Page } from '@playwright/test';

/** Signs in as a person would, from the first screen on. */
export async function signInByCode(page: Page, address: string): Promise<void> {
  await page.getByRole('button', { name: 'Continue with email' }).click();
  await page.getByRole('textbox', { name: 'Email' }).fill(address);
  await page.getByRole('button', { name: 'Sign up or log in' }).click();
  await page.getByRole('textbox', { name: 'Verification code' }).fill('424242');
  await page.getByRole('button', { name: 'Verify and continue' }).click();
}
