import type { UserTask } from '../../src/core/records/account.ts';

const template: readonly Pick<UserTask, 'type' | 'rewardTokens' | 'total'>[] = [
  { type: 'daily_check_in', rewardTokens: 10, total: 1 },
  { type: 'enable_push_notifications', rewardTokens: 300, total: 1 },
  { type: 'set_up_profile', rewardTokens: 50, total: 1 },
  { type: 'daily_chat_with_my_agent', rewardTokens: 20, total: 1 },
  { type: 'daily_react_to_posts', rewardTokens: 15, total: 3 },
  { type: 'complete_3_day_streak', rewardTokens: 100, total: 3 },
  { type: 'enter_inner_world', rewardTokens: 30, total: 1 },
  { type: 'follow_5_kestlings', rewardTokens: 60, total: 5 },
  { type: 'react_to_5_posts', rewardTokens: 40, total: 5 },
];

/** The tasks of someone who has just arrived. */
export const newTasks = (): UserTask[] =>
  template.map((task) => ({ ...task, status: 'todo', visible: true, current: 0 }));

/** At midnight the daily ones start anew, also those whose reward nobody has claimed. */
export function renewDailyTasks(tasks: readonly UserTask[]): void {
  for (const task of tasks) {
    if (task.type.startsWith('daily_')) Object.assign(task, { status: 'todo', current: 0 });
  }
}

/** The same list further on: what is named differs from a newcomer's. */
export const tasksWith = (progress: Record<string, Partial<UserTask>>): UserTask[] =>
  newTasks().map((task) => ({ ...task, ...progress[task.type] }));
