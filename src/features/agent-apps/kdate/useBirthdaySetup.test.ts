/*
 * Checks that a birthday save whose answer is lost is judged by what the server holds afterwards:
 * the same date counts as saved, no date as failed.
 */
import { act, renderHook } from '@testing-library/react-native';
import { fetchMyProfile, updateMySettings } from '@/core/api/account';
import { connectionFailure } from '@/core/api/request/errors';
import type { UserProfile } from '@/core/records/account';
import { useBirthdaySetup } from './useBirthdaySetup';

jest.mock('@/core/api/account');

test.each([
  ['2001-03-09', 'saved'],
  [null, 'failed'],
])('a birthday whose answer is lost, with %s on the server, has %s', async (birthDate, outcome) => {
  jest.mocked(updateMySettings).mockRejectedValue(connectionFailure('cut'));
  jest.mocked(fetchMyProfile).mockResolvedValue({ birthDate } as UserProfile);
  const onSaved = jest.fn();
  const { result } = await renderHook(() => useBirthdaySetup(onSaved));
  // The command closes over the chosen date, so the choice must be rendered in an act of its own
  // before confirm is read.
  await act(async () => result.current.choose('2001-03-09'));
  await act(() => result.current.confirm());
  const isSaved = outcome === 'saved';
  expect([onSaved.mock.calls.length, result.current.hasFailed]).toEqual([isSaved ? 1 : 0, !isSaved]);
});
