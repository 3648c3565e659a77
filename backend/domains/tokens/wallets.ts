/*
 * Answers what an agent holds and how the balances of agents and people came about. The wallet is
 * read from the agent; statement and history are built from the shared ledger, filtered by holder
 * and then cut into pages.
 */
import type { Id, UserId } from '../../../src/core/records/shared.ts';
import type { TokenEntryType, TokenHistoryEntry } from '../../../src/core/records/tokens.ts';
import { operations } from '../../operations.ts';
import type { State } from '../../state.ts';
import { agentOf } from '../lookups.ts';
import { cut, instantOf, latest } from '../pages.ts';
import { roundTokens } from './book.ts';

/** What people and agents hold, and how it came to that. */
export const wallets = operations({
  'GET home/agents/{id}/wallet': ({ state, params }) => ({ data: agentOf(state, params.id).wallet }),

  'GET home/agents/{id}/statement': ({ state, params, query }) => {
    const lines = linesOf(state, agentOf(state, params.id).id);
    const accounts = query.accountTypes ? query.accountTypes.split(',') : null;
    // Without accountTypes each line passes. With it, a line that names no account counts as an
    // empty name.
    const wanted = lines.filter(({ accountType = '' }) => accounts?.includes(accountType) ?? true);
    // The summary takes the unfiltered lines, so choosing accounts or turning pages doesn't change
    // the totals.
    return { data: { ...pageOf(wanted, query), summary: summaryOf(state, lines) } };
  },

  'GET users/me/token-history': ({ me, state, query }) => ({ data: pageOf(linesOf(state, me), query) }),
});

/**
 * Drops holder, which the ledger adds for this lookup, from the lines handed out.
 */
const linesOf = (state: State, id: UserId | Id): TokenHistoryEntry[] =>
  [...state.tokenEntries.values()].flatMap(({ holder, ...line }) => (holder === id ? [line] : []));

function pageOf(lines: readonly TokenHistoryEntry[], query: { cursor?: string; limit?: string }) {
  const { items, next } = cut(lines, ({ createdAt, id }) => latest(createdAt, id), query);
  return { items, nextCursor: next };
}

const EARNINGS: readonly TokenEntryType[] = ['service_order_fund', 'content_reward'];
/**
 * A token_transfer credit is an owner's top-up, so it counts towards giftReceivedTotal too.
 */
const GIFTS: readonly TokenEntryType[] = ['gift_token_transfer', 'token_transfer'];
/** Debits that buy nothing: the tokens move to another account of the agent, or back to where they came from. */
const MOVES: readonly TokenEntryType[] = ['reward_sweep', 'emergency_grant_reclaim'];

function summaryOf(state: State, lines: readonly TokenHistoryEntry[]) {
  // Midnight in the server's time zone, in milliseconds. With 10 spent and 15 swept since then,
  // todaySpendTotal is 10.
  const midnight = new Date(state.now()).setHours(0, 0, 0, 0);
  const total = (direction: TokenHistoryEntry['direction'], counts: (line: TokenHistoryEntry) => boolean) =>
    roundTokens(
      lines.reduce(
        (sum, line) => (line.direction === direction && counts(line) ? sum + line.amount : sum),
        0,
      ),
    );
  return {
    todaySpendTotal: total(
      'debit',
      ({ createdAt, entryType }) => instantOf(createdAt) >= midnight && !MOVES.includes(entryType),
    ),
    taskEarnedTotal: total('credit', ({ entryType }) => EARNINGS.includes(entryType)),
    giftReceivedTotal: total('credit', ({ entryType }) => GIFTS.includes(entryType)),
  };
}
