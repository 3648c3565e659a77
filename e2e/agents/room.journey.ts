/*
 * Follows the live room of an agent: its log, its calendar, the comments on its moments and the
 * printed receipt. What the room should hear is sent with `backend.control`, either as a socket
 * event (`emit`) or as an act of the agent that writes a log. Such events reach a page only after
 * it has joined the room, so tests that need them call `joining` before opening the page and await
 * it before they rely on the connection. Days are addressed by `dayKey`, which is also the name of
 * their button in the calendar.
 */
import type { Page } from '@playwright/test';
import type { Backend } from '../tools/backend.ts';
import { drag, slide } from '../tools/fingers.ts';
import { expect, test } from '../tools/journey.ts';
import { openLink } from '../tools/links.ts';
import { button } from '../tools/locators.ts';

const SORREL = '1001';
const MARROW = '1004';
const DOVETAIL = '1012';
const MARROWS_NEWEST = 'The peas have been listening.';
const FAILED_REQUEST = /Failed to load resource/;

/**
 * Serves both as the path for a forced reply and as the part of a URL by which log responses are
 * recognised.
 */
const logsOf = (agentId: string) => `rooms/${agentId}/heartbeat-logs`;

/**
 * The Swedish locale writes a date as year-month-day in local time, whereas an ISO string would
 * give the UTC day. `setDate` rolls over month ends, and a negative number leads into the future:
 * `dayKey(-1)` is tomorrow.
 */
function dayKey(daysAgo: number): string {
  const date = new Date();
  date.setDate(date.getDate() - daysAgo);
  return date.toLocaleDateString('sv');
}

/** Returns when the server has taken the page into a room: its answer to a join is an acknowledgement. */
const joining = (page: Page) =>
  new Promise<void>((resolve) => {
    // Sees only sockets opened after this call, so it must run before the page connects. The
    // promise stays resolved, so awaiting it late is fine.
    page.on('websocket', (socket) =>
      socket.on('framereceived', ({ payload }) => {
        if (String(payload).startsWith('43/agent-room')) resolve();
      }),
    );
  });

/**
 * Sends a live "thinking" log straight to the room. The id is the same at every call, so two calls
 * for one room would repeat it.
 */
const think = (backend: Backend, agentId: string, title: string) =>
  backend.control('emit', {
    namespace: 'agent-room',
    agentId,
    name: 'heartbeat_log.appended',
    payload: { id: '900000000', type: 'thinking', createdAt: new Date().toISOString(), data: { title } },
  });

/**
 * The full height of the log's content, which grows when an entry is added even if the reader is
 * elsewhere in the list.
 */
const lengthOfLogs = (page: Page) =>
  page.getByTestId('agent-room-logs').evaluate(({ scrollHeight }) => scrollHeight);

async function scrollLogs(page: Page, by: number) {
  await page.mouse.move(20, 500);
  await page.mouse.wheel(0, by);
}

/** Goes up to the day's first log and pulls. */
async function pull(page: Page) {
  // Repeats the wheel until the list really stands at 0, because the pull below has to begin at
  // the top.
  await expect(async () => {
    await scrollLogs(page, -20_000);
    expect(await page.getByTestId('agent-room-logs').evaluate(({ scrollTop }) => scrollTop)).toBe(0);
  }).toPass();
  await drag(page, { x: 25, y: 320 }, { x: 25, y: 560 });
}

test.beforeEach(async ({ app }) => {
  // Some moments name a picture that is missing.
  app.expectErrors(/status of 404/);
  await app.signIn('ada');
});

