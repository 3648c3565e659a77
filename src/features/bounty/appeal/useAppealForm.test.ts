/*
 * Runs the form and the list of appeals against a mocked server, in the cases where the app cannot
 * be sure what the server holds: an answer that was lost, an appeal filed earlier, a picture still
 * on its way. Each test has its own order id, because the form's words outlast the component and
 * would otherwise show up in the next test.
 */
import { act, renderHook } from '@testing-library/react-native';
import { createBountyAppeal, listBountyAppeals } from '@/core/api/bounty';
import { ApiException, connectionFailure } from '@/core/api/request/errors';
import { pickMaterial, type PickedMaterialFile } from '@/core/api/upload/material';
import type { BountyOrder } from '@/core/records/bounty';
import { useAppealForm } from './useAppealForm';
import { useAppeals } from './useAppeals';

jest.mock('@/core/api/bounty');
jest.mock('@/core/api/upload/material');
/**
 * Jest lifts `jest.mock` above the other statements and lets its factory refer to outer variables
 * just when their names begin with `mock`. The value is read at each call, so a test can change
 * the focus between renders.
 */
let mockIsFocused = true;
jest.mock('expo-router', () => ({ useIsFocused: () => mockIsFocused }));

test('an appeal that never arrived is not taken for an earlier one, and its words outlast the page', async () => {
  jest.mocked(createBountyAppeal).mockRejectedValue(connectionFailure('cut'));
  jest
    .mocked(listBountyAppeals)
    .mockResolvedValue([{ id: '1', status: 'resolved', resolution: 'overturned' }]);
  const onSubmitted = jest.fn();
  // Both calls use order 9, which is how the second form finds the words of the first after the
  // unmount.
  const open = () =>
    renderHook(() => useAppealForm({ orderId: '9', agentId: null, onSubmitted, onFailed: jest.fn() }, true));

  const { result, unmount } = await open();
  await act(async () => result.current.toggleReason('other'));
  await act(async () => result.current.setDescription('The second tune is the first one again.'));
  await act(() => result.current.submit());
  expect([result.current.errorText, onSubmitted.mock.calls]).toEqual(['You are offline', []]);

  await unmount();
  expect((await open()).result.current.description).toBe('The second tune is the first one again.');
});

test('an appeal whose answer was lost is not taken for another one, which keeps its words', async () => {
  const appeal = jest.mocked(createBountyAppeal).mockRejectedValueOnce(connectionFailure('cut'));
  // The list fails too, so after the first attempt the form cannot tell whether its appeal
  // arrived.
  const list = jest.mocked(listBountyAppeals).mockRejectedValueOnce(connectionFailure('cut'));
  const onSubmitted = jest.fn();
  const { result } = await renderHook(() =>
    useAppealForm({ orderId: '10', agentId: null, onSubmitted, onFailed: jest.fn() }, true),
  );
  await act(async () => result.current.setDescription('Too short.'));
  await act(() => result.current.submit());

  // Now the server refuses with a conflict and lists a pending appeal, which may be the first
  // attempt with its shorter text. It must not pass for the new one: the error shows, the new
  // words stay and `onSubmitted` is not called.
  appeal.mockRejectedValue(new ApiException(409, 'BOUNTY_APPEAL_ALREADY_OPEN', ''));
  list.mockResolvedValue([{ id: '1', status: 'pending' }]);
  await act(async () => result.current.setDescription('Too short, and out of tune.'));
  await act(() => result.current.submit());
  const { errorText, description } = result.current;
  expect([errorText, description, onSubmitted.mock.calls]).toEqual([
    'An appeal is already in review for this order',
    'Too short, and out of tune.',
    [],
  ]);
});

test('no appeal is filed while the phone prepares the picture that was chosen for it', async () => {
  // Cleared because the calls are counted below and the mock was used by earlier tests.
  const appeal = jest.mocked(createBountyAppeal).mockClear();
  let handOver = (_: PickedMaterialFile | null) => {};
  // The promise runs its executor at once, so `handOver` is the real resolver from here on, and
  // the test decides when the picker answers.
  jest.mocked(pickMaterial).mockReturnValue(new Promise((resolve) => (handOver = resolve)));
  const { result } = await renderHook(() =>
    useAppealForm({ orderId: '12', agentId: '1', onSubmitted: jest.fn(), onFailed: jest.fn() }, true),
  );
  await act(async () => result.current.setDescription('See the picture.'));
  // Not awaited, since the promise stays open until `handOver` is called and the test would hang.
  await act(async () => void result.current.addEvidence());
  await act(() => result.current.submit());
  expect([result.current.isBusy, appeal.mock.calls]).toEqual([true, []]);

  // Null stands for no picture. The form is free again, and the same submit that sent nothing
  // before now makes the one call.
  await act(async () => handOver(null));
  await act(() => result.current.submit());
  expect([result.current.isBusy, appeal.mock.calls.length]).toEqual([false, 1]);
});

test('an appeal that nobody knew to be filed shows on return, when its order offers no other', async () => {
  jest.mocked(listBountyAppeals).mockResolvedValueOnce([]);
  const order = (canAppeal: boolean) => ({ id: '11', canAppeal }) as BountyOrder;
  const { result, rerender } = await renderHook(useAppeals, { initialProps: order(true) });
  expect(result.current.row).toEqual({ kind: 'entry' });
  jest.mocked(listBountyAppeals).mockResolvedValue([{ id: '1', status: 'pending', resolution: null }]);
  // Losing the focus and gaining it again plays the return to the page. The order no longer takes
  // an appeal by then, so without a fresh list there would be no row at all.
  for (const isFocused of [false, true]) {
    mockIsFocused = isFocused;
    await rerender(order(false));
  }
  expect(result.current.row).toMatchObject({ kind: 'open' });
});
