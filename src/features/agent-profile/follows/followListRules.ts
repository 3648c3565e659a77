/*
 * Holds the shapes and pure rules of a follow list: whose list is wanted, which kind of row it has
 * and how to tell the rows apart. Route parameters go in as optional strings and come out as a
 * target with each field filled.
 */
import type { FollowListAgentItem, FollowListUserItem } from '@/core/records/agents';
import type { FollowRelation } from '@/navigation/paths';
import type { RouteParams } from '@/navigation/routeParams';

export type FollowListItem = FollowListAgentItem | FollowListUserItem;

export interface FollowListTarget {
  ownerType: 'agent' | 'user';
  ownerId: string;
  relation: FollowRelation;
}

export interface FollowListData {
  kind: 'agent' | 'user';
  items: readonly FollowListItem[];
}

/** One follows agents, and is followed by people. */
export const rowKindFor = (relation: FollowRelation): FollowListData['kind'] =>
  relation === 'following' ? 'agent' : 'user';

/**
 * Tests whether the key is there, not its value, so a user item must not carry agentId even as
 * undefined. followItemId relies on this to pick the right id.
 */
export const isAgentItem = (item: FollowListItem): item is FollowListAgentItem => 'agentId' in item;

export const followItemId = (item: FollowListItem): string =>
  isAgentItem(item) ? item.agentId : item.userId;

/** `count` is the number that the opener showed. */
export function readFollowListParams(params: RouteParams): FollowListTarget & { count: number | null } {
  // Number would turn a blank string into 0, so a blank or missing count becomes NaN first and
  // leaves as null. "42" gives 42, "abc" gives null.
  const count = params.count?.trim() ? Number(params.count) : NaN;
  return {
    ownerType: params.ownerType === 'agent' ? 'agent' : 'user',
    ownerId: params.ownerId ?? '',
    relation: params.relation === 'following' ? 'following' : 'followers',
    count: Number.isFinite(count) ? count : null,
  };
}
