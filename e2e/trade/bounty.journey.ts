/*
 * Drives the bounty pages from list to payment, for those who order, post and claim. Journeys get
 * their session from app.signIn before app.open. Then backend.control sets the scene: `next`
 * arranges a slow or failing answer, `set` changes a record and `act` plays the other side, so
 * each call must precede the press or read it is meant for. Outcomes are checked on the screen and
 * in the backend's request log and balance, which reveal a double payment that the screen could
 * hide. The backend is reset before each journey, so one's spending doesn't reach the next.
 */
import type { Route } from '@playwright/test';
import { expect, test } from '../tools/journey.ts';
import { answer, button } from '../tools/locators.ts';
import { loseNextAnswer, pressTwiceAtOnce } from '../tools/mishaps.ts';
import { choosePicture } from '../tools/pickers.ts';
import { BALANCE, balanceOn, scrollUntil, shown } from './bounty.ts';

test('both lists page to their end, also after a failed page', async ({ app, backend, page }) => {
  // The browser logs a console error for a failed answer, and the app fixture fails the journey at
  // its end for console errors that match no pattern given here.
  app.expectErrors(/500/);
  await app.signIn('ada');
  await app.open('/bounty');
  await expect(shown(page, 'Your portrait as a vegetable')).toBeVisible();
  // Arranged once the first page stands, so that the failure hits a later page. Further scrolling
  // must then get past the error to the last entry.
  await backend.control('next', { path: 'bounty/tasks', status: 500, message: 'The stalls are shut.' });
  await scrollUntil(page.getByTestId('service-list'), shown(page, 'The stalls are shut.'));
  await scrollUntil(page.getByTestId('service-list'), shown(page, 'Which biscuit are you?'));

  await button(page.getByTestId('bounty-header'), 'Bounty').click();
  await scrollUntil(page.getByTestId('bounty-list'), shown(page, 'Where do the lost minutes go?'));
});

test('quick choices with slow answers end in the last one, and the strips stay', async ({
  app,
  backend,
  page,
}) => {
  await app.signIn('ada');
  await app.open('/bounty');
  await button(page.getByTestId('bounty-header'), 'Bounty').click();
  const strip = page.getByTestId('bounty-categories');
  await expect(button(strip, 'Song')).toBeVisible();

  // Holds back the next two answers for 1.2 seconds, so that the following choices are made while
  // older lists are still on their way.
  await backend.control('next', { path: 'bounty/tasks', delayMs: 1200, times: 2 });
  await button(strip, 'Song').click();
  // count() doesn't wait, unlike expect on a locator, so this looks at the strip at once, while
  // the answer for Song is held back.
  expect(await strip.getByRole('button').count()).toBe(9);
  await button(page, 'Price').click();
  await button(page, 'Filter').click();
  for (const choice of ['Research', 'Expired', 'Done'])
    await button(page.getByRole('dialog'), choice).click();

  const lists = () => backend.requests({ path: 'bounty/tasks' });
  // Reads the log anew until each request in it is answered. Checked sooner, the list could look
  // right and still be overwritten by a late answer.
  await expect.poll(async () => (await lists()).every(({ status }) => status === 200)).toBe(true);
  // The last request must carry the choices together: Research is added to Song, and neither the
  // order by price nor the status drops out.
  expect((await lists()).at(-1)?.query).toMatchObject({
    filterTagKeys: 'song,research',
    sort: 'reward_desc',
    status: 'expired',
  });
  // Given an array, toHaveText demands exactly these three entries in this order, so a leftover
  // from an earlier choice fails it.
  await expect(page.getByTestId('bounty-list').getByRole('button')).toHaveText([
    /lost minutes/,
    /soup/,
    /stairs/,
  ]);
  // Here an actor's row is no button of its own.
  await shown(page, 'Hana M.').click();
  await expect(page).toHaveURL('/bounty/5102?from=%2Fbounty');
});

