/*
 * Drives the detail page's view model through its hook, with a mocked API and fake timers. The
 * tests settle requests in awkward orders: a read that is older than the order, an answer that is
 * lost, a page that is left too soon. They then look at the held task, the toast and the hand-over
 * to the chat.
 */
import { act, renderHook } from '@testing-library/react-native';
import { claimBountyTask, getBountyTask, orderBountyTask } from '@/core/api/bounty';
import { getData } from '@/core/api/loadState';
import { ApiException, connectionFailure } from '@/core/api/request/errors';
import type { BountyTask } from '@/core/records/bounty';
import { useOnLateWrite } from '@/navigation/useFollowThrough';
import { taskWith, viewerWith } from '../task/testTasks';
import { markOrderActive } from './detailRules';
import { useBountyDetailViewModel } from './useBountyDetailViewModel';

jest.mock('@/core/api/bounty');
// A placed order reloads the user's profile; mocked, that call reaches no server.
jest.mock('@/core/api/ownProfile');
// A signed-in user is needed for the task to load at all, and the user check passes, so orders get
// as far as being sent.
jest.mock('@/core/session/identity', () => ({
  currentSessionEpoch: () => 1,
  sameUserCheck: () => () => {},
  useAuthIdentity: () => ({ initialized: true, isAuthenticated: true, identity: 'ada', sessionEpoch: 1 }),
}));

// The hand-over to the chat waits 850 ms, which the tests step through by hand.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

async function openService() {
  jest.mocked(getBountyTask).mockResolvedValue(taskWith());
  jest.mocked(orderBountyTask).mockResolvedValue(undefined);
  const onServiceOrderActive = jest.fn();
  const page = await renderHook(() => useBountyDetailViewModel('1', { onServiceOrderActive }));
  // confirmOrder does nothing unless the sheet is open, so each order test starts from here.
  // Opening it also reloads the task.
  await act(async () => page.result.current.requestOrder());
  return { ...page, onServiceOrderActive };
}

test('a read from before the order never offers the service again', async () => {
  const { result } = await openService();
  // Keeps the reads unanswered until the test resolves them one by one.
  const reads: ((task: BountyTask) => void)[] = [];
  jest.mocked(getBountyTask).mockImplementation(() => new Promise((resolve) => void reads.push(resolve)));

  await act(async () => void result.current.refresh());
  // Answers just the price check that comes before the order. The reads after it are held back
  // again.
  jest.mocked(getBountyTask).mockResolvedValueOnce(taskWith());
  await act(() => result.current.confirmOrder());
  // The old read arrives last and knows of no order. The page must keep its own mark: 4 seats left
  // and `ordered` set.
  await act(async () => reads[0]?.(taskWith()));
  expect(getData(result.current.result)).toMatchObject({ remainingSeats: 4, viewer: { ordered: true } });
});

// The second column is the list of calls: one call with agent id '7', or none.
test.each([
  ['stays', [['7']]],
  ['is left', []],
])('when the page %s, the hand-over to the chat is %j', async (fate, calls) => {
  const { result, unmount, onServiceOrderActive } = await openService();
  await act(() => result.current.confirmOrder());
  // One millisecond short of the delay, to show that the hand-over doesn't come early. The last
  // one follows below, after the page may have been left.
  await act(() => jest.advanceTimersByTimeAsync(849));
  expect(onServiceOrderActive).not.toHaveBeenCalled();
  if (fate === 'is left') await unmount();
  await act(() => jest.advanceTimersByTimeAsync(1));
  expect(onServiceOrderActive.mock.calls).toEqual(calls);
});

test('a service that has just become dearer is ordered only once its new price has been shown', async () => {
  const { result } = await openService();
  const dearer = taskWith({ rewardPerSlot: 70 });
  jest.mocked(getBountyTask).mockResolvedValue(dearer);
  // Drops the recorded calls but keeps the answer set by openService, so the counts below belong
  // to this test.
  jest.mocked(orderBountyTask).mockClear();
  await act(() => result.current.confirmOrder());
  expect(orderBountyTask).not.toHaveBeenCalled();
  expect(result.current.toast).toMatchObject({
    props: { message: 'The price has changed. Check it and order again.' },
  });
  // The refused order reloads the task, which brings the new price onto the page.
  expect(getData(result.current.result)).toEqual(dearer);

  // The sheet closes after a failed order too, so it is opened anew. The price shown is now 70,
  // the same as the server's, and the order goes out.
  await act(async () => result.current.requestOrder());
  await act(() => result.current.confirmOrder());
  expect(orderBountyTask).toHaveBeenCalledTimes(1);
});

