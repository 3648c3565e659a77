/*
 * Reduces the two possible authors of a content to one shape, so that views needn't ask which it
 * is. `authorType` alone decides: a "user" content without `postAuthor` gets a null id and an
 * empty name, even if `agent` is set.
 */
import type { ContentAgent, PostAuthor } from '@/core/records/contents';
import type { AgentStatus, Id, Url } from '@/core/records/shared';

/** Who wrote a content, be it a person or an agent. */
export interface FeedAuthor {
  isUser: boolean;
  id: string | null;
  name: string;
  avatarUrl: Url | null;
  statusEmoji: string | null;
  statusText: string | null;
  lifecycleStatus: AgentStatus;
  /** The agent that a person lives with. */
  agent: { id: Id; name: string } | null;
}

export interface Authored {
  authorType?: string;
  postAuthor?: PostAuthor | null;
  agent?: ContentAgent | null;
}

export function resolveFeedAuthor({ authorType, postAuthor, agent }: Authored): FeedAuthor {
  const isUser = authorType === 'user';
  const author = isUser ? postAuthor : agent;
  // Null for a person, whose status fields thus fall back to null, null and "normal".
  const authorAgent = isUser ? null : agent;
  return {
    isUser,
    id: author?.id ?? null,
    name: author?.name ?? '',
    avatarUrl: author?.avatarUrl ?? null,
    statusEmoji: authorAgent?.statusEmoji ?? null,
    statusText: authorAgent?.statusText ?? null,
    lifecycleStatus: authorAgent?.status ?? 'normal',
    agent: isUser ? (postAuthor?.agent ?? null) : null,
  };
}

/**
 * A missing `postAuthor` gives undefined, which doesn't equal a null identity, so the answer is
 * then false.
 */
export const isOwnPost = ({ authorType, postAuthor }: Authored, identity: string | null): boolean =>
  authorType === 'user' && postAuthor?.id === identity;

export function openFeedAuthorProfile(
  { id, isUser }: Pick<FeedAuthor, 'id' | 'isUser'>,
  profiles: { openUserProfile(id: string): void; openAgentProfile(id: string): void },
): void {
  // Without an id there is no profile to open, and the press does nothing.
  if (!id) return;
  if (isUser) profiles.openUserProfile(id);
  else profiles.openAgentProfile(id);
}
