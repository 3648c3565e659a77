/*
 * Wraps the `agents` endpoints: each function fills in path, query or body and hands the request
 * to the endpoint helpers. Nothing is kept between calls.
 */
import type { Id } from '@/core/records/shared';
import { loadData, needed, sendForData } from './request/endpoint';
import { ErrorCode, isApiException } from './request/errors';

export const fetchAgentModel = (agentId: Id) => loadData('GET agents/{id}/model', { path: { id: agentId } });

/** With null, the agent chooses its model itself. */
export const updateAgentModelTier = (agentId: Id, tier: string | null) =>
  sendForData('PATCH agents/{id}/model', { path: { id: agentId }, body: { tier } });

/**
 * Resolves to the `services` field itself, not the response around it.
 */
export const fetchAgentServices = async (agentId: Id) =>
  needed((await loadData('GET agents/{id}/services', { path: { id: agentId } })).services);

/** The agent's own conversations, for its owner only. */
export const fetchAgentChatList = (agentId: Id) =>
  loadData('GET agents/{id}/chat-list', { path: { id: agentId } });

export const fetchAgentChatThread = (agentId: Id, peerId: string, peerType: 'user' | 'agent') =>
  loadData('GET agents/{id}/thread', { path: { id: agentId }, query: { peerId, peerType } });

/**
 * Separates "no lineage" from "couldn't load": an empty response and NOT_FOUND both give an empty
 * list, while any other failure is logged and rethrown, so callers still have to handle rejection.
 */
export async function fetchSkillLineage(agentId: Id) {
  try {
    return (await sendForData('GET agents/{id}/skills/lineage', { path: { id: agentId } })) ?? [];
  } catch (error) {
    if (isApiException(error) && error.errorCode === ErrorCode.NOT_FOUND) return [];
    console.warn('fetchSkillLineage failed:', error);
    throw error;
  }
}

export const fetchAgentDetail = (agentId: Id) => loadData('GET agents/{id}', { path: { id: agentId } });

/**
 * `patch` is an open record, so the compiler won't catch a misspelt field name here.
 */
export const updateAgent = (agentId: Id, patch: Record<string, unknown>) =>
  sendForData('PATCH agents/{id}', { path: { id: agentId }, body: patch });

export const createAgent = (agent: Record<string, unknown>) => sendForData('POST agents', { body: agent });
