/*
 * Checks a claim whose request breaks off, by changing what the mocked task list reports between
 * two attempts.
 */
import { claimUserTask, fetchUserTasks } from '@/core/api/account';
import { reloadOwnProfile } from '@/core/api/ownProfile';
import { connectionFailure } from '@/core/api/request/errors';
import type { UserTask } from '@/core/records/account';
import { claimOnce } from './claimOnce';

jest.mock('@/core/api/account');
jest.mock('@/core/api/ownProfile');

const task = (type: string, status: UserTask['status']): UserTask => ({
  type,
  status,
  visible: true,
  rewardTokens: 5,
  current: 1,
  total: 1,
});

test('a claim without an answer has failed until its own task reads as claimed, and then brings the balance', async () => {
  // Claimed from the start, so a lookup that ignored the type would take the claim for done.
  const other = task('set_up_profile', 'claimed');
  jest.mocked(claimUserTask).mockRejectedValue(connectionFailure('cut'));
  // Still 'completed', so the failure reaches the caller and the profile is not reloaded.
  jest.mocked(fetchUserTasks).mockResolvedValue([other, task('daily_check_in', 'completed')]);
  await expect(claimOnce('daily_check_in')).rejects.toMatchObject({ statusCode: 0 });
  expect(reloadOwnProfile).not.toHaveBeenCalled();

  jest.mocked(fetchUserTasks).mockResolvedValue([other, task('daily_check_in', 'claimed')]);
  await claimOnce('daily_check_in');
  // Still one after the second attempt, which the task list settles without sending again.
  expect(claimUserTask).toHaveBeenCalledTimes(1);
  expect(reloadOwnProfile).toHaveBeenCalledTimes(1);
});
