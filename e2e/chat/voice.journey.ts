/*
 * Follows voice messages from the press on the microphone to playback, and checks on both sides:
 * what the page shows and which requests the backend has received. A recording normally goes up in
 * chunks while it is being made; if those are refused, it is uploaded whole at the end. The tests
 * skip recorded time through the fake microphone, ask it whether it is still open, and count the
 * players that are running through a wrapper around the browser's `play`.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../tools/journey.ts';
import { button } from '../tools/locators.ts';
import { composerOf, giveConsent } from './chat.ts';

const SENDS = { method: 'POST', path: 'home/agents/*/messages' };

/**
 * Voice messages are told from typed ones by the duration they begin with, such as "0:07". The
 * checks on this locator need a single match, so the chat must start without a voice message of
 * one's own.
 */
const ownMessage = (page: Page) => page.getByTestId('chat-message-user').filter({ hasText: /^\d:\d\d/ });

/**
 * Returns once the timer shows, so that a following step meets a running recording and not one
 * that is still starting.
 */
async function record(page: Page) {
  await button(page, 'Voice input').click();
  await expect(page.getByRole('timer')).toBeVisible();
}

test.beforeEach(async ({ app, page }) => {
  await app.signIn('ada');
  await giveConsent(page);
});

test('a recording goes up while it is made, and plays after a reload', async ({ app, page, backend }) => {
  await app.open('/chat/1104');
  await record(page);
  // Send has not been pressed yet, so any chunk seen here went up during the recording.
  await expect.poll(() => backend.requests({ path: 'uploads/voice-sessions/*/chunks' })).not.toEqual([]);
  // The second press falls on a recording that is already being sent. It must neither disturb the
  // message nor the composer that returns.
  await button(page, 'Send voice message').dblclick({ delay: 40 });
  await expect(ownMessage(page).getByRole('img', { name: /Sent|Read/ })).toBeVisible();
  await expect(composerOf(page)).toBeVisible();
  // The upload of a whole file is the fallback for refused chunks, so here it must not have begun.
  expect(await backend.requests({ path: 'uploads/materials/initiate' })).toEqual([]);

  await app.open('/chat/1104');
  await button(page, 'Play voice message').click();
  await expect(button(page, 'Pause voice message')).toBeVisible();
  // Nobody presses Pause. This click waits until the message has played to its end and the button
  // offers Play again, which proves that it can be replayed.
  await button(page, 'Play voice message').click();
  await expect(button(page, 'Pause voice message')).toBeVisible();
});

test('at a minute it is sent by itself, whole although every chunk is refused', async ({
  app,
  page,
  phone,
  backend,
}) => {
  app.expectErrors(/503/);
  await app.open('/chat/1104');
  // With `times: 0` the refusal stands for the rest of the test instead of being used up by one
  // request.
  await backend.control('next', {
    path: 'uploads/voice-sessions/*/chunks',
    status: 503,
    message: 'No room.',
    times: 0,
  });
  await record(page);
  await phone.use(({ microphone }) => microphone.skip(1000));
  await expect(page.getByText('No room.')).toBeVisible();
  // 1,000 and 59,000 milliseconds make the full minute. Send is never pressed, so the message
  // below can only come from the limit.
  await phone.use(({ microphone }) => microphone.skip(59_000));
  await expect(ownMessage(page).getByRole('img', { name: /Sent|Read/ })).toBeVisible();
  // Real time passes beside the skipped time, so anything from 1:00 to 1:09 is accepted.
  await expect(ownMessage(page)).toContainText(/^1:0\d/);
  // One completed upload and one message: the refused chunks must not lead to a second copy.
  expect(await backend.requests({ path: 'uploads/materials/complete' })).toHaveLength(1);
  expect(await backend.requests(SENDS)).toHaveLength(1);
});

test('cancelling, the background, another page and leaving release the microphone and send nothing', async ({
  app,
  page,
  phone,
  backend,
}) => {
  const isOpen = () => phone.use(({ microphone }) => microphone.isOpen);
  await app.open('/chat/1104');
  await record(page);
  await button(page, 'Cancel voice recording').click();
  await expect.poll(isOpen).toBe(false);
  // Cancelling also has to end the upload session on the server, exactly once.
  await expect.poll(() => backend.requests({ path: 'uploads/voice-sessions/*/abort' })).toHaveLength(1);

  await record(page);
  await phone.use(({ appState }) => appState.set('background'));
  await expect.poll(isOpen).toBe(false);
  // The app must be in front again before the next recording starts.
  await phone.use(({ appState }) => appState.set('active'));

  await record(page);
  await button(page, 'Archive').click();
  await expect.poll(isOpen).toBe(false);
  await page.goBack();

  // `void` drops the value of the assignment, so the callback returns nothing.
  await phone.use(({ microphone }) => void (microphone.permission = 'denied'));
  await button(page, 'Voice input').click();
  await button(page, 'Go to settings').click();
  expect(await phone.use(({ urlOpener }) => urlOpener.settingsOpened)).toBe(1);
  // Permission is given back, as the last recording could not start without it.
  await phone.use(({ microphone }) => void (microphone.permission = 'granted'));

  await record(page);
  await button(page, 'Close chat').click();
  await expect.poll(isOpen).toBe(false);
  // Checked after all the ways out, so one message sent by any of them would show.
  expect(await backend.requests(SENDS)).toEqual([]);
});

test('one message plays at a time, and none once the chat is covered or closed', async ({ app, page }) => {
  // The players are no elements of the page.
  await page.addInitScript(() => {
    // The original is kept and called at the end, so playback still works. The script runs before
    // the page's own code, so players made later already get the wrapper.
    const { play } = HTMLMediaElement.prototype;
    HTMLMediaElement.prototype.play = function () {
      const count = (change: number) =>
        (sessionStorage.playing = Number(sessionStorage.playing ?? 0) + change);
      // One controller for each call of `play`. A player may fire both events, and the first of
      // them removes both listeners, so a start is taken back once only.
      const stopped = new AbortController();
      const stop = () => (count(-1), stopped.abort());
      count(1);
      for (const event of ['pause', 'emptied'])
        this.addEventListener(event, stop, { signal: stopped.signal });
      return play.call(this);
    };
  });
  // sessionStorage holds strings, hence '1' and '0' in the checks. It also outlasts a page load in
  // the same tab.
  const playing = () => page.evaluate(() => sessionStorage.playing);
  await app.open('/chat/1101');
  await button(page, 'Play voice message').filter({ hasText: '0:00' }).click();
  await expect(page.getByText('Voice message is unavailable.')).toBeVisible();
  await button(page, 'OK').click();

  await button(page, 'Play voice message').filter({ hasText: /0:1\d/ }).click();
  await expect(button(page, 'Pause voice message')).toBeVisible();
  await button(page, 'Play voice message. Hm hm hmm, hm hmm.').click();
  await expect(button(page, 'Pause voice message. Hm hm hmm, hm hmm.')).toBeVisible();
  // The second start adds one and the pause of the first takes one away, so the count settles at
  // 1. If both went on playing it would stay at 2.
  await expect.poll(playing).toBe('1');
  await button(page, 'Archive').click();
  await expect.poll(playing).toBe('0');
  await page.goBack();

  // Played again after the return, so that closing the chat is tested with a running player and
  // not with the one that Archive has stopped.
  await button(page, 'Play voice message. Hm hm hmm, hm hmm.').click();
  await expect.poll(playing).toBe('1');
  await button(page, 'Close chat').click();
  await expect.poll(playing).toBe('0');
});
