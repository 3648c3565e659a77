/*
 * Merges the books of all holders into token entries for the seeded state. One pass keeps a
 * running total per account, so it needs the lines sorted first: each balance builds on the one
 * before.
 */
import { roundTokens } from '../../domains/tokens/book.ts';
import type { AgentAccount } from '../../state/agents.ts';
import type { State } from '../../state.ts';
import { hoursAgo, plant } from '../rows.ts';
import { books } from './books.ts';

const FIRST_ID = 8100;

/** Writes all books in the order of time, so that ids rise with it. Every account starts empty. */
export function addTokenHistory(state: State): void {
  // Hours count back from the present, so the line with the most hours is the oldest and goes
  // first.
  const lines = Object.entries(books)
    .flatMap(([holder, book]) => book.map((line) => ({ holder, line })))
    .sort((a, b) => b.line[0] - a.line[0]);
  const balances = new Map<string, number>();

  for (const [at, { holder, line }] of lines.entries()) {
    const [hours, entryType, amount, reserve] = line;
    const accountType: AgentAccount = reserve ?? 'agent_operating_wallet';
    // A line that names a reserve runs its own balance, apart from the holder's operating wallet.
    const account = `${holder} ${accountType}`;
    const balanceAfter = roundTokens((balances.get(account) ?? 0) + amount);
    balances.set(account, balanceAfter);
    plant(state.tokenEntries, {
      id: String(FIRST_ID + at),
      holder,
      direction: amount > 0 ? 'credit' : 'debit',
      amount: Math.abs(amount),
      createdAt: hoursAgo(state, hours),
      entryType,
      balanceAfter,
      ...(state.agents.has(holder) && { accountType }),
    });
  }
}
