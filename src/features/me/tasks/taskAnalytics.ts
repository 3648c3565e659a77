/*
 * Reports views of a task surface and presses on its tasks to analytics.
 */
import { analytics } from '@/core/analytics/analytics';
import type { UserTask } from '@/core/records/account';
import { actionOf } from './taskRules';

/** The card on the Me tab, and the task center. */
export type TaskSurface = 'me_task_center' | 'task_center_screen';

export function trackTaskCenterView(surface: TaskSurface, tasks: readonly UserTask[]): void {
  analytics.track('task_center_view', {
    surface,
    task_count: tasks.length,
    completed_count: tasks.filter(({ status }) => status === 'completed' || status === 'claimed').length,
    claimable_count: tasks.filter((task) => actionOf(task) === 'claim').length,
  });
}

export function trackTaskActionClicked(surface: TaskSurface, { type, status }: UserTask): void {
  analytics.track('task_action_clicked', { type, task_status: status, surface });
}