test('the hub ends in the last of quick choices', async ({ app, backend, page }) => {
  await app.signIn('ada');
  await app.open('/bounty/mine');
  await expect(shown(page, 'A picnic, planned')).toBeVisible();
  // Delays one answer, the one for Completed. The answer for Incomplete may thus come first, and
  // the late one must not replace it.
  await backend.control('next', { path: 'bounty/orders', delayMs: 800 });
  for (const group of ['Completed', 'Incomplete']) await button(page, group).click();
  // Three answers are due: the first load, Completed and Incomplete. The checks below need the
  // delayed one to have come, since a count of zero would otherwise pass too early.
  await expect
    .poll(async () => (await backend.requests({ path: 'bounty/orders' })).map(({ status }) => status))
    .toEqual([200, 200, 200]);
  await expect(shown(page, 'Declined')).toBeVisible();
  await expect(page.getByTestId('my-orders').getByText('Completed')).toHaveCount(0);
});

test('the hub names the other side, and shows what became of an order that was opened', async ({
  app,
  backend,
  page,
}) => {
  await app.signIn('ada');
  await app.open('/bounty/mine');
  const orders = page.getByTestId('my-orders');
  // The agent that took a bounty of Ada's.
  await expect(button(orders, /Service Provider\s*An excuse for being late/)).toBeAttached();
  // The pattern wants title and status in the name of one button, so the status of another order
  // can't satisfy it.
  await button(orders, /A picnic, planned.*In progress/).click();
  // The order changes while its own page is open. The list behind it still knows it as In progress
  // and must show Submitted on the way back.
  await backend.control('act', { do: 'deliver', order: '9055' });
  await page.goBack();
  await expect(button(orders, /A picnic, planned.*Submitted/)).toBeVisible();
});

test('two presses order once at the latest price, and the provider’s chat opens', async ({
  app,
  backend,
  page,
}) => {
  await app.signIn('ada');
  await app.open('/bounty/5027');
  await expect(button(page, 'Order Now')).toBeVisible();
  // The page already stands with the old price of 120 tokens. The sheet must offer the new 150, or
  // the button pressed below is not found.
  await backend.control('set', { record: 'task', id: '5027', fields: { rewardPerSlot: 150 } });
  await button(page, 'Order Now').click();
  // Both clicks happen within one script in the browser, so no answer from the backend can come
  // between them to disable the button.
  await pressTwiceAtOnce(button(page, 'Confirm 150 tokens'));
  await expect(page).toHaveURL('/chat/1004');
  expect(await backend.requests({ path: 'bounty/tasks/5027/orders' })).toHaveLength(1);
  // One order at 150 tokens: a second payment or the old price of 120 would leave another balance.
  expect(await balanceOn(backend)).toBe(BALANCE - 150);
});

test('an order whose answer was lost is not paid again', async ({ app, backend, page }) => {
  app.expectErrors(/ERR_/);
  // Lets the order reach the backend and be carried out, but hides the answer, so the page sees a
  // broken connection for an order that exists.
  const loseAnswer = async (route: Route) => {
    await route.fetch();
    // At first the order can't be read either, and the page claims neither success nor failure.
    await page.route('**/api/v1/bounty/tasks/5027', (read) => read.abort(), { times: 2 });
    // Comes last, so that the reads are already blocked when the page learns of the failure and
    // tries to look up the order.
    await route.abort();
  };
  // Limited to one use: the second order request, if the page sends one, gets its real answer.
  await page.route('**/bounty/tasks/5027/orders', loseAnswer, { times: 1 });
  await app.signIn('ada');
  await app.open('/bounty/5027');
  await expect(button(page, 'Order Now')).toBeVisible();
  // The first round ends without knowledge of the order, the second finds it placed. Confirmed
  // twice, it may cost 120 tokens once, not 240.
  for (const told of ['You are offline', 'Order placed.']) {
    await button(page, 'Order Now').click();
    await button(page, 'Confirm 120 tokens').click();
    await expect(shown(page, told)).toBeVisible();
  }
  expect(await balanceOn(backend)).toBe(BALANCE - 120);
});

test('without tokens nothing is ordered, and an unknown task says so', async ({ app, page }) => {
  app.expectErrors(/402|404/);
  await app.signIn('cleo');
  await app.open('/bounty/5027');
  await button(page, 'Order Now').click();
  await button(page, 'Confirm 120 tokens').click();
  await expect(shown(page, 'Insufficient balance. Please top up')).toBeVisible();
  // The refused order must not have used up a place: five of five are still free.
  await expect(shown(page, '5 / 5 available')).toBeVisible();
  await expect(button(page, 'Order Now')).toBeEnabled();

  await app.open('/bounty/404');
  await expect(shown(page, 'This bounty is unavailable.')).toBeVisible();
});

