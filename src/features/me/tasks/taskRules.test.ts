/*
 * Pins down, in two tables, where a press on a task leads and when a profile completes its task.
 */
import type { UserTask } from '@/core/records/account';
import { actionOf, completesProfileTask, getTodoTaskRoute } from './taskRules';

const task = (type: string, status: UserTask['status']): UserTask => ({
  type,
  status,
  visible: true,
  rewardTokens: 10,
  current: 0,
  total: 1,
});

// The last column holds the action or, for 'go', the route, so one expectation covers both
// functions. The unknown type must still lead somewhere.
it.each([
  ['daily_check_in', 'todo', 'claim'],
  ['daily_check_in', 'claimed', null],
  ['enable_push_notifications', 'todo', 'askForPush'],
  ['enable_push_notifications', 'completed', 'claim'],
  ['set_up_profile', 'todo', '/me?editProfile=1'],
  ['daily_chat_with_my_agent', 'todo', '/kestfold'],
  ['not_known_yet', 'todo', '/world'],
] as const)('a press on %s (%s) leads to %s', (type, status, outcome) => {
  const pressed = task(type, status);
  const action = actionOf(pressed);
  expect(action === 'go' ? getTodoTaskRoute(pressed) : action).toBe(outcome);
});

it.each([
  ['Hello', 'todo', true],
  [' ', 'todo', false],
  [null, 'todo', false],
  ['Hello', 'completed', false],
] as const)('the bio %j completes a profile task that is %s: %s', (bio, status, completes) => {
  const profile = { name: 'Cleo', avatarUrl: 'https://example.test/cleo.jpg', bio };
  expect(completesProfileTask(profile, [task('set_up_profile', status)])).toBe(completes);
});
