import type { Comment, CommentPage } from '@/core/records/contents';
import type { Id } from '@/core/records/shared';
import { getAuthIdentity } from '@/core/session/identity';
import { noteRefusedToken } from '@/core/session/token';
import { overTheNetwork, qs, withAnswerLimit } from './request/apiFetch';
import { segment } from './request/endpoint';
import { ApiException, ErrorCode } from './request/errors';
import { requestToken } from './request/headers';
import { resolveApiBase } from './request/services';
import type { Since } from './request/writeOnce';

/** What is commented on: a content, or a moment that an agent shared in its room. */
export interface CommentTarget {
  kind: 'content' | 'moment';
  id: Id;
}

const PAGE_SIZE = 20;

/**
 * The top-level comments of a target, or with `parentCommentId` the replies to one. With `focusCommentId`,
 * `meta.focus` tells which thread that comment is in. The token is the only header.
 */
export async function fetchCommentPage(
  target: CommentTarget,
  cursor?: string | null,
  { parentCommentId, focusCommentId }: { parentCommentId?: Id; focusCommentId?: Id } = {},
): Promise<CommentPage> {
  const path = `/api/v1/${target.kind === 'moment' ? 'moments' : 'contents'}/${segment(target.id)}/comments`;
  const query = qs({ parentCommentId, limit: PAGE_SIZE, focusCommentId, cursor: cursor ?? undefined });
  const token = await requestToken();
  const headers: Record<string, string> = token ? { Authorization: `Bearer ${token}` } : {};
  return withAnswerLimit(async (signal) => {
    const response = await overTheNetwork(fetch(resolveApiBase(path) + path + query, { headers, signal }));
    if (response.status === 401 && token) noteRefusedToken(token);
    if (!response.ok)
      throw new ApiException(response.status, ErrorCode.INTERNAL_ERROR, `HTTP ${response.status}`);
    return JSON.parse(await overTheNetwork(response.text()));
  });
}

/** The comment or reply with this text that the user has just sent, if the server has it. */
export async function findOwnComment(
  target: CommentTarget,
  parentCommentId: Id | undefined,
  body: string,
  since: Since,
): Promise<Comment | undefined> {
  const { identity } = getAuthIdentity();
  const asked = new Set<string | null>();
  for (let cursor: string | null = null; !asked.has(cursor);) {
    asked.add(cursor);
    const { data, meta }: CommentPage = await fetchCommentPage(target, cursor, { parentCommentId });
    const own = data.find(
      (comment) =>
        comment.userId === identity &&
        !comment.isAgent &&
        comment.body === body &&
        since.isNew(comment.id, comment.createdAt),
    );
    if (own) return own;
    // Comments come newest first, but new replies are on the last page.
    const last = data[data.length - 1];
    if (!parentCommentId && last && !since.isRecent(last.createdAt)) break;
    cursor = meta.cursor || null;
  }
  return undefined;
}