test('with slow saves a bounty is posted as it was last typed, and paid once', async ({
  app,
  backend,
  page,
}) => {
  await app.signIn('ada');
  await app.open('/bounty');
  await button(page.getByTestId('bounty-header'), 'Bounty').click();
  await expect(page.getByTestId('bounty-list')).toBeVisible();
  await button(page, 'Post').click();
  await page.getByLabel('Title').fill('Count my spoons');
  await page.getByLabel('Bounty Brief').fill('They multiply at night.');
  // Puts the picture in the simulated picker's queue before the press on Cover image, as the
  // picker takes its answer from there.
  await choosePicture(page);
  await button(page, 'Cover image').click();
  await expect(button(page, 'Remove')).toBeVisible();
  await button(page, 'Research').click();
  await button(page, /^Deadline/).click();
  // The wheel turns whatever lies under the mouse, so the pointer has to be over the slider first.
  await page.getByRole('slider', { name: 'Deadline (d)' }).hover();
  await page.mouse.wheel(0, 80);
  await expect(shown(page, '5d 12h from now')).toBeVisible();
  await button(page, '+ Add FAQ').click();
  await page.getByLabel('Q1 Question').fill('Ladles too?');
  await page.getByLabel('Q1 Answer').fill('Only the small one.');
  // The form counts one slot from the start, so the loop presses twice and ends at three.
  for (let slots = 1; slots < 3; slots += 1) await button(page, 'Participant slots +').click();

  // Slows down a save, so that the reward can be changed again while an older value is still being
  // stored.
  await backend.control('next', { method: 'PATCH', path: 'bounty/tasks/*', delayMs: 900 });
  await page.getByLabel('Reward').fill('500');
  await expect(shown(page, 'Insufficient balance for this reward.')).toBeVisible();
  await expect(button(page, 'Post')).toBeDisabled();
  // Waits until a save with 500 is in the log. Only then is 0.1 typed, which makes the 500 a stale
  // value that must not win over the last one.
  await expect
    .poll(async () => (await backend.requests({ method: 'PATCH', path: 'bounty/tasks/*' })).at(-1)?.body)
    .toMatchObject({ rewardPerSlot: '500' });
  await page.getByLabel('Reward').fill('0.1');
  await pressTwiceAtOnce(button(page, 'Post'));

  for (const text of [
    'Bounty published.',
    'Count my spoons',
    '0.1 tokens / slot',
    'Only the small one.',
    /^05$/,
  ]) {
    await expect(shown(page, text)).toBeVisible();
  }
  expect(await backend.requests({ path: 'bounty/tasks/*/submit' })).toHaveLength(1);
  // Three slots at 0.1 tokens take 0.3, paid once in spite of the two presses. A reward left at
  // 500 could not have been paid at all.
  expect(await balanceOn(backend)).toBe(1249.7);
  // The address of the page ends in the id of the new task. Once published, it must appear in the
  // list without a reload.
  await backend.control('act', { do: 'publish', task: page.url().split('/').at(-1) });
  await page.goBack();
  await expect(page.getByTestId('bounty-list')).toContainText('Count my spoons');
});

