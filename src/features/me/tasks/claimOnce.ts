import { claimUserTask, fetchUserTasks } from '@/core/api/account';
import { reloadOwnProfile } from '@/core/api/ownProfile';
import { writeOnce } from '@/core/api/request/writeOnce';
import type { UserTask } from '@/core/records/account';

/** After a lost answer the server would refuse the claim again, and the user believe that the reward is lost. */
export const claimOnce = (type: UserTask['type']) =>
  writeOnce<unknown>({
    key: ['taskClaim', type],
    send: () => claimUserTask(type),
    async find() {
      const claimed = (await fetchUserTasks()).find(
        (task) => task.type === type && task.status === 'claimed',
      );
      if (claimed) void reloadOwnProfile();
      return claimed;
    },
  });
