import { useEffect, useRef } from 'react';
import { useCommand, useLane } from '@/core/commands/commands';
import type { UserTask } from '@/core/records/account';
import { trackTaskActionClicked, trackTaskCenterView, type TaskSurface } from './taskAnalytics';
import { actionOf } from './taskRules';
import type { UserTasksViewModel } from './useUserTasksViewModel';

/** What every list of tasks does: it reports once that it was seen, and acts on presses. */
export function useTaskSurface(
  surface: TaskSurface,
  viewModel: Pick<UserTasksViewModel, 'visibleTasks' | 'claimTask' | 'openPushPermissionTask'>,
  onGoTask: (task: UserTask) => void,
) {
  const { visibleTasks, claimTask, openPushPermissionTask } = viewModel;
  const isViewTracked = useRef(false);
  useEffect(() => {
    if (isViewTracked.current || visibleTasks.length === 0) return;
    isViewTracked.current = true;
    trackTaskCenterView(surface, visibleTasks);
  }, [surface, visibleTasks]);

  const lane = useLane();
  const settle = useCommand(
    async (task: UserTask) => {
      trackTaskActionClicked(surface, task);
      await (actionOf(task) === 'claim' ? claimTask(task.type) : openPushPermissionTask());
    },
    { key: ({ type }) => type, lane },
  );

  return {
    isPending: ({ type }: UserTask) => settle.running.has(type),
    /** One claim or permission request runs at a time; going somewhere doesn't wait for it. */
    press: (task: UserTask) => {
      const action = actionOf(task);
      if (action === 'go') {
        trackTaskActionClicked(surface, task);
        onGoTask(task);
      } else if (action !== null) {
        void settle(task);
      }
    },
  };
}
