import type { ParentAccount } from '@/core/records/operations';
import type { Id } from '@/core/records/shared';
import type { TokenTransferRequest } from '@/core/records/tokens';
import { guardedLoad, guardedSave, type StoreWrite } from '@/core/session/guard';
import { useAgentWalletStatusStore } from '@/core/stores/agents/agentWalletStatusStore';
import { useUserProfileStore } from '@/core/stores/userProfileStore';
import { loadData, sendForData } from './request/endpoint';

/** For requests that move the user's tokens. They have succeeded even if the response has no balance. */
export const storeBalance: StoreWrite<{ balance?: number } | undefined> = {
  into: useUserProfileStore,
  write(answer) {
    if (typeof answer?.balance === 'number') useUserProfileStore.getState().updateBalance(answer.balance);
  },
};

/** For the transfer screen: the balance, which is also stored, the minimum amount and who can receive. */
export const fetchTokenTransferContext = ({
  agentId,
  source,
}: ParentAccount['GET users/me/token-transfer']['query']) =>
  guardedLoad(
    () => loadData('GET users/me/token-transfer', { query: { agentId, source } }),
    // While there is no profile, this load must not make the one that brings it look stale.
    ...(useUserProfileStore.getState().profile ? [storeBalance] : []),
  );

/**
 * Sends tokens to an agent. Returns the user's new balance and the agent with its new wallet. Views of that
 * wallet reload by themselves.
 */
export const createTokenTransfer = (transfer: TokenTransferRequest) =>
  guardedSave(() => sendForData('POST users/me/token-transfer', { body: transfer }), storeBalance, {
    into: useAgentWalletStatusStore,
    as: 'part',
    write(answer) {
      const { setWallet, requestSilentRefresh } = useAgentWalletStatusStore.getState();
      const agentId = answer?.agent?.agentRef?.id ?? transfer.agentId;
      if (answer?.agent?.walletStatus) setWallet(agentId, answer.agent.walletStatus);
      requestSilentRefresh(agentId);
    },
  });

export const fetchMyTokenHistory = (cursor?: string | null, limit = 20) =>
  loadData('GET users/me/token-history', { query: { cursor, limit } });

export const fetchAgentWallet = (agentId: Id) =>
  loadData('GET home/agents/{id}/wallet', { path: { id: agentId } });

export const fetchAgentStatement = (
  agentId: Id,
  cursor?: string | null,
  limit = 20,
  accountTypes?: readonly string[],
) =>
  loadData('GET home/agents/{id}/statement', {
    path: { id: agentId },
    query: { cursor, limit, accountTypes: accountTypes?.join(',') },
  });

export const fetchAgentTokenHistory = (agentId: Id, cursor?: string | null, limit = 20) =>
  loadData('GET home/agents/{id}/token-history', { path: { id: agentId }, query: { cursor, limit } });
