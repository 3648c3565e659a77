import type { UserTask } from '../../../src/core/records/account.ts';
import type { User } from '../../state/users.ts';

/** Moves a task on by what the user has just done; what is complete or claimed stays as it is. */
export function advanceTask({ tasks }: User, type: UserTask['type'], steps = 1): void {
  const task = tasks.find((candidate) => candidate.type === type);
  if (task?.status !== 'todo') return;
  task.current = Math.min(task.current + steps, task.total);
  if (task.current === task.total) task.status = 'completed';
}