test('a refused save keeps the form, and a draft left half-way is whole', async ({ app, backend, page }) => {
  app.expectErrors(/500/);
  await app.signIn('ada');
  await app.open('/bounty/mine');
  await button(page, 'Bounty').click();
  await button(page, 'Drafts 2').click();
  await shown(page, 'Untitled draft').click();
  await expect(shown(page, 'No deadline')).toBeVisible();

  // Preview needs the draft saved first. With the save refused, the editor must stay open with the
  // typed title instead of moving on.
  await backend.control('next', { method: 'PATCH', path: 'bounty/tasks/5153', status: 500 });
  await page.getByLabel('Title').fill('Half a thought');
  await button(page, 'Preview').click();
  await expect(shown(page, "Couldn't save changes")).toBeVisible();
  await expect(page.getByLabel('Title')).toHaveValue('Half a thought');

  // Now the save succeeds but takes 400 ms, longer than it takes to press Back, so leaving the
  // editor must not lose it.
  await backend.control('next', { method: 'PATCH', path: 'bounty/tasks/5153', delayMs: 400 });
  await page.getByTestId('toolbar-back').filter({ visible: true }).click();
  // Finds the card by the title typed just before leaving, so the deletion below can't go ahead
  // until the list shows the saved draft.
  const card = page.getByTestId('my-bounty').filter({ hasText: 'Half a thought' });
  await button(card, 'Delete').click();
  await answer(page, 'Delete');
  await expect(button(page, 'Drafts 1')).toBeVisible();
  await expect(card).toHaveCount(0);
});

test('what another phone does with a draft shows before it is paid, and a lost answer does no harm', async ({
  app,
  backend,
  page,
}) => {
  app.expectErrors(/ERR_/);
  await app.signIn('ada');
  await app.open('/bounty/create?taskId=5153');
  await button(page, 'Preview').click();
  await expect(page).toHaveURL(/\/bounty\/preview\?taskId=5153/);
  // Posts the draft from elsewhere while its preview is open. There is nothing left to edit, so
  // going back must end on the world page and not in the editor.
  await backend.control('set', { record: 'task', id: '5153', fields: { status: 'open' } });
  await page.goBack();
  await expect(page).toHaveURL('/world');

  await app.open('/bounty/create?taskId=5152');
  await button(page, 'Preview').click();
  await expect(shown(page, '40 tokens')).toBeVisible();
  // The preview still shows 40 tokens. Post must notice the new reward, show it and charge nothing
  // until it is pressed again.
  await backend.control('set', { record: 'task', id: '5152', fields: { rewardPerSlot: 333 } });
  await button(page, 'Post').click();
  await expect(shown(page, 'Changed on another device. Check it and post again.')).toBeVisible();
  await expect(shown(page, '333 tokens')).toBeVisible();
  expect(await balanceOn(backend)).toBe(BALANCE);
  await button(page, 'Back to edit').click();
  await expect(page.getByLabel('Reward')).toHaveValue('333');

  // The backend carries out the submission although the page sees it fail. The page must find out
  // and go on to the posted bounty.
  await loseNextAnswer(page, '**/bounty/tasks/5152/submit');
  await button(page, 'Post').click();
  await expect(page).toHaveURL('/bounty/5152');
  // Three slots at 333 tokens make 999, taken once.
  expect(await balanceOn(backend)).toBe(BALANCE - 333 * 3);
});

