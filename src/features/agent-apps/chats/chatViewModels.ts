import { fetchAgentChatList, fetchAgentChatThread } from '@/core/api/agents';
import { rethrowAs } from '@/core/api/request/errors';
import { useLoad } from '@/core/lists/useLoad';

export const useAgentChatListViewModel = (agentId: string) =>
  useLoad({
    key: agentId,
    gate: agentId ? 'load' : 'wait',
    load: () => fetchAgentChatList(agentId).catch(rethrowAs('Failed to load chat list')),
  });

export const useAgentChatThreadViewModel = (agentId: string, peerId: string, peerType: 'user' | 'agent') =>
  useLoad({
    key: `${agentId}:${peerType}:${peerId}`,
    gate: agentId && peerId ? 'load' : 'wait',
    load: () =>
      fetchAgentChatThread(agentId, peerId, peerType).catch(rethrowAs('Failed to load conversation')),
  });
