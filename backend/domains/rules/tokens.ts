import type { TokenEntryType, TokenHistoryEntry } from '../../../src/core/records/tokens.ts';
import type { User } from '../../state/users.ts';
import type { State } from '../../state.ts';

/** Changes a person's balance and writes the line that explains it. A negative amount is spent. */
export function book(state: State, user: User, amount: number, entryType: TokenEntryType): TokenHistoryEntry {
  user.balance += amount;
  const entry = {
    id: state.newId(),
    direction: amount < 0 ? ('debit' as const) : ('credit' as const),
    amount: Math.abs(amount),
    createdAt: state.time(),
    entryType,
    balanceAfter: user.balance,
  };
  state.tokenEntries.set(entry.id, { ...entry, holder: user.id });
  return entry;
}