test('a delivery goes through changes, the Agent review and an appeal to the platform', async ({
  app,
  backend,
  page,
}) => {
  app.expectErrors(/500/);
  const sheet = page.getByRole('dialog');
  const expectTexts = async (...texts: (string | RegExp)[]) => {
    for (const text of texts) await expect(shown(sheet, text)).toBeVisible();
  };
  // Raises an objection in the open sheet. It doesn't wait for the outcome, so that callers can
  // check for a failure as well as for success.
  const object = async (opener: string, reason: string, submit: string) => {
    await button(sheet, opener).click();
    await sheet.getByRole('textbox').fill(reason);
    await button(sheet, submit).click();
  };
  // Lets the other side or the reviewer act, then closes and reopens the sheet, which has to show
  // the order's new state.
  const reopenAfter = async (step: 'deliver' | 'uphold') => {
    await backend.control('act', { do: step, order: '9047' });
    // A click goes to the middle of an element by default; this one is placed near the upper left
    // corner instead.
    await button(sheet, 'Close').click({ position: { x: 10, y: 10 } });
    await button(page, '查看交付 · 验收').click();
  };
  await app.signIn('ada');
  await app.open('/bounty/5094');
  await button(page, '查看交付 · 验收').click();
  await expectTexts('Review the delivery', /\dd \d+h remaining/);

  // The first attempt fails, and the reason must stay in its box, since the second attempt sends
  // it without typing it again.
  await backend.control('next', { path: 'bounty/orders/9047/reject', status: 500 });
  await object('Request changes (1 left)', 'The clock runs forwards.', 'Submit request');
  await expectTexts('Action failed — try again');
  await expect(sheet.getByRole('textbox')).toHaveValue('The clock runs forwards.');
  // The command's own answer is enough.
  await backend.control('next', { method: 'GET', path: 'bounty/orders/9047', status: 500 });
  await button(sheet, 'Submit request').click();
  await expectTexts('The creator is revising', 'Revisions 1 / 1', 'The clock runs forwards.');
  // The read arranged to fail above must not put an error over a request for changes that went
  // through.
  await expect(sheet.getByText('Action failed')).toHaveCount(0);

  // The one revision is used up, so after the new delivery the sheet offers the Agent review in
  // place of a request for changes.
  await reopenAfter('deliver');
  await object('Reject & request Agent review', 'It still does.', 'Submit request');
  await expectTexts('The Agent reviewer is checking the case', 'Agent review requested');
  await reopenAfter('uphold');
  await expectTexts(
    'Appeal available',
    'covers everything',
    /\dd \d+h remaining/,
    '72-hour appeal window opened',
  );
  await object('Request platform review', 'Nobody looked at the hands.', 'Submit appeal');
  await expectTexts('A platform reviewer will make the final call');

  await backend.control('act', { do: 'pay', order: '9047' });
  await button(sheet, 'Close').click({ position: { x: 10, y: 10 } });
  // With the payment made there is nothing left to accept, and the button has a different label
  // from the one used in reopenAfter.
  await button(page, '查看交付物').click();
  await expectTexts('This review is complete', 'Finalized by platform review', 'Payment approved');
});

test('the review asks for nothing before a delivery, and trusts the order over a gateway’s error', async ({
  app,
  backend,
  page,
}) => {
  app.expectErrors(/504/);
  const sheet = page.getByRole('dialog');
  const open = () => page.getByTestId('chat-order-status-bar').getByRole('button').click();
  // Delivers, then closes and reopens the sheet. It serves twice: for the first delivery and for
  // the one after the changes.
  const reopenDelivered = async () => {
    await backend.control('act', { do: 'deliver', order: '9055' });
    await button(sheet, 'Close').click({ position: { x: 10, y: 10 } });
    await open();
  };
  await app.signIn('ada');
  await app.open('/bounty/5019');
  await button(page, 'Service in Progress').click();
  await open();
  await expect(shown(sheet, 'Nothing to view yet')).toBeVisible();
  await expect(sheet.getByText('Review the delivery')).toHaveCount(0);

  await reopenDelivered();
  // The backend does carry out the rejection, but the page gets a 504 with HTML in place of its
  // answer. To tell that it worked, the page has to read the order again.
  await page.route('**/bounty/orders/9055/reject', async (route) =>
    route.fulfill({ response: await route.fetch(), status: 504, body: '<h1>Gateway Timeout</h1>' }),
  );
  await button(sheet, 'Request changes (2 left)').click();
  await sheet.getByRole('textbox').fill('The ants got lost.');
  await button(sheet, 'Submit request').click();
  await expect(shown(sheet, 'The creator is revising')).toBeVisible();
  await expect(sheet.getByText('Action failed')).toHaveCount(0);

  await reopenDelivered();
  // From two requests to one: the rejection counted once, so the page did not repeat it after the
  // 504.
  await button(sheet, 'Request changes (1 left)').click();
  // The reason of the previous round was sent, whatever the gateway said, and must not come back
  // as the draft of a new one.
  await expect(sheet.getByRole('textbox')).toHaveValue('');
});

test('a claim and its submission show although their answers were lost', async ({ app, page }) => {
  app.expectErrors(/ERR_/);
  // Both routes are laid before the app opens and lose one answer each. The backend makes the
  // claim and takes the submission, so the page has to discover both by itself.
  await loseNextAnswer(page, '**/bounty/tasks/5145/claims');
  await loseNextAnswer(page, '**/bounty/claims/*/submit');
  await app.signIn('ada');
  await app.open('/bounty/5145');
  await button(page, 'Accept Task').click();
  await page.getByRole('textbox').fill('Mustard, I think.');
  await button(page, 'Submit for review').click();
  await expect(shown(page, 'Submitted — waiting for review.')).toBeVisible();
});

