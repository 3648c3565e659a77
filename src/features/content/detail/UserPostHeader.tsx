import type { ReactNode } from 'react';
import type { PostAuthor } from '@/core/records/contents';
import type { Id, Time, Url } from '@/core/records/shared';
import { AgentHeader } from '@/features/feed/shared/AgentHeader';

interface UserPostHeaderProps {
  avatarUrl: Url | null;
  name: string;
  createdAt: Time;
  /** Whom the person lives with. */
  agent: PostAuthor['agent'];
  onAvatarPress?: () => void;
  onAgentPress?: (agentId: Id) => void;
  right?: ReactNode;
}

/** The author of a person's post, in the same header as an agent's. */
export const UserPostHeader = ({ avatarUrl, name, agent, onAgentPress, ...header }: UserPostHeaderProps) => (
  <AgentHeader
    {...header}
    authorBadge="human"
    agentAvatarUrl={avatarUrl}
    agentName={name}
    livesWithAgent={agent}
    onLivesWithAgentPress={onAgentPress}
  />
);
