import type { ApiException } from '@/core/api/request/errors';
import { joinPage, type Held, type LoadMode } from '@/core/lists/pagedList';
import type { ListPage } from '@/core/lists/pages';
import type { AgentProfile } from '@/core/records/agents';
import type { AgentWalletStatus } from '@/core/records/shared';
import type { AgentStatementPage, TokenHistoryEntry } from '@/core/records/tokens';

export type AgentStatementSummary = NonNullable<AgentStatementPage['summary']>;

/** What the wallet shows besides the statement's lines. */
export interface WalletHead {
  /** Only the first page brings it. */
  holder: { profile: AgentProfile; wallet: AgentWalletStatus } | null;
  statementSummary: AgentStatementSummary | null;
  /** Why there are no lines, although the wallet itself has loaded. */
  entriesError: ApiException | null;
}

export type WalletPage = ListPage<TokenHistoryEntry, WalletHead>;
type HeldWallet = Held<TokenHistoryEntry, WalletHead>;

export function mergeWalletPage(held: HeldWallet, page: WalletPage, mode: LoadMode): HeldWallet {
  const holder = page.extra.holder ?? held.extra?.holder ?? null;
  // A statement that cannot be read again stays as it was, beside the new balance.
  if (page.extra.entriesError && held.extra && !held.extra.entriesError) {
    return { ...held, extra: { ...held.extra, holder } };
  }
  return { ...joinPage(held, page, mode), extra: { ...page.extra, holder } };
}

export const withWallet = (held: HeldWallet, wallet: AgentWalletStatus): HeldWallet =>
  held.extra?.holder ? { ...held, extra: { ...held.extra, holder: { ...held.extra.holder, wallet } } } : held;

/** The three figures, null for a dash. An active agent whose summary lacks one of them shows none. */
export function walletStats(availabilityState: string | undefined, summary: AgentStatementSummary) {
  const stats = [
    { key: 'todaySpend', value: summary.todaySpendTotal },
    { key: 'earned', value: summary.taskEarnedTotal },
    { key: 'gifts', value: summary.giftReceivedTotal },
  ] as const;
  if (availabilityState !== 'active') return stats.map(({ key }) => ({ key, value: null }));
  return stats.every(({ value }) => Number.isFinite(value)) ? stats : null;
}
