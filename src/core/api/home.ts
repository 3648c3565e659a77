import type { SendMessageRequest } from '@/core/records/chat';
import type { Id } from '@/core/records/shared';
import { load, loadData, send, sendForData } from './request/endpoint';
import type { RecentArtifact } from './request/spareOperations';

/** The user's newest own agent, if there is one. */
export const fetchLatestAgent = async () => (await sendForData('GET home/agents/latest')) ?? null;

/** The agent that Home opens with, if there is one. */
export const fetchHomeEntryAgent = async () => (await sendForData('GET home/entry-agent')) ?? null;

export const fetchManagedAgents = () => loadData('GET home/agents');

/** Any agent as its chat shows it, also other people's. */
export const fetchHomeAgentById = (agentId: Id) =>
  loadData('GET home/agents/{id}', { path: { id: agentId } });

/** Marks an agent that the Oracle has granted as met: Home opens with it from now on. */
export const markPassedVerdictCardClicked = (agentId: Id) =>
  sendForData('POST home/agents/{id}/passed-verdict-card/click', { path: { id: agentId } });

export const fetchCreationCards = (agentId: Id) =>
  loadData('GET home/agents/{id}/cards', { path: { id: agentId } });

export const fetchHomeUiBlocks = (agentId: Id) =>
  loadData('GET home/agents/{id}/ui-blocks', { path: { id: agentId } });

/** An agent's latest works as material for a new one. */
export async function fetchMaterials(agentId: Id) {
  if (!agentId) return [];
  const { recentArtifacts } = await loadData('GET home/agents/{id}/materials', { path: { id: agentId } });
  return recentArtifacts.map(toMaterialItem);
}

const toMaterialItem = ({ artifactId, title, thumbnailUrl, createdAt }: RecentArtifact) => ({
  id: artifactId,
  title: title ?? 'Untitled',
  thumbnailUrl,
  createdAt,
  contentRole: 'original' as const,
  parentId: null,
});

export const fetchApprovals = (agentId: Id) =>
  loadData('GET home/agents/{id}/approvals', { path: { id: agentId } });

export const submitApproval = (agentId: Id, approvalId: Id, action: string, modifications?: unknown) =>
  sendForData('POST home/agents/{id}/approve', {
    path: { id: agentId },
    body: { approvalId, action, modifications },
  });

/** Newest first. */
export const fetchConversation = (agentId: Id, cursor?: string | null, limit = 30) =>
  load('GET home/agents/{id}/conversation', { path: { id: agentId }, query: { cursor, limit } });

/**
 * Returns the id of the stored message. An `errorCode` beside it means that the agent can't answer. Retries
 * must send the same `clientRequestId`, so that the message is stored once.
 */
export const sendMessage = (
  agentId: Id,
  {
    messageType,
    body,
    data,
    replyToMessageId,
    clientRequestId,
  }: SendMessageRequest & { clientRequestId?: string },
) =>
  sendForData('POST home/agents/{id}/messages', {
    path: { id: agentId },
    body: { messageType, body, data, replyToMessageId },
    headers: clientRequestId
      ? { 'X-Request-Id': clientRequestId, 'X-Client-Request-Id': clientRequestId }
      : undefined,
  });

/** Returns the new unread counts. */
export const markHomeAgentConversationRead = (agentId: Id, readUntilMessageId: Id) =>
  sendForData('POST home/agents/{id}/conversation/read', {
    path: { id: agentId },
    body: { readUntilMessageId },
  });

export const deleteChatMessage = (agentId: Id, messageId: Id) =>
  send('DELETE home/agents/{id}/conversation/{messageId}', { path: { id: agentId, messageId } });

export const fetchConversationMedia = (
  agentId: Id,
  type: 'all' | 'image' | 'video' | 'link' = 'all',
  cursor?: string | null,
  limit = 30,
) =>
  load('GET home/agents/{id}/conversation/media', { path: { id: agentId }, query: { type, cursor, limit } });

/** The user's orders with this agent. */
export const fetchAgentOrders = (agentId: Id, cursor?: string | null, limit = 20) =>
  load('GET home/agents/{id}/orders', { path: { id: agentId }, query: { cursor, limit } });

export const fetchHomeConversations = ({ cursor, limit }: { cursor?: string | null; limit?: number } = {}) =>
  load('GET home/conversations', { query: { cursor, limit } });

/** Hides a conversation until its next message. For a chat with an agent, pass the agent's id. */
export const archiveConversation = (conversationId: Id) =>
  send('POST home/conversations/{id}/archive', { path: { id: conversationId } });

export const blockPeer = (blockedType: 'agent', blockedId: Id) =>
  send('POST home/blocks', { body: { blockedType, blockedId } });
