import type { UserId } from '../../src/core/records/shared.ts';

/** What the sign-in service asks of the data about people. */
export interface Accounts {
  findUserByEmail(email: string): Account | undefined;
  userById(id: UserId): Account | undefined;
  createUser(account: { id: UserId; email: string; firstName: string; lastName: string }): unknown;
  isOnboarded(id: UserId): boolean;
}

export interface Account {
  id: UserId;
  email: string | null;
  name: string | null;
}
