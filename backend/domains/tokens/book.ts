import type { TokenEntryType, TokenHistoryEntry } from '../../../src/core/records/tokens.ts';
import { invalid, ServiceError } from '../../refusals.ts';
import type { Agent, AgentAccount } from '../../state/agents.ts';
import type { User } from '../../state/users.ts';
import type { State } from '../../state.ts';

/** Tokens are exact to six decimals; sums and products of them go through here. */
export const roundTokens = (amount: number): number => Math.round(amount * 1e6) / 1e6;

/**
 * Changes the balance of a person, or of one account of an agent, and writes the line that explains it. A negative
 * amount is spent. An overdraft is refused before anything changes, so a command books what it takes first.
 */
export function book(
  state: State,
  holder: User | Agent,
  signedAmount: number,
  entryType: TokenEntryType,
  account: AgentAccount = 'agent_operating_wallet',
): TokenHistoryEntry {
  const amount = roundTokens(signedAmount);
  if (!Number.isFinite(amount)) throw invalid('This is not an amount of tokens.');
  const balanceAfter = roundTokens(balanceOf(holder, account) + amount);
  if (balanceAfter < 0) {
    throw new ServiceError(402, 'INSUFFICIENT_BALANCE', 'There are not enough tokens for this.');
  }
  setBalance(holder, account, balanceAfter);
  const entry: TokenHistoryEntry = {
    id: state.newId(),
    direction: amount < 0 ? 'debit' : 'credit',
    amount: Math.abs(amount),
    createdAt: state.time(),
    entryType,
    balanceAfter,
    ...(isAgent(holder) && { accountType: account }),
  };
  state.tokenEntries.set(entry.id, { ...entry, holder: holder.id });
  return entry;
}

const isAgent = (holder: User | Agent): holder is Agent => 'wallet' in holder;

function balanceOf(holder: User | Agent, account: AgentAccount): number {
  if (!isAgent(holder)) return holder.balance;
  return account === 'agent_operating_wallet' ? holder.wallet.balance : holder.reserves[account];
}

function setBalance(holder: User | Agent, account: AgentAccount, balance: number): void {
  if (!isAgent(holder)) holder.balance = balance;
  else if (account === 'agent_operating_wallet') holder.wallet.balance = balance;
  else holder.reserves[account] = balance;
}
