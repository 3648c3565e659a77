import { operations } from '../../operations.ts';
import { conflict, notFound } from '../../refusals.ts';
import { userOf } from '../lookups.ts';
import { book } from '../tokens/book.ts';

/** Small daily tasks, and the tokens that they bring. */
export const tasks = operations({
  'GET users/me/tasks': ({ me, state }) => ({ data: userOf(state, me).tasks }),

  'POST users/me/tasks/{type}/claim': ({ me, state, params }) => {
    const user = userOf(state, me);
    const task = user.tasks.find(({ type }) => type === params.type);
    if (!task) throw notFound('There is no such task.');
    // Checking in is done by claiming it.
    if (task.type === 'daily_check_in' && task.status === 'todo') task.status = 'completed';
    if (task.status !== 'completed') {
      throw conflict(
        task.status === 'claimed' ? 'You already have this reward.' : 'This task is not done yet.',
      );
    }
    task.status = 'claimed';
    task.current = task.total;
    book(state, user, task.rewardTokens, 'user_task_reward');
    return { data: { task, balance: user.balance } };
  },
});
