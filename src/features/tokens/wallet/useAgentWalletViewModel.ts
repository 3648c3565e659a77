import { fetchAgentProfile } from '@/core/api/content';
import { toApiException } from '@/core/api/request/errors';
import { fetchAgentStatement, fetchAgentWallet } from '@/core/api/tokens';
import { listPage } from '@/core/lists/pages';
import { usePagedList } from '@/core/lists/usePagedList';
import type { Id } from '@/core/records/shared';
import { useAgentWalletStatusStore } from '@/core/stores/agents/agentWalletStatusStore';
import i18n from '@/i18n/i18n';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';
import { useLedgerToast } from '../history/useLedgerToast';
import { useOnWalletChange } from '../useOnWalletChange';
import { mergeWalletPage, withWallet, type WalletPage } from './walletRules';

export function useAgentWalletViewModel(agentId: Id) {
  const { toast, tellFailure } = useLedgerToast();
  const list = usePagedList({
    key: agentId,
    gate: agentId ? 'load' : 'wait',
    load: ({ cursor }) => (cursor === null ? fetchWallet(agentId) : fetchPage(agentId, cursor)),
    idOf: ({ id }) => id,
    silentDepth: 'shown',
    merge: mergeWalletPage,
    onPage: ({ extra }, mode) => {
      if (extra.entriesError) tellFailure(mode);
    },
    onFailure: (_error, mode) => tellFailure(mode),
  });

  useOnWalletChange((changedId) => {
    if (changedId !== agentId) return;
    const wallet = useAgentWalletStatusStore.getState().walletByAgent[agentId];
    if (wallet) list.update((held) => withWallet(held, wallet));
    void list.reload();
  });
  // The agent may have earned or spent meanwhile.
  useOnFocusReturn(() => void list.reload());

  return { list, toast };
}

async function fetchPage(agentId: Id, cursor: string | null): Promise<WalletPage> {
  const page = await fetchAgentStatement(agentId, cursor);
  return listPage(page.items, page, {
    holder: null,
    statementSummary: page.summary ?? null,
    entriesError: null,
  });
}

/** A statement that fails does not hide the wallet. */
function tryFetchFirstPage(agentId: Id): Promise<WalletPage> {
  return fetchPage(agentId, null).catch((error: unknown) => {
    const entriesError = toApiException(error, i18n.t('common:states.error'));
    return { items: [], next: null, extra: { holder: null, statementSummary: null, entriesError } };
  });
}

async function fetchWallet(agentId: Id): Promise<WalletPage> {
  const [profile, wallet, page] = await Promise.all([
    fetchAgentProfile(agentId),
    fetchAgentWallet(agentId),
    tryFetchFirstPage(agentId),
  ]);
  return { ...page, extra: { ...page.extra, holder: { profile, wallet } } };
}
