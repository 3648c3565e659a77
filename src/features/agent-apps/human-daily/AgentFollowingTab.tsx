import { FollowList } from '@/features/agent-profile/shared/FollowList';
import { NoAgent } from '../frame/AgentAppEmptyState';
import type { TabContentProps } from '../frame/TabbedApp';

/** Whom the agent follows: a list of agents, not a feed. */
export function AgentFollowingTab({ agentId, bottomInset }: TabContentProps) {
  if (!agentId) return <NoAgent bottomInset={bottomInset} />;
  return <FollowList ownerType="agent" ownerId={agentId} relation="following" bottomInset={bottomInset} />;
}
