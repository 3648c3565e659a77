import { fetchUserTasks } from '@/core/api/account';
import { reloadOwnProfile } from '@/core/api/ownProfile';
import { ErrorCode, isApiException } from '@/core/api/request/errors';
import type { UserTask } from '@/core/records/account';
import { useAuthIdentity } from '@/core/session/identity';
import { useUserTaskStore } from '@/core/stores/userTaskStore';
import { useTranslation } from '@/i18n/i18n';
import { useFollowThrough } from '@/navigation/useFollowThrough';
import { useToast } from '@/ui/useToast';
import { useStoredLoad } from '../useStoredLoad';
import { claimOnce } from './claimOnce';
import { usePushTask } from './usePushTask';

export type UserTasksViewModel = ReturnType<typeof useUserTasksViewModel>;

/** The user's tasks for one screen. The list itself is in the store, so a claim on one screen shows on all. */
export function useUserTasksViewModel() {
  const { t } = useTranslation('tasks');
  const { followThrough } = useFollowThrough();
  const { isAuthenticated } = useAuthIdentity();
  const tasks = useUserTaskStore((store) => store.tasks);
  const load = useStoredLoad(tasks, fetchUserTasks);
  const { showToast, toast } = useToast();
  const openPushPermissionTask = usePushTask({
    enabled: isAuthenticated,
    showToast,
    onRegistered: load.reload,
  });

  const claimTask = async (type: UserTask['type']) => {
    await followThrough(claimOnce(type), t('tasks.toasts.claimFailed')).catch((error: unknown) => {
      const code = isApiException(error) ? error.errorCode : null;
      const isUnsettled = code === ErrorCode.CLAIM_SETTLEMENT_FAILED;
      showToast(t(isUnsettled ? 'tasks.toasts.claimSettlementFailed' : 'tasks.toasts.claimFailed'));
      // The server may have paid although its answer got lost, and would refuse every further try.
      if (!isUnsettled) void Promise.all([load.reload(), reloadOwnProfile()]);
    });
  };

  return {
    ...load,
    visibleTasks: tasks?.filter(({ visible }) => visible) ?? [],
    claimTask,
    openPushPermissionTask,
    toast,
  };
}