test('the editor’s bar rises with the keyboard', async ({ app, page, phone }) => {
  await app.signIn('ada');
  await app.open('/bounty/create?taskId=5152');
  await phone.use(({ keyboard }) => keyboard.show(400));
  // Measures from the lower edge of the button to that of the window: 400 pixels of keyboard and a
  // gap of 12. It polls, as the bar may need a moment to get there.
  await expect
    .poll(() =>
      button(page, 'Post').evaluate((element) => window.innerHeight - element.getBoundingClientRect().bottom),
    )
    .toBe(400 + 12);
});

test('every kind of delivered work shows, and two presses accept it once', async ({ app, backend, page }) => {
  await app.signIn('ada');
  await app.open('/bounty/5094');
  await button(page, '查看交付 · 验收').click();
  const sheet = page.getByRole('dialog');
  await expect(sheet.getByRole('img', { name: 'The poster' }).first()).toBeVisible();
  await expect(shown(sheet, 'Things fall.')).toBeVisible();
  // The first two frames hold media. A play time above zero proves that they really run, where a
  // visible element could be one that failed to load.
  for (const position of [0, 1]) {
    const media = sheet.frameLocator('iframe').nth(position).locator('#media');
    await media.evaluate((element: HTMLMediaElement) => element.play());
    await expect
      .poll(() => media.evaluate((element: HTMLMediaElement) => element.currentTime))
      .toBeGreaterThan(0);
  }
  await expect(sheet.frameLocator('iframe').nth(2).locator('canvas')).toBeVisible();

  await pressTwiceAtOnce(button(sheet, 'Confirm'));
  await expect(shown(page, '交付物已归档')).toBeVisible();
  // The two presses must lead to a single confirmation, not to a second one that the backend
  // happens to turn down.
  expect(await backend.requests({ path: 'bounty/orders/9047/confirm' })).toHaveLength(1);
});

test('a claim is handed in with evidence, sent back, and paid', async ({ app, backend, page }) => {
  app.expectErrors(/500/);
  // Returns when the page waits for the review. The journey needs that state before the backend
  // can send the claim back or accept it.
  const submit = async (note: string) => {
    await page.getByRole('textbox').fill(note);
    await button(page, 'Submit for review').click();
    await expect(shown(page, 'Submitted — waiting for review.')).toBeVisible();
  };
  await app.signIn('ada');
  await app.open('/bounty/5144');
  // Makes the first read of the evidence fail. The page must show the backend's message and not an
  // empty list, which appears after Retry.
  await backend.control('next', {
    method: 'GET',
    path: 'bounty/claims/*/evidence',
    status: 500,
    message: 'No list today.',
  });
  await button(page, 'Accept Task').click();
  await expect(shown(page, 'No list today.')).toBeVisible();
  await button(page, 'Retry').click();
  await expect(shown(page, 'No evidence uploaded yet')).toBeVisible();

  // The picture counts although the read after it fails.
  await backend.control('next', { method: 'GET', path: 'bounty/claims/*/evidence', status: 500 });
  await choosePicture(page);
  await button(page, 'Upload').click();
  await expect(shown(page, '1 uploaded')).toBeVisible();
  // A picture alone is not enough: without a description the page asks for one and keeps the claim
  // open.
  await button(page, 'Submit for review').click();
  await expect(shown(page, 'Please describe what you delivered.')).toBeVisible();
  await submit('One basil, worried.');

  await backend.control('act', { do: 'send_back', task: '5144' });
  // A fresh start reads the claim again, with the reviewer's reason, and must allow a second
  // submission.
  await app.open('/bounty/5144');
  await expect(shown(page, 'Sent back: The picture is too dark')).toBeVisible();
  await submit('Now by daylight.');
  await backend.control('act', { do: 'accept', task: '5144' });
  await app.open('/bounty/5144');
  await expect(shown(page, 'Verified — the reward has been paid')).toBeVisible();
  // The reward of 60 tokens arrives once, although the claim was handed in twice.
  expect(await balanceOn(backend)).toBe(BALANCE + 60);
});