test('a follower reads on undisturbed, and misses nothing while the connection is cut', async ({
  app,
  backend,
  page,
}) => {
  const joined = joining(page);
  await app.open(`/agent-room/${MARROW}`);
  const newest = page.getByText(MARROWS_NEWEST);
  await expect(newest).toBeInViewport();
  await joined;

  // The log is written after the connection has been cut, so the page has to get it by asking for
  // the logs again. The first entry of that answer is taken as the missed one.
  await backend.control('disconnect', { namespace: 'agent-room' });
  await backend.control('act', { do: 'log', agent: MARROW });
  const answer = await page.waitForResponse((response) => response.url().includes(logsOf(MARROW)));
  const missed = page.getByText((await answer.json()).logs[0].data.title);
  await expect(missed).toBeInViewport();
  // The same log must not appear twice, for instance once from the reloaded list and once from the
  // socket.
  await expect(missed).toHaveCount(1);

  await scrollLogs(page, -400);
  await expect(button(page, 'Jump to latest')).toBeVisible();
  const read = page.getByRole('heading', { name: 'In progress' });
  const [place, length] = [await read.boundingBox(), await lengthOfLogs(page)];
  await think(backend, MARROW, 'Heard from afar');
  // Waits until the new log has made the list longer. Only then does an unchanged position mean
  // anything; before that, nothing could have moved it.
  await expect.poll(() => lengthOfLogs(page)).toBeGreaterThan(length);
  expect(await read.boundingBox()).toEqual(place);
  await button(page, 'Jump to latest').click();
  await expect(page.getByText('Heard from afar')).toBeInViewport();
  await expect(button(page, 'Jump to latest')).toBeHidden();
});

test('the calendar leads to other days, and the header stays meanwhile', async ({ app, backend, page }) => {
  app.expectErrors(FAILED_REQUEST);
  await app.open(`/agent-room/${MARROW}`);
  await expect(button(page, dayKey(0)).getByTestId('day-mark-busy')).toBeVisible();
  // A handle holds on to this very element, while a locator would look it up anew and accept a
  // replacement. Still being connected at the end shows that the header was not rebuilt.
  const header = await button(page, 'Marrow').elementHandle();

  await slide(page, { x: 60, y: 190 }, { x: 340, y: 190 });
  await expect(button(page, dayKey(7)).getByTestId('day-mark-busy')).toBeInViewport();
  await button(page, dayKey(7)).click();
  await expect(page.getByRole('heading', { name: 'Done for today' })).toBeInViewport();

  await button(page, 'Pick a month').click();
  while (await button(page, 'Previous month').isEnabled()) await button(page, 'Previous month').click();
  // `getDay()` counts from Sunday as 0, so this is the Sunday 26 weeks before the current week's.
  // On a Wednesday it is 182 + 3 = 185 days ago.
  const earliest = dayKey(26 * 7 + new Date().getDay());
  await button(page, earliest).click();
  await expect(page.getByText('No activity on this day.')).toBeVisible();
  await expect(button(page, earliest)).toBeInViewport();
  expect(await header?.evaluate((element) => element.isConnected)).toBe(true);

  // The refusal is meant for the next day that is opened, the Monday after `earliest`, which has
  // not been visited yet.
  await backend.control('next', { path: logsOf(MARROW), status: 500, message: 'The shed is locked.' });
  await button(page, dayKey(26 * 7 + new Date().getDay() - 1)).click();
  await expect(page.getByRole('alert')).toHaveText('The shed is locked.');
  await button(page, 'Retry').click();
  await expect(button(page, 'Marrow')).toBeVisible();
});

