import type { UserProfile, UserTask } from '@/core/records/account';
import { APP_ROUTES } from '@/navigation/routes';

export const isPushPermissionTask = ({ type }: UserTask): boolean => type === 'enable_push_notifications';

export const isProfileTask = ({ type }: UserTask): boolean => type === 'set_up_profile';

/** Checking in is done by claiming it. */
export const shouldClaimTodoTask = ({ type }: UserTask): boolean => type === 'daily_check_in';

/** The screen on which a task is done. */
export function getTodoTaskRoute(task: UserTask): string {
  if (isProfileTask(task)) return `${APP_ROUTES.me}?editProfile=1`;
  return task.type === 'daily_chat_with_my_agent' ? APP_ROUTES.home : APP_ROUTES.world;
}

export type TaskAction = 'claim' | 'askForPush' | 'go';

/** What a press on a task does; null when nothing is left to do. */
export function actionOf(task: UserTask): TaskAction | null {
  if (task.status === 'completed') return 'claim';
  if (task.status !== 'todo') return null;
  if (isPushPermissionTask(task)) return 'askForPush';
  return shouldClaimTodoTask(task) ? 'claim' : 'go';
}

const EMOJIS = new Map<string, string>([
  ['daily_check_in', '🙌'],
  ['enable_push_notifications', '🔔'],
  ['set_up_profile', '👤'],
  ['daily_chat_with_my_agent', '💬'],
  ['daily_react_to_posts', '👍'],
]);

export const emojiOf = ({ type }: UserTask): string => EMOJIS.get(type) ?? '🎯';

export const pictureOf = ({ imageUrl }: UserTask): string | null => imageUrl?.trim() || null;

/** Where a task's texts lie. The server may send types that this version has no texts for. */
export const textsKeyOf = ({ type }: UserTask): string => `tasks.items.${type}`;

/** Whether a saved profile has all that the profile task still waits for. */
export function completesProfileTask(
  profile: Pick<UserProfile, 'name' | 'avatarUrl' | 'bio'> | null,
  tasks: readonly UserTask[] | null,
): boolean {
  const isOpen = tasks?.some((task) => isProfileTask(task) && task.status === 'todo') ?? false;
  return isOpen && [profile?.name, profile?.avatarUrl, profile?.bio].every((field) => field?.trim());
}
