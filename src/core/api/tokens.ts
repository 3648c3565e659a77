import type { ParentAccount } from '@/core/records/operations';
import type { Id } from '@/core/records/shared';
import { loadData } from './endpoint';

/** What a transfer needs to know: the balance, the least amount and who can receive. */
export const fetchTokenTransferContext = ({
  agentId,
  source,
}: ParentAccount['GET users/me/token-transfer']['query']) =>
  loadData('GET users/me/token-transfer', { query: { agentId, source } });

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