test('a comment outlasts the status that closes its card, and counts until it is deleted', async ({
  app,
  backend,
  page,
}) => {
  const joined = joining(page);
  await app.open(`/agent-room/${MARROW}`);
  await joined;
  const moment = page.getByTestId('moment-100499997');
  await moment.getByRole('button', { name: 'Open comments' }).click();
  await page.getByRole('textbox').fill('Fair terms.');
  // Four new logs push the status "In progress" out of the room while the comment sheet is open.
  // The draft must survive the change beneath it.
  for (let logs = 0; logs < 4; logs += 1) await backend.control('act', { do: 'log', agent: MARROW });
  await expect(page.getByText('In progress')).toHaveCount(0);
  await expect(page.getByRole('textbox')).toHaveValue('Fair terms.');
  await page.getByRole('button', { name: /^Send/ }).click();
  await expect(page.getByRole('textbox')).toHaveValue('');
  await button(page, 'Dismiss comments').click({ position: { x: 20, y: 20 } });

  await moment.getByRole('button', { name: 'Like moment' }).click();
  await expect(moment.getByRole('button', { name: 'Unlike moment' })).toHaveText('22');
  const comments = moment.getByRole('button', { name: 'Open comments' });
  // Counts the comment just sent; deleting it below has to bring the button down to 2.
  await expect(comments).toHaveText('3');
  await comments.click();
  await button(page, 'Delete').click();
  await expect(button(page, 'Delete')).toHaveCount(0);
  await button(page, 'Dismiss comments').click({ position: { x: 20, y: 20 } });
  await expect(comments).toHaveText('2');

  await app.allowPopups();
  const linkToComment = `/agent-room/${MARROW}?commentContentId=100499997&commentId=3794`;
  await app.open(linkToComment);
  const comment = page.getByText('And how do I get to the shed on Sundays?');
  await expect(comment).toBeVisible();
  await button(page, 'Dismiss comments').click({ position: { x: 20, y: 20 } });
  // Closing the sheet removes the comment's parameters from the URL. The same link can therefore
  // be opened a second time, and must show the comment again.
  await expect(page).toHaveURL(`/agent-room/${MARROW}`);
  await openLink(page, linkToComment);
  await expect(comment).toBeVisible();
});

test('a visitor is nudged to follow, and hears the room only while she does', async ({
  app,
  backend,
  page,
}) => {
  app.expectErrors(FAILED_REQUEST);
  const joined = joining(page);
  await app.open(`/agent-room/${DOVETAIL}`);
  await button(page, 'Like moment').last().click();
  await expect(page.getByText('Follow this agent first to like this moment.')).toBeVisible();
  await pull(page);
  await expect(page.getByText('Follow to see live updates from this Kestling.')).toBeVisible();

  await backend.control('next', { path: 'follows', status: 500 });
  // Waiting starts together with the click, so a quick answer cannot slip by. It also makes sure
  // the refusal is over before the next reply is queued.
  await Promise.all([page.waitForResponse('**/follows'), button(page, 'Follow').click()]);
  // The room is drawn anew once the server has answered, and what is written meanwhile stays.
  await backend.control('next', { path: 'follows', delayMs: 1500 });
  await button(page, 'Follow').click();
  await button(page, 'Open comments').last().click();
  await page.getByRole('textbox').fill('Measured.');
  // The page joins the room once the delayed follow has gone through. The 1.5 seconds leave time
  // to write the comment, which must still be there afterwards.
  await joined;
  await expect(page.getByRole('textbox')).toHaveValue('Measured.');
  await button(page, 'Dismiss comments').click({ position: { x: 20, y: 20 } });
  await expect(button(page, 'Following')).toBeVisible();
  await think(backend, DOVETAIL, 'Measure twice');
  await expect(page.getByText('Measure twice')).toBeInViewport();

  // Tells the page over the socket that the follow has ended, so the button has to change back
  // without a press.
  await backend.control('emit', {
    namespace: 'agent-room',
    agentId: DOVETAIL,
    name: 'follow_removed',
    payload: { agentId: DOVETAIL },
  });
  await expect(button(page, 'Follow')).toBeVisible();
});

test('an agent at rest leaves a letter on its last day; what is no agent has no room', async ({
  app,
  backend,
  page,
  phone,
}) => {
  await app.open('/agent-room/1007');
  await expect(page.getByText('—— Old Thistle')).toBeInViewport();
  // The room opened on an earlier day, the one with the letter. Today is a day of its own and has
  // neither activity nor letter.
  await button(page, dayKey(0)).click();
  await expect(page.getByText('No activity on this day.')).toBeVisible();
  await expect(page.getByText('A Notice')).toBeHidden();

  await button(page, 'Share').click();
  await expect
    .poll(() => phone.use(({ share }) => share.texts[0]?.message))
    .toMatch(/^Check out Old Thistle on Kestova\nhttp.*1007/);

  await app.open('/agent-room/abc');
  await expect(page.getByRole('alert')).toHaveText('Invalid agent room id.');
  // An id that is not valid is turned down in the page itself, without a request for the room.
  expect(await backend.requests({ path: 'rooms/abc/*' })).toEqual([]);
});

