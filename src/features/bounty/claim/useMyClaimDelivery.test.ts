import { act, renderHook } from '@testing-library/react-native';
import { fetchBountyClaimEvidence, getBountyTask, submitBountyClaim } from '@/core/api/bounty';
import { getData } from '@/core/api/loadState';
import { ApiException, connectionFailure } from '@/core/api/request/errors';
import type { BountyClaim } from '@/core/records/bounty';
import { taskWith, viewerWith } from '../task/testTasks';
import { useMyClaimDelivery } from './useMyClaimDelivery';

jest.mock('@/core/api/bounty');
let mockIsFocused = true;
jest.mock('expo-router', () => ({ useIsFocused: () => mockIsFocused }));

const claim: BountyClaim = {
  id: '5',
  status: 'in_progress',
  claimExpiresAt: '2030-01-01T00:00:00Z',
  lastRejectReason: null,
};

const onServer = (myClaim: BountyClaim) =>
  jest.mocked(getBountyTask).mockResolvedValue(taskWith({ viewer: viewerWith({ myClaim }) }));

beforeEach(() => {
  onServer(claim);
  jest.mocked(fetchBountyClaimEvidence).mockResolvedValue([]);
});

test('a note outlasts its page and its claim, and is there to be changed when it is sent back', async () => {
  jest.mocked(submitBountyClaim).mockRejectedValueOnce(connectionFailure('cut')).mockResolvedValue(undefined);
  const onChanged = jest.fn(async () => undefined);
  const open = (shown = claim) => renderHook(() => useMyClaimDelivery('1', shown, onChanged));

  const left = await open();
  await act(async () => left.result.current.setNote('One basil, worried.'));
  await act(() => left.result.current.submit());
  await left.unmount();
  const hasRunOut = await open({ ...claim, status: 'abandoned' });
  expect(hasRunOut.result.current).toMatchObject({ showsNote: true, canSubmit: false });
  const acceptedAgain = await open({ ...claim, id: '9' });
  expect(acceptedAgain.result.current.note).toBe('One basil, worried.');

  const { result } = await open();
  expect([result.current.note, onChanged.mock.calls]).toEqual(['One basil, worried.', []]);
  await act(() => result.current.submit());
  expect(onChanged).toHaveBeenCalledWith({ ...claim, status: 'submitted' });
  expect((await open({ ...claim, status: 'submitted' })).result.current.showsNote).toBe(false);
  const sentBack = await open({ ...claim, lastRejectReason: 'Too short' });
  expect(sentBack.result.current.note).toBe('One basil, worried.');
});

test.each(['submitted', 'abandoned'] as const)(
  'a delivery whose answer is lost is looked up, and fails only if its claim has ended without it: %s',
  async (status) => {
    const found = { ...claim, id: status, status };
    onServer(found);
    jest.mocked(submitBountyClaim).mockRejectedValue(connectionFailure('cut'));
    const onChanged = jest.fn(async () => undefined);
    const { result } = await renderHook(() => useMyClaimDelivery('1', { ...claim, id: status }, onChanged));
    await act(async () => result.current.setNote('One basil, worried.'));
    await act(() => result.current.submit());
    expect([result.current.submitError === null, onChanged.mock.calls]).toEqual(
      status === 'submitted' ? [true, [[found]]] : [false, []],
    );
  },
);

test('a note that was made longer on another page of its claim stays when the first is taken', async () => {
  const open = () => renderHook(() => useMyClaimDelivery('1', { ...claim, id: '6' }, jest.fn()));
  let take = () => {};
  jest
    .mocked(submitBountyClaim)
    .mockImplementation(() => new Promise((resolve) => (take = () => resolve(undefined))));
  const left = await open();
  await act(async () => left.result.current.setNote('One basil.'));
  await act(async () => void left.result.current.submit());
  await left.unmount();
  const { result } = await open();
  await act(async () => result.current.setNote('One basil, worried.'));
  await act(async () => take());
  expect(result.current.note).toBe('One basil, worried.');
});

test('a delivery that was sent back before its page knew of it is not handed in again', async () => {
  const onChanged = jest.fn(async () => undefined);
  const { result } = await renderHook(() => useMyClaimDelivery('1', { ...claim, id: '7' }, onChanged));
  await act(async () => result.current.setNote('One basil, worried.'));
  jest.mocked(submitBountyClaim).mockClear().mockRejectedValue(connectionFailure('cut'));
  jest.mocked(getBountyTask).mockRejectedValueOnce(connectionFailure('cut'));
  await act(() => result.current.submit());
  const sentBack = { ...claim, id: '7', lastRejectReason: 'Too dark' };
  onServer(sentBack);
  await act(async () => result.current.setNote('One basil, very worried.'));
  await act(() => result.current.submit());
  expect(submitBountyClaim).toHaveBeenCalledTimes(1);
  expect(onChanged.mock.calls).toEqual([[sentBack]]);
  expect(result.current.note).toBe('One basil, very worried.');
});

test('a note whose answer was lost is not taken for the longer one that follows it', async () => {
  const onChanged = jest.fn(async () => undefined);
  const { result, rerender } = await renderHook(
    (shown: BountyClaim) => useMyClaimDelivery('1', shown, onChanged),
    { initialProps: { ...claim, id: '8' } },
  );
  const submit = jest.mocked(submitBountyClaim).mockClear().mockRejectedValueOnce(connectionFailure('cut'));
  jest.mocked(getBountyTask).mockRejectedValueOnce(connectionFailure('cut'));
  await act(async () => result.current.setNote('One basil.'));
  await act(() => result.current.submit());

  submit.mockRejectedValue(new ApiException(409, 'CONFLICT', 'Already handed in.'));
  await act(async () => result.current.setNote('One basil, worried.'));
  await act(() => result.current.submit());
  // The page hasn't learnt of it, and the same is tried again.
  const taken = { ...claim, id: '8', status: 'submitted' } as const;
  onServer(taken);
  await act(() => result.current.submit());
  expect(submit.mock.lastCall?.[1]).toEqual({ completionNote: 'One basil, worried.' });
  expect(onChanged.mock.calls).toEqual([[], []]);
  await rerender(taken);
  expect(result.current).toMatchObject({
    note: 'One basil, worried.',
    submitError: 'Already handed in.',
    canSubmit: false,
  });
});

test('evidence that was attached in the chat shows on return', async () => {
  const { result, rerender } = await renderHook(() => useMyClaimDelivery('1', claim, jest.fn()));
  jest.mocked(fetchBountyClaimEvidence).mockResolvedValue([{ id: '1', url: '', note: null }]);
  for (const isFocused of [false, true]) {
    mockIsFocused = isFocused;
    await rerender(undefined);
  }
  expect(getData(result.current.evidence.evidence)).toHaveLength(1);
});