test('an order whose answer is lost is found, and the page goes on to the chat', async () => {
  const { result, onServiceOrderActive } = await openService();
  jest.mocked(orderBountyTask).mockRejectedValue(connectionFailure('cut'));
  // The sending fails, but the task read afterwards says `ordered`, which counts as success.
  jest.mocked(getBountyTask).mockResolvedValue(markOrderActive(taskWith()));
  await act(() => result.current.confirmOrder());
  await act(() => jest.advanceTimersByTimeAsync(850));
  expect(onServiceOrderActive).toHaveBeenCalledWith('7');
});

test('a page that was left tells of no failure when the service was ordered on the next', async () => {
  const told = jest.fn();
  // Listens from outside the page, as the next page would, for writes that end after theirs was
  // left.
  await renderHook(() => useOnLateWrite(told));
  const { result, unmount } = await openService();
  let refuse = () => {};
  jest.mocked(orderBountyTask).mockImplementation(
    () =>
      new Promise((_, reject) => {
        // This refusal means that the order exists, so it is turned into a success before the
        // follow-through sees it.
        refuse = () => reject(new ApiException(409, 'BOUNTY_ORDER_ALREADY_ACTIVE', ''));
      }),
  );
  await act(async () => void result.current.confirmOrder());
  await unmount();
  await act(async () => refuse());
  // One call with null: the write has ended and there is no failure to tell.
  expect(told.mock.calls).toEqual([[null]]);
});

test('a claim whose answer is lost is found', async () => {
  const bounty = taskWith({ taskType: 'bounty' });
  jest.mocked(getBountyTask).mockResolvedValue(bounty);
  const { result } = await renderHook(() =>
    useBountyDetailViewModel('3', { onServiceOrderActive: jest.fn() }),
  );
  jest.mocked(claimBountyTask).mockRejectedValue(connectionFailure('cut'));
  // `claimed` in the task read after the failure proves that the claim was made.
  jest.mocked(getBountyTask).mockResolvedValue({ ...bounty, viewer: viewerWith({ claimed: true }) });
  await act(() => result.current.claim());
  expect(result.current.toast).toMatchObject({ props: { message: 'Task accepted.' } });
});

test('a claim that was handed in shows so although the task can not be read again', async () => {
  const myClaim = { id: '5', status: 'in_progress', claimExpiresAt: '', lastRejectReason: null } as const;
  jest.mocked(getBountyTask).mockResolvedValue(taskWith({ viewer: viewerWith({ myClaim }) }));
  const { result } = await renderHook(() =>
    useBountyDetailViewModel('2', { onServiceOrderActive: jest.fn() }),
  );
  jest.mocked(getBountyTask).mockRejectedValue(connectionFailure('cut'));
  // The claim is put into the held task before the reload, whose failure then can't take it away.
  await act(() => result.current.showChange({ ...myClaim, status: 'submitted' }));
  expect(getData(result.current.result)?.viewer?.myClaim?.status).toBe('submitted');
  // A silent reload speaks up only when the task is gone; a cut connection stays unmentioned.
  expect(result.current.toast).toBeNull();
});

test('a bounty that is gone when its page is read again says so, and what stands there stays', async () => {
  jest.mocked(getBountyTask).mockResolvedValue(taskWith({ taskType: 'bounty' }));
  const { result } = await renderHook(() =>
    useBountyDetailViewModel('4', { onServiceOrderActive: jest.fn() }),
  );
  jest.mocked(getBountyTask).mockRejectedValue(new ApiException(404, 'NOT_FOUND', ''));
  await act(() => result.current.reload());
  expect(result.current.toast).toMatchObject({ props: { message: 'This bounty is unavailable.' } });
  // The failed reload leaves the task that was loaded before.
  expect(getData(result.current.result)).not.toBeNull();
});