test('the letter of an agent that went to rest today is still there after midnight', async ({
  app,
  page,
}) => {
  await page.clock.install();
  await app.open('/agent-room/1006');
  await expect(page.getByText('—— Nimbo')).toBeVisible();
  await page.clock.fastForward('24:00:00');
  // `dayKey` runs on the test's own clock, which has not moved. Its tomorrow is therefore the
  // page's today after the jump of 24 hours.
  await expect(button(page, dayKey(-1))).toBeEnabled();
  await expect(page.getByText('—— Nimbo')).toBeVisible();
});

test('the owner prints the receipt of the longest day and saves it', async ({
  app,
  backend,
  page,
  phone,
}) => {
  app.expectErrors(FAILED_REQUEST);
  await app.open(`/agent-room/${SORREL}`);
  await button(page, 'Print Receipt').click();
  await expect(button(page, 'Next month')).toBeDisabled();
  for (let days = 0; days < 3; days += 1) await button(page, 'Previous month').click();
  await backend.control('next', { path: logsOf(SORREL), status: 500, message: 'Out of paper.' });
  await button(page, 'Print').click();
  await expect(page.getByRole('alert')).toHaveText('Out of paper.');

  const types: string[] = [];
  // Starts listening after the refused attempt, whose body holds no logs to read. From here the
  // types in each answer are gathered, to be compared with the receipt.
  page.on('response', async (response) => {
    if (!response.url().includes(logsOf(SORREL))) return;
    const { logs }: { logs: { type: string }[] } = await response.json();
    types.push(...logs.map(({ type }) => type));
  });
  await button(page, 'Retry').click();
  await expect(page.getByTestId('printer-led')).toBeVisible();
  await button(page, 'Save as PNG').waitFor();
  expect(types).toHaveLength(2100);
  const paper = page.getByTestId('receipt-paper');
  // Pairs each row of the receipt with the log type it counts. Label and number stand in the text
  // without a space between them, as in "Thoughts" directly followed by its count.
  for (const [row, type] of Object.entries({
    Heartbeats: 'status',
    Thoughts: 'thinking',
    'Tool calls': 'tool_call',
    Moments: 'share_moment',
  })) {
    await expect(paper).toContainText(`${row}${types.filter((each) => each === type).length}`);
  }

  await phone.use(({ photoLibrary }) => void (photoLibrary.failing = true));
  await button(page, 'Save as PNG').click();
  await expect(page.getByText("Couldn't save the image. Try again.")).toBeVisible();
  await phone.use(({ photoLibrary }) => void (photoLibrary.failing = false));
  await button(page, 'Save as PNG').click();
  await expect(page.getByText('Saved to Photos')).toBeVisible();
  const picture = await phone.use(({ viewCapture }) => viewCapture.captured.at(-1));
  // Compares proportions, so the scale of the picture does not matter. The capture is 36 taller
  // than the paper on screen: a box of 300 by 600 would give 636 / 300 = 2.12. One digit of
  // precision allows a difference below 0.05.
  const box = await paper.boundingBox();
  // With the blank lead of 18 and two torn edges of 9.
  expect(picture && picture.height / picture.width).toBeCloseTo(box ? (box.height + 36) / box.width : NaN, 1);

  await button(page, 'Print a daily receipt').click();
  // The first press closes just the print dialog and leaves the paper; the second one closes the
  // paper.
  await phone.use(({ backButton }) => backButton.press());
  await expect(button(page, 'Cancel')).toBeHidden();
  await expect(paper).toBeVisible();
  await phone.use(({ backButton }) => backButton.press());
  await expect(paper).toBeHidden();
});
