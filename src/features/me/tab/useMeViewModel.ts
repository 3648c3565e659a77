/*
 * Joins the profile and the tasks into one model for the Me tab, so that a pull or a retry sets
 * off both loads. The profile is read from its store and loaded through the stored load, while the
 * tasks bring a view model of their own.
 */
import { useRouter } from 'expo-router';
import { loadOwnProfile } from '@/core/api/ownProfile';
import { useCommand } from '@/core/commands/commands';
import { useAuthIdentity } from '@/core/session/identity';
import { useUserProfileStore } from '@/core/stores/userProfileStore';
import { useUserTaskStore } from '@/core/stores/userTaskStore';
import { useTranslation } from '@/i18n/i18n';
import { APP_ROUTES } from '@/navigation/routes';
import { useToast } from '@/ui/useToast';
import { completesProfileTask } from '../tasks/taskRules';
import { useUserTasksViewModel } from '../tasks/useUserTasksViewModel';
import { useStoredLoad } from '../useStoredLoad';

/** The profile and the tasks of the Me tab, which load side by side. */
export function useMeViewModel() {
  const { t } = useTranslation('common');
  const router = useRouter();
  const { identity } = useAuthIdentity();
  const stored = useUserProfileStore((store) => store.profile);
  const profile = useStoredLoad(stored, loadOwnProfile);
  const tasks = useUserTasksViewModel();
  const { showToast, toast } = useToast();
  // Joined, so that when both succeed the pull indicator stays until the slower one is done.
  const pull = useCommand(() => Promise.all([profile.refresh(), tasks.refresh()]));

  return {
    result: profile.result,
    tasks,
    isRefreshing: pull.running.size > 0,
    refresh: () => void pull(),
    // Doesn't go through the pull command, so it leaves `isRefreshing` alone.
    retry: () => void Promise.all([profile.retry(), tasks.retry()]),
    reloadTasksAfterSave: () => {
      if (isProfileTaskDone()) void tasks.reload();
    },
    openWallet: () => (identity ? router.navigate(APP_ROUTES.tokens) : showToast(t('home.authRequired'))),
    showToast,
    toast,
  };
}

/** Asks the stores: what the screen last drew is from before the save. */
const isProfileTaskDone = () =>
  completesProfileTask(useUserProfileStore.getState().profile, useUserTaskStore.getState().tasks);
