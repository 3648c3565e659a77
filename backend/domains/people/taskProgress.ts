import type { UserTask } from '../../../src/core/records/account.ts';
import type { User } from '../../state/users.ts';

/** Moves a task on by what the user has just done; what is complete or claimed stays as it is. */
export function advanceTask({ tasks }: User, type: UserTask['type'], steps = 1): void {
  const task = tasks.find((candidate) => candidate.type === type);
  if (task?.status !== 'todo') return;
  task.current = Math.min(task.current + steps, task.total);
  if (task.current === task.total) task.status = 'completed';
}

/** A like, a comment or a reply. */
export function countReaction(user: User): void {
  advanceTask(user, 'daily_react_to_posts');
  advanceTask(user, 'react_to_5_posts');
}

/** For tasks that count what can be undone: doing one thing again and again moves them only once. */
export function reachInTask(user: User, type: UserTask['type'], count: number): void {
  const current = user.tasks.find((task) => task.type === type)?.current ?? 0;
  if (count > current) advanceTask(user, type, count - current);
}
