/*
 * Walks through the life of bounty orders: opening what was delivered, sending it back or
 * confirming it, appealing the outcome, adding evidence, publishing a draft and browsing a chat's
 * archive. Each test starts signed in as ada and steers the backend through its control calls,
 * which arm a failure, a delay or a change just before the step that should meet it. What the
 * screen says is then often checked against the requests that the backend recorded, because a
 * message alone does not show how often something was sent.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../tools/journey.ts';
import { openLink } from '../tools/links.ts';
import { answer, button } from '../tools/locators.ts';
import { loseNextAnswer, pressTwiceAtOnce } from '../tools/mishaps.ts';
import { choosePicture } from '../tools/pickers.ts';
import { BALANCE, balanceOn, scrollUntil, shown } from './bounty.ts';

/**
 * A click fails when its locator matches several elements, so back buttons of hidden screens are
 * filtered out first.
 */
const goBack = (page: Page) => page.getByTestId('toolbar-back').filter({ visible: true }).click();

test.beforeEach(({ app }) => app.signIn('ada'));

test('every kind of delivered item opens, and a link may name an earlier version', async ({
  app,
  backend,
  page,
  phone,
}) => {
  await app.open('/bounty/orders/9046/deliverable');
  await expect(shown(page, '3.0')).toBeVisible();
  // The frame is looked up anew at each use, so this one locator serves both the rules and the
  // game, which open in turn.
  const inFrame = page.locator('iframe').contentFrame();
  for (const [item, address, content] of [
    ['The poster', /image-preview\?url=/, page.locator('img').filter({ visible: true }).last()],
    ['The rules', /webview\?/, inFrame.getByText('Things fall.')],
    ['Four bars, slowly', /player\?.*kind=audio/, button(page, /^(Play|Pause)/).first()],
    ['The film', /player\?.*kind=video/, page.locator('video')],
    ['The game', /webview\?/, inFrame.locator('body')],
  ] as const) {
    await button(page, item).click();
    await expect(page).toHaveURL(address);
    await expect(content).toBeVisible();
    // The next item's button is on the deliverable page, so each round has to end there.
    await page.goBack();
  }
  await button(page, 'Copy').click();
  await expect(shown(page, 'Copied')).toBeVisible();
  expect(await phone.use(({ clipboard }) => clipboard.text)).toBe('9046');

  // The id of a delivery record is not fixed in the test, so it is read from the order with the
  // app's own authorization. The first record has to be version 1.0 for the checks below to hold.
  const [request] = await backend.requests({ path: 'bounty/orders/9046' });
  const headers = { authorization: request?.headers.authorization ?? '' };
  const { data } = await (await fetch(`${backend.url}/api/v1/bounty/orders/9046`, { headers })).json();
  await openLink(page, `/bounty/orders/9046/deliverable?record=${data.order.deliveryRecords[0].id}`);
  await expect(shown(page, '1.0')).toBeVisible();
  await expect(shown(page, 'Revision requested')).toBeVisible();
});

test('a refused send-back keeps its reason, the next delivery shows on return, and a confirmation pays once', async ({
  app,
  backend,
  page,
}) => {
  app.expectErrors(/500|ERR_/);
  await app.open('/bounty/orders/9053/deliverable');
  const reason = page.getByRole('textbox');
  // The same label opens the reason field and later submits it, so this first press sends nothing
  // yet.
  await button(page, 'Send back').click();
  await reason.fill('  ');
  await expect(button(page, 'Send back')).toBeDisabled();
  // The outer spaces matter: after the failure the field must still hold the text exactly as
  // typed, while the request that succeeds carries it trimmed.
  await reason.fill(' Too brisk for barley. ');
  await backend.control('next', { path: 'bounty/orders/9053/reject', status: 500 });
  await button(page, 'Send back').click();
  await answer(page, 'Send back');
  await expect(shown(page, 'Action failed — try again')).toBeVisible();
  await expect(reason).toHaveValue(' Too brisk for barley. ');

  await button(page, 'Send back').click();
  await answer(page, 'Send back');
  await expect(shown(page, 'Revision requested')).toBeVisible();
  // The reject path is called twice, first refused and then accepted, so the last request is the
  // one to compare.
  expect((await backend.requests({ path: 'bounty/orders/9053/reject' })).at(-1)?.body).toEqual({
    reason: 'Too brisk for barley.',
  });

  await shown(page, 'Check Service Order').click();
  await expect(shown(page, 'Order info')).toBeVisible();
  // The new version is delivered while the order page covers the deliverable. Going back must
  // therefore fetch again, or the old version would stay on screen instead of 2.0.
  await backend.control('act', { do: 'deliver', order: '9053' });
  await page.goBack();
  await expect(shown(page, '2.0')).toBeVisible();

  await openLink(page, '/bounty/orders/9046/deliverable');
  await button(page, 'Confirm').click();
  // Cancelling must send nothing. The count of one at the end covers this as well as the lost
  // answer: a request sent from here, or a second confirmation after the loss, would make it two.
  await answer(page, 'Cancel');
  await loseNextAnswer(page, '**/bounty/orders/9046/confirm');
  await button(page, 'Confirm').click();
  await answer(page, 'Confirm');
  await expect(shown(page, 'Approved')).toBeVisible();
  await expect(button(page, 'Confirm')).toHaveCount(0);
  expect(await backend.requests({ path: 'bounty/orders/9046/confirm' })).toHaveLength(1);

  await shown(page, 'Check Service Order').click();
  await button(page, 'Purchase again').click();
  await expect(page).toHaveURL('/bounty/5020?from=order-detail');
});

