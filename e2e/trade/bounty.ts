/*
 * Lets the trade journeys find visible text, compare balances with the server's own figure and
 * bring up list rows that need scrolling to appear.
 */
import { expect, type Locator, type Page } from '@playwright/test';
import type { Backend } from '../tools/backend.ts';

export const BALANCE = 1250;

export const shown = (within: Page | Locator, text: string | RegExp) =>
  within.getByText(text).filter({ visible: true }).first();

/** Asks the server itself, in the name of whoever uses the app. */
export async function balanceOn(backend: Backend): Promise<number> {
  // The header comes from a bounty/tasks request, so the app must have sent one first; without it
  // the authorization is empty.
  const [request] = await backend.requests({ path: 'bounty/tasks/*' });
  const headers = { authorization: request?.headers.authorization ?? '' };
  const answer = await (await fetch(`${backend.url}/api/v1/users/me/profile`, { headers })).json();
  return answer.data.balance;
}

/** Scrolls up and down again until the row has come. */
export const scrollUntil = (list: Locator, row: Locator) =>
  expect(async () => {
    for (const share of [0, 1]) {
      await list.evaluate(async (element, to) => {
        const scroller = [element, ...element.querySelectorAll('div')].find(
          (inner) => inner.scrollHeight > inner.clientHeight + 50,
        );
        if (scroller) scroller.scrollTop = to * scroller.scrollHeight;
        // The second frame starts after the first has been painted, so the list has reacted to the
        // scroll before the next step.
        await new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn)));
      }, share);
    }
    await expect(row).toBeVisible({ timeout: 300 });
  }).toPass({ intervals: [0] });
