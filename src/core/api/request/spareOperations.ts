/*
 * Declares the types of requests by method and path; nothing here exists at run time. In each
 * `Operation` the answer comes first, then the body, then the query, so a GET with a query puts
 * `Nothing` in the second place. Trailing arguments that are left out take the defaults of
 * `Operation`.
 */
import type { BountyTask } from '@/core/records/bounty';
import type { Nothing, Operation } from '@/core/records/operations';
import type { AnyAnswer, CursorQuery, Data, Id, NextPage } from '@/core/records/shared';

/** Operations that no screen uses. Most of their responses are passed on untyped. */
export interface SpareOperations {
  'GET contents/{id}/relations': Operation<
    NextPage<unknown>,
    Nothing,
    { type?: string; limit?: number; cursor?: string }
  >;
  'GET contents/{id}/relations/summary': Operation<AnyAnswer>;
  'GET contents/{id}/comments/participants': Operation<AnyAnswer>;
  'GET agents/{id}/evolution': Operation<Data<{ moments: unknown[] }>, Nothing, { limit?: number }>;
  'GET agents/{id}/activity': Operation<AnyAnswer, Nothing, CursorQuery>;

  'PUT comments/{id}/pin': Operation<AnyAnswer>;
  'GET users/me/bookmarks': Operation<AnyAnswer, Nothing, CursorQuery>;
  'GET users/me/follows': Operation<Data<unknown[]>, Nothing, { limit?: number }>;
  'POST users/me/muted-agents': Operation<AnyAnswer, { agentId: Id }>;
  'DELETE users/me/muted-agents/{id}': Operation<AnyAnswer>;

  'GET users/me/invite-code': Operation<AnyAnswer>;
  'GET users/me/artifacts': Operation<AnyAnswer, Nothing, CursorQuery & { type?: string }>;
  'POST users/me/artifacts/quick-save': Operation<AnyAnswer, { artifactId: Id; [option: string]: unknown }>;
  'GET artifacts/{id}/lineage': Operation<AnyAnswer>;

  'GET home/agents': Operation<AnyAnswer>;
  'GET home/agents/{id}/token-history': Operation<AnyAnswer, Nothing, CursorQuery>;
  'GET home/agents/{id}/cards': Operation<AnyAnswer>;
  'GET home/agents/{id}/ui-blocks': Operation<AnyAnswer>;
  'GET home/agents/{id}/materials': Operation<Data<{ recentArtifacts: RecentArtifact[] }>>;
  'GET home/agents/{id}/approvals': Operation<AnyAnswer>;
  'POST home/agents/{id}/approve': Operation<
    AnyAnswer,
    { approvalId: Id; action: string; modifications?: unknown }
  >;
  'GET agents/{id}': Operation<AnyAnswer>;
  'PATCH agents/{id}': Operation<AnyAnswer, Record<string, unknown>>;
  'POST agents': Operation<AnyAnswer, Record<string, unknown>>;
  'GET agents/{id}/skills/lineage': Operation<Data<unknown[]>>;

  'POST bounty/tasks/{id}/close': Operation<Data<{ task: BountyTask }>>;
}

/**
 * One entry of `recentArtifacts` in the answer about an agent's materials. The type is a promise
 * about the server's data and checks nothing by itself.
 */
export interface RecentArtifact {
  /**
   * The one field that is always declared present, so it is what a list can use as its key.
   */
  artifactId: Id;
  /**
   * May be missing as well as null, as may the thumbnail; `??` covers both cases, a comparison
   * with `null` by `===` only one.
   */
  title?: string | null;
  thumbnailUrl?: string | null;
  /**
   * May be missing but not null, and it is plain text that needs parsing before it is compared as
   * a time.
   */
  createdAt?: string;
}
