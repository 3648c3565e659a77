/*
 * Checks what a buyer's decision on a delivery comes to when answers are lost, the order has
 * changed elsewhere, or two presses overlap. The API module is mocked, and a changing order object
 * plays the server's state. The cases look at whether the promise of `sendDecision` resolves
 * ('taken') or rejects ('failed'), not at its value.
 */
import { confirmBountyOrder, getBountyOrderDetail, rejectBountyOrder } from '@/core/api/bounty';
import { ApiException, connectionFailure } from '@/core/api/request/errors';
import { wait } from '@/core/commands/wait';
import type { BountyOrder } from '@/core/records/bounty';
import { sendDecision, type Decision } from './sendDecision';

jest.mock('@/core/api/bounty');

const onPage = (id: string) =>
  ({ id, reviewStage: 'awaiting_buyer', decidedBy: null, deliveryRecords: [{}] }) as BountyOrder;
const confirmed = { reviewStage: 'final', decidedBy: 'buyer' } as const;
const sentBack = { reviewStage: 'revision' } as const;
const outcomeOf = (decided: Promise<unknown>) =>
  decided.then(
    () => 'taken',
    () => 'failed',
  );

// After a lost answer, the order's new state decides. A rejection is taken if the order is in
// revision or has one delivery more than the page showed, but not if it is unchanged or was ended
// some other way.
test.each<[Decision, string, Partial<BountyOrder>, 'taken' | 'failed']>([
  ['confirming', 'was confirmed', confirmed, 'taken'],
  ['confirming', 'was sent back', sentBack, 'failed'],
  ['rejecting', 'was sent back', sentBack, 'taken'],
  ['rejecting', 'was sent back and delivered anew', { deliveryRecords: [{}, {}] as never }, 'taken'],
  ['rejecting', 'was confirmed', confirmed, 'failed'],
  ['rejecting', 'still waits', {}, 'failed'],
  ['rejecting', 'has ended by silence', { reviewStage: 'final', decidedBy: 'auto_silence' }, 'failed'],
])('when the answer to %s is lost and the order %s, it has %s', async (decision, text, change, outcome) => {
  // The id is built from the case's text, so nothing remembered under an order's id can pass from
  // one case to another.
  const shown = onPage(`${decision} ${text}`);
  jest.mocked(getBountyOrderDetail).mockResolvedValue(shown);
  // The order changes before the error is thrown, as if the server had done the work and just its
  // answer got lost.
  const lose = async () => {
    jest.mocked(getBountyOrderDetail).mockResolvedValue({ ...shown, ...change });
    throw connectionFailure('cut');
  };
  jest.mocked(confirmBountyOrder).mockImplementation(lose);
  jest.mocked(rejectBountyOrder).mockImplementation(lose);
  expect(await outcomeOf(sendDecision(shown, decision, ''))).toBe(outcome);
});

test.each([
  ['a delivery that came after the one on the screen', { deliveryRecords: [{}, {}] as never }, 'failed'],
  ['what was confirmed on another device', confirmed, 'taken'],
])('a press on Confirm does not pay for %s', async (text, change, outcome) => {
  // The page holds the old order while a read returns the changed one, so the difference must be
  // noticed before a confirmation is sent.
  const shown = onPage(text);
  jest.mocked(getBountyOrderDetail).mockResolvedValue({ ...shown, ...change });
  // Drops the calls recorded by earlier cases, so the last check counts this press alone.
  jest.mocked(confirmBountyOrder).mockClear();
  expect(await outcomeOf(sendDecision(shown, 'confirming', ''))).toBe(outcome);
  expect(confirmBountyOrder).not.toHaveBeenCalled();
});

type Press = [Decision, reason: string];
const confirm: Press = ['confirming', ''];
const sendBack = (reason: string): Press => ['rejecting', reason];

// `arrivesFirst` is the index of the request the server handles first, while the outcomes stay in
// the order of the presses. In 'sent back instead' the second request moves the order to revision,
// then the confirmation meets a conflict: failed, taken. Repeating the same reason is taken, but
// 'Softer' arriving after 'Slower' fails, as the order was sent back without those words.
test.each<[string, first: Press, second: Press, arrivesFirst: 0 | 1, outcomes: string[]]>([
  ['confirmed again', confirm, confirm, 1, ['taken', 'taken']],
  ['sent back instead', confirm, sendBack('Slower'), 1, ['failed', 'taken']],
  ['sent back too late', confirm, sendBack('Slower'), 0, ['taken', 'failed']],
  ['sent back again', sendBack('Slower'), sendBack('Slower'), 0, ['taken', 'taken']],
  ['sent back with more words', sendBack('Slower'), sendBack('Slower, softer'), 1, ['taken', 'taken']],
  ['sent back with more words too late', sendBack('Slower'), sendBack('Softer'), 0, ['taken', 'failed']],
])('while the first request hangs, work is %s', async (text, first, second, arrivesFirst, outcomes) => {
  const shown = onPage(text);
  let order = shown;
  const arrivals: (() => void)[] = [];
  // Plays a server that answers when told to. The request hangs until its entry in `arrivals` is
  // called.
  const take = (change: Partial<BountyOrder>) =>
    new Promise<BountyOrder>((resolve, reject) => {
      arrivals.push(() => {
        // The first arrival replaces the order object, so any later one no longer finds `shown`
        // and gets the conflict.
        if (order !== shown) return reject(new ApiException(409, 'CONFLICT', 'It has moved on.'));
        order = { ...shown, ...change };
        resolve(order);
      });
    });
  jest.mocked(confirmBountyOrder).mockImplementation(() => take(confirmed));
  jest.mocked(rejectBountyOrder).mockImplementation(() => take(sentBack));
  jest.mocked(getBountyOrderDetail).mockImplementation(async () => order);

  const told: Promise<string>[] = [];
  for (const press of [first, second]) {
    told.push(outcomeOf(sendDecision(shown, ...press)));
    // Before a confirmation goes out, the order is read.
    await wait();
  }
  arrivals[arrivesFirst]?.();
  // The first outcome must be settled before the other request arrives, or the two could mix.
  await told[arrivesFirst];
  arrivals[1 - arrivesFirst]?.();
  expect(await Promise.all(told)).toEqual(outcomes);
});

test('a request that breaks off while it is being sent anew ends as the new one does', async () => {
  const shown = onPage('broken off');
  jest.mocked(getBountyOrderDetail).mockResolvedValue(shown);
  // Replaced as soon as the mock below is set up, because a Promise runs its executor at once. The
  // real resolver is therefore in place before either press.
  let answer = (_: BountyOrder) => {};
  jest
    .mocked(confirmBountyOrder)
    .mockRejectedValueOnce(connectionFailure('cut'))
    .mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  // Both presses start in the same turn, with no wait in between. The first request breaks off,
  // and the next one hangs until `answer` is called.
  const told = [confirm, confirm].map((press) => outcomeOf(sendDecision(shown, ...press)));
  // The timer lets the failure and the new request run their course. Waiting for the first press
  // alone could hang, as it may depend on the answer given next.
  await Promise.race([told[0], new Promise((resolve) => setTimeout(resolve))]);
  answer({ ...shown, ...confirmed });
  expect(await Promise.all(told)).toEqual(['taken', 'taken']);
});
