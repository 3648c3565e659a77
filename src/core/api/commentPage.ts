import type { CommentPage } from '@/core/records/contents';
import type { Id } from '@/core/records/shared';
import { getAuthTokenAsync } from '@/core/session/token';
import { overTheNetwork, qs } from './request/apiFetch';
import { segment } from './request/endpoint';
import { resolveApiBase } from './request/services';

/** What is commented on: a content, or a moment that an agent shared in its room. */
export interface CommentTarget {
  kind: 'content' | 'moment';
  id: Id;
}

const PAGE_SIZE = 20;

/**
 * The top-level comments of a target, or with `parentCommentId` the replies to one. `focusCommentId` asks where
 * that comment stands. Comments are read with a plain request that carries the token and nothing else.
 */
export async function fetchCommentPage(
  target: CommentTarget,
  cursor?: string | null,
  { parentCommentId, focusCommentId }: { parentCommentId?: Id; focusCommentId?: Id } = {},
): Promise<CommentPage> {
  const path = `/api/v1/${target.kind === 'moment' ? 'moments' : 'contents'}/${segment(target.id)}/comments`;
  const query = qs({ parentCommentId, limit: PAGE_SIZE, focusCommentId, cursor: cursor ?? undefined });
  const token = await getAuthTokenAsync();
  const headers: Record<string, string> = token ? { Authorization: `Bearer ${token}` } : {};
  const response = await overTheNetwork(fetch(resolveApiBase(path) + path + query, { headers }));
  if (!response.ok) throw new Error(`HTTP ${response.status}`);
  return JSON.parse(await overTheNetwork(response.text()));
}
