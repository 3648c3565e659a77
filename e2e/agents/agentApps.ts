import { expect, type Locator, type Page } from '@playwright/test';
import { button } from '../tools/locators.ts';
import { scrollUntil } from '../trade/bounty.ts';

export const tab = (page: Page, name: string) => button(page.getByTestId('agent-app-tab-bar'), name);

export const header = (page: Page) => page.getByTestId('agent-app-header').filter({ visible: true });

export const goBack = (page: Page) => header(page).getByTestId('agent-app-header-back').click();

/** Scrolls to the end of a list, page after page, and finds its last row above the tab bar. */
export async function expectClearOfTabBar(page: Page, list: Locator, lastRow: Locator): Promise<void> {
  const bar = await page.getByTestId('agent-app-tab-bar').boundingBox();
  await expect(async () => {
    await scrollUntil(list, lastRow);
    const row = await lastRow.boundingBox();
    expect(row && row.y + row.height).toBeLessThanOrEqual(bar?.y ?? 0);
  }).toPass({ intervals: [0] });
}