// The same late reason is tried from three entrances. In the chat and on the page the opener's
// label also submits and a question follows; the review is reached through the order details, has
// its own submit button and asks nothing.
for (const [place, path, opener] of [
  ['the chat', '/chat/1013', 'Send back'],
  ['its page', '/bounty/orders/9053/deliverable', 'Send back'],
  ['the review', '/chat/1013', 'Request changes (2 left)'],
] as const) {
  test(`a reason that comes after the 72 hours stays in ${place}, which says so`, async ({
    app,
    backend,
    page,
  }) => {
    app.expectErrors(/409/);
    const reason = page.getByRole('textbox', { name: /not right|needs to change/ });
    await app.open(path);
    if (place === 'the review') await button(page, 'Open order details').click();
    await button(page, opener).click();
    await reason.fill('Too brisk for barley.');
    // 73 × 3600 = 262,800 seconds, one hour past the 72. The clock moves after the form is open,
    // so the form itself was still allowed and the refusal comes with the submission.
    await backend.control('clock', { advanceSeconds: 73 * 3600 });
    await button(page, place === 'the review' ? 'Submit request' : opener).click();
    if (place !== 'the review') await answer(page, opener);
    await expect(page.getByRole('alert')).toHaveText(
      'Finalized automatically after the response window ended',
    );
    await expect(reason).toHaveValue('Too brisk for barley.');
    // The refusal leaves the form open with its text, and it takes Cancel to remove it.
    await button(page, 'Cancel').click();
    await expect(reason).toHaveCount(0);
  });
}

test('an appeal outlasts closing, a failed picture and a refusal, and changes the chip in the archive', async ({
  app,
  backend,
  page,
}) => {
  app.expectErrors(/500|409/);
  const sheet = page.getByRole('dialog');
  const appeals = 'bounty/orders/9042/appeals';
  await app.open('/chat/1012/archive');
  await button(page, 'Orders').click();
  await button(page, /A drawer for that one thing.*To review/).click();
  await button(page, 'Appeal this outcome').click();
  await expect(button(sheet, 'Submit appeal')).toBeDisabled();
  await button(sheet, 'Missing agreed content').click();
  // The emoji takes two UTF-16 units, so the text has 299 + 2 = 301 of them. Cutting at 300 would
  // leave half a character; the field drops the emoji whole and the counter stands at 299.
  await sheet.getByLabel('Details').fill(`${'a'.repeat(299)}🍲`);
  await expect(shown(sheet, '299 / 300')).toBeVisible();

  // The first upload is refused and the second goes through. The appeal must later carry one piece
  // of evidence, so the failed picture may not leave an entry behind.
  await backend.control('next', { path: 'uploads/materials/initiate', status: 500 });
  await choosePicture(page);
  await button(sheet, 'Evidence').click();
  await expect(shown(sheet, 'Upload failed. Please try again.')).toBeVisible();
  await choosePicture(page);
  await button(sheet, 'Evidence').click();
  await expect(sheet.getByRole('img', { name: 'Evidence 1' })).toBeVisible();
  await sheet.getByTestId('close-button').click();
  await expect(sheet).toHaveCount(0);

  // Nothing is filled in again after reopening. That the reason, details and picture survived
  // closing is proved by the bodies compared below.
  await button(page, 'Appeal this outcome').click();
  await backend.control('next', { method: 'POST', path: appeals, status: 409, code: 'appeal_window_closed' });
  await button(sheet, 'Submit appeal').click();
  await expect(shown(sheet, 'The 72h appeal window has closed')).toBeVisible();
  // Here the appeal itself is accepted and the reading afterwards fails. POST and GET share a
  // path, so the method decides which of them is hit. The sheet must close and the page must show
  // the appeal all the same.
  await backend.control('next', { method: 'GET', path: appeals, status: 500 });
  await pressTwiceAtOnce(button(sheet, 'Submit appeal'));
  await expect(sheet).toHaveCount(0);
  await expect(shown(page, 'Appeal submitted — awaiting platform review')).toBeVisible();
  const sent = {
    reasonCode: 'missing_agreed_content',
    description: 'a'.repeat(299),
    evidence: [{ r2Key: expect.any(String) }],
  };
  // Two bodies are expected: the refused attempt and a single one from the double press. A third
  // would mean that both presses got through.
  expect((await backend.requests({ method: 'POST', path: appeals })).map(({ body }) => body)).toEqual([
    sent,
    sent,
  ]);

  await goBack(page);
  await expect(button(page, /A drawer for that one thing.*Disputed/)).toBeVisible();
});

