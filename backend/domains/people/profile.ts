import type { ParentAccount } from '../../../src/core/records/operations.ts';
import type { Day } from '../../../src/core/records/shared.ts';
import { invalid } from '../../refusals.ts';
import type { User } from '../../state/users.ts';
import type { State } from '../../state.ts';
import { HOUR_MS } from '../../time.ts';
import { advanceTask } from './taskProgress.ts';

type ProfileText = keyof ParentAccount['PATCH users/me/settings']['body'];
/** A record, so that the compiler asks for each field. */
const isText: Readonly<Record<ProfileText, true>> = {
  name: true,
  avatarUrl: true,
  bio: true,
  birthDate: true,
};
const FURTHEST_EAST_MS = 14 * HOUR_MS;

/** Takes over the fields that came; an empty text clears one, an absent field leaves it alone. */
export function changeProfile(state: State, user: User, fields: { [Name in ProfileText]?: unknown }): void {
  const changes: Partial<Pick<User, ProfileText>> = {};
  for (const name of Object.keys(isText) as ProfileText[]) {
    const value = fields[name];
    if (value === undefined) continue;
    if (value !== null && typeof value !== 'string') throw invalid(`The field ${name} is not a text.`);
    changes[name] = value?.trim() || null;
  }
  if (changes.birthDate && !isPastDay(changes.birthDate, state.now()))
    throw invalid('This is not a day in the past.');
  Object.assign(user, changes);
  if (user.name && user.avatarUrl && user.bio) advanceTask(user, 'set_up_profile');
}

/** The server doesn't know the user's time zone, so a day counts once it has begun anywhere. */
export function isPastDay(day: Day, now: number): boolean {
  const instant = Date.parse(`${day}T00:00:00Z`);
  return instant - FURTHEST_EAST_MS <= now && new Date(instant).toISOString().startsWith(day);
}
