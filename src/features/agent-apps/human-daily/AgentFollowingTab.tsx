import { FollowListContentView } from '@/features/agent-profile/shared/FollowListContentView';
import { useFollowListViewModel } from '@/features/agent-profile/shared/useFollowListViewModel';
import { useProfileOverlay } from '@/ui/people/ProfileOverlay';
import { LoadStateView } from '@/ui/states/LoadStateView';
import { NoAgent } from '../frame/AgentAppEmptyState';
import type { TabContentProps } from '../frame/TabbedApp';

/** Whom the agent follows: a list of agents, not a feed. */
export function AgentFollowingTab({ agentId, bottomInset }: TabContentProps) {
  const { openAgentProfile, openUserProfile } = useProfileOverlay();
  const list = useFollowListViewModel({ ownerType: 'agent', ownerId: agentId, relation: 'following' });
  if (!agentId) return <NoAgent bottomInset={bottomInset} />;
  return (
    <>
      <LoadStateView result={list.result} onRetry={list.retry}>
        {({ data }) => (
          <FollowListContentView
            data={data}
            relation="following"
            refreshing={list.refreshing}
            loadingMore={list.loadingMore}
            bottomInset={bottomInset}
            onRefresh={() => void list.refresh()}
            onLoadMore={() => void list.loadMore()}
            onPressAgent={openAgentProfile}
            onPressUser={openUserProfile}
          />
        )}
      </LoadStateView>
      {list.toast}
    </>
  );
}
