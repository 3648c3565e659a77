/*
 * Checks how `DraftSaver` queues, retries and stops its saves, with the API mocked and time faked.
 * `startSaver` leaves updates unanswered until a test calls `succeed` or `fail`, `type` makes a
 * change and lets time pass, and `settle` runs the promise callbacks that are due. Fake timers
 * have to be in place before the first change, which schedules a save.
 */
import { getBountyTask, updateBountyDraft } from '@/core/api/bounty';
import { taskWith } from '../task/testTasks';
import { DraftSaver, draftWritesEnded } from './DraftSaver';

jest.mock('@/core/api/bounty');

function startSaver() {
  const saves: { reward: string | undefined; succeed: () => void; fail: () => void }[] = [];
  jest.mocked(updateBountyDraft).mockImplementation(
    (_, { rewardPerSlot }) =>
      new Promise((resolve, reject) => {
        saves.push({
          reward: rewardPerSlot,
          succeed: () => resolve(undefined),
          fail: () => reject(new Error('No')),
        });
      }),
  );
  const saver = new DraftSaver(taskWith());
  const type = async (rewardPerSlot: string, pauseMs: number) => {
    saver.change({ rewardPerSlot });
    await jest.advanceTimersByTimeAsync(pauseMs);
  };
  return { saver, saves, type, sent: () => saves.map(({ reward }) => reward) };
}
const settle = () => jest.advanceTimersByTimeAsync(0);

beforeEach(() => {
  jest.useFakeTimers();
  // A save that follows a failed one reads the draft first, so retries need this answer before
  // they get to `updateBountyDraft`.
  jest.mocked(getBountyTask).mockResolvedValue(taskWith({ status: 'draft' }));
});
afterEach(async () => {
  await jest.runAllTimersAsync();
  jest.useRealTimers();
});

test('one save runs at a time, the latest fields go next, and a flush ends after them', async () => {
  const { saver, saves, type, sent } = startSaver();
  // 799 ms is 1 ms short of the autosave delay, so '10' restarts the timer and '1' is never sent.
  // The saves for '20' and the flush queue behind '10'; the first of them sends the latest fields,
  // '30', and the other finds nothing pending.
  await type('1', 799);
  await type('10', 800);
  await type('20', 800);
  await type('30', 0);
  const ended = jest.fn();
  void saver.flush().then(ended);
  void draftWritesEnded().then(ended);
  await settle();
  expect(sent()).toEqual(['10']);

  saves[0]?.succeed();
  await settle();
  expect(ended).not.toHaveBeenCalled();
  saves[1]?.succeed();
  await settle();
  expect(sent()).toEqual(['10', '30']);
  expect(ended).toHaveBeenCalledTimes(2);
});

test('a failed save is tried again after 5 s, and then more seldom', async () => {
  const { saver, saves, type } = startSaver();
  await type('10', 800);
  for (const waitMs of [5000, 10_000, 20_000]) {
    saves.at(-1)?.fail();
    const tried = saves.length;
    await jest.advanceTimersByTimeAsync(waitMs - 1);
    expect(saves).toHaveLength(tried);
    await jest.advanceTimersByTimeAsync(1);
    expect(saves).toHaveLength(tried + 1);
  }
  saves.at(-1)?.succeed();
  await settle();
  // No timer may be left: a success ends the retries.
  expect([saver.state().saveStatus, jest.getTimerCount()]).toEqual(['saved', 0]);
});

test('a failed save stays pending until the task is no draft any more', async () => {
  const { saver, saves, type, sent } = startSaver();
  await type('10', 800);
  saves[0]?.fail();
  await settle();
  expect(saver.state().saveStatus).toBe('error');

  // Sends at once instead of waiting out the 5 s. The read before this save needs the `settle`
  // below, or `saves[1]` wouldn't exist yet.
  const flushed = saver.flush();
  await settle();
  saves[1]?.fail();
  await expect(flushed).rejects.toThrow('No');
  // Once closed, a flush resolves without sending, although the failed change is still pending.
  saver.close();
  await saver.flush();
  expect(sent()).toEqual(['10', '10']);
});