test('a provider adds evidence, and has reasons of their own to appeal', async ({ app, backend, page }) => {
  app.expectErrors(/500/);
  await app.open('/bounty/orders/9054');
  // Waiting for the zero lets the first reading of the evidence finish, so that the failure armed
  // next meets the reading after the upload.
  await expect(shown(page, '0 uploaded')).toBeVisible();
  await backend.control('next', { method: 'GET', path: 'bounty/orders/9054/evidence', status: 500 });
  await choosePicture(page);
  await button(page, /^Upload/).click();
  await expect(shown(page, '1 uploaded')).toBeVisible();
  await expect(button(page, /^Upload/)).toBeEnabled();
  // The upload succeeded and just the reading after it failed, so the count rises to 1 and no
  // alert may appear.
  await expect(page.getByRole('alert')).toHaveCount(0);

  await openLink(page, '/bounty/orders/9043');
  await button(page, 'Appeal this outcome').click();
  await button(page.getByRole('dialog'), 'Demands beyond the brief').click();
  await button(page.getByRole('dialog'), 'Submit appeal').click();
  await expect(shown(page, 'Appeal submitted — awaiting platform review')).toBeVisible();
  await expect(shown(page, 'Delivery evidence')).toHaveCount(0);
});

test('a draft goes to its preview and back, and is published from there once it can be paid', async ({
  app,
  backend,
  page,
  phone,
}) => {
  app.expectErrors(/402/);
  // Its keypad has a decimal comma and no point.
  await phone.prepare({ deviceLocale: { languages: ['de-DE'] } });
  const reward = page.getByRole('textbox', { name: /^Reward/ });
  // The list is opened first so that it lies beneath the form; after publishing, going back has to
  // end there.
  await app.open('/bounty');
  await openLink(page, '/bounty/create?taskId=5152');
  await reward.fill('');
  // Typed key by key, as the comma has to pass through the field's handling of input. It is read
  // as a decimal sign: 1,5 becomes 1.5 in the preview and in the form.
  await reward.pressSequentially('1,5');
  await button(page, 'Preview').click();
  await expect(shown(page, '1.5 tokens')).toBeVisible();
  await button(page, 'Back to edit').click();
  await expect(reward).toHaveValue('1.5');

  // 900 is less than the balance of 1250, but the charge checked further down is three times the
  // reward, and 2700 is too much.
  await reward.fill('900');
  await button(page, 'Preview').click();
  await expect(shown(page, '900 tokens')).toBeVisible();
  await button(page, 'Post').click();
  await expect(shown(page, 'Insufficient balance. Please top up and try again.')).toBeVisible();
  await button(page, 'Back to edit').click();

  await reward.fill('50');
  await button(page, 'Preview').click();
  await expect(shown(page, '50 tokens')).toBeVisible();
  await pressTwiceAtOnce(button(page, 'Post'));
  await expect(page).toHaveURL('/bounty/5152');
  // 1250 − 50 × 3 = 1100. Had the double press published twice, 950 would be left. The address is
  // awaited first, so the charge is already made when the server is asked.
  expect(await balanceOn(backend)).toBe(BALANCE - 50 * 3);
  await goBack(page);
  await expect(page).toHaveURL('/bounty');

  await openLink(page, '/bounty/preview?taskId=5153');
  await button(page, 'Post').click();
  await expect(shown(page, 'Please complete all required fields.')).toBeVisible();
  // An incomplete draft is stopped in the app, before anything is submitted.
  expect(await backend.requests({ path: 'bounty/tasks/5153/submit' })).toEqual([]);
});

test('the archive pages and filters the media of a chat, and opens them', async ({
  app,
  backend,
  page,
  phone,
}) => {
  const grid = page.getByTestId('media-archive');
  await app.open('/chat/1013');
  await button(page, 'Archive').click();
  await expect(shown(grid, 'PDF')).toBeVisible();
  await scrollUntil(grid, grid.locator('img[src$="window-tea.jpg"]'));

  // The delay holds up the answer for Images while Links is already chosen. When it arrives late,
  // it must not replace the three links.
  await backend.control('next', { path: 'home/agents/1013/conversation/media', delayMs: 400 });
  await button(page, 'Images').click();
  await button(page, 'Links').click();
  await expect(grid.getByRole('button')).toHaveCount(3);
  await button(grid, 'Barley soup.pdf').click();
  await expect
    .poll(() => phone.use(({ urlOpener }) => urlOpener.opened))
    .toEqual([`${backend.url}/media/files/barley-soup.pdf`]);
  await button(grid, 'Your very first bowl').click();
  await expect(page).toHaveURL('/bounty/orders/9001');
  await goBack(page);

  await button(page, 'Orders').click();
  const orders = page.getByTestId('order-archive');
  // The order changes on the server after its page was visited. The archive has to read it afresh,
  // and it names the status more broadly than the order page: Expired here, Abandoned there.
  await backend.control('set', { record: 'order', id: '9001', fields: { status: 'abandoned' } });
  await scrollUntil(orders, shown(orders, 'Expired'));
  await shown(orders, 'Expired').click();
  await expect(shown(page, 'Abandoned')).toBeVisible();
});
