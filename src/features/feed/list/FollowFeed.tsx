/*
 * Decides by the session what stands on the Following page: a loading message until the session is
 * known, a sign-in card for a guest, and otherwise WorldFeed with the follow fetcher. WorldFeed is
 * mounted only in the last case. The change count of the follow store goes down as the revision,
 * so a follow made elsewhere has the cards read again.
 */
import { fetchFollowFeed } from '@/core/api/content';
import { useAuthIdentity } from '@/core/session/identity';
import { useFollowStateStore } from '@/core/stores/followStateStore';
import { useTranslation } from '@/i18n/i18n';
import { EmptyStateView } from '@/ui/states/EmptyStateView';
import { NotFoundView } from '@/ui/states/NotFoundView';
import { RecommendHeaderAgentRoomListView } from '../rooms/RecommendHeaderAgentRoomListView';
import { useRecommendedAgentRooms } from '../rooms/useRecommendedAgentRooms';
import { AuthRequiredCard } from './AuthRequiredCard';
import type { FeedScrollProps } from './FeedList';
import { WorldFeed } from './WorldFeed';

/** Posts of those whom the user follows, under a strip of agents to meet. */
export function FollowFeed(props: FeedScrollProps) {
  const { t } = useTranslation('world');
  const { initialized, isAuthenticated } = useAuthIdentity();
  // The hooks stand above the early returns, because React needs the same hooks in each render.
  // This one therefore runs for guests too, and learns of them through `enabled`.
  const rooms = useRecommendedAgentRooms({ enabled: isAuthenticated });
  const followChangeCount = useFollowStateStore((store) => store.changeCount);

  if (!initialized) return <NotFoundView message={t('common:states.loading')} />;
  if (!isAuthenticated) {
    return <AuthRequiredCard title={t('common:home.authRequired')} body={t('empty.followSuggestion')} />;
  }
  // WorldFeed takes the count it mounts with as loaded, so only a later change triggers a reload.
  return (
    <WorldFeed
      {...props}
      surface="world_follow"
      fetcher={fetchFollowFeed}
      revision={followChangeCount}
      onRefresh={() => void rooms.refresh()}
      header={<RecommendHeaderAgentRoomListView items={rooms.items} />}
      empty={<EmptyStateView title={t('empty.noContent')} subtitle={t('empty.followSuggestion')} />}
    />
  );
}
