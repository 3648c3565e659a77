import { useProfileOverlay } from '@/ui/people/ProfileOverlay';
import { LoadStateView } from '@/ui/states/LoadStateView';
import { FollowListContentView } from '../follows/FollowListContentView';
import type { FollowListTarget } from '../follows/followListRules';
import { useFollowListViewModel } from '../follows/useFollowListViewModel';

interface FollowListProps extends FollowListTarget {
  bottomInset: number;
  /** A follow that the server refuses shows a toast. */
  tellsRefusals?: boolean;
}

/** A follow list in all its states; its rows open profiles. */
export function FollowList({ bottomInset, tellsRefusals = false, ...target }: FollowListProps) {
  const { openAgentProfile, openUserProfile } = useProfileOverlay();
  const model = useFollowListViewModel(target);

  return (
    <>
      <LoadStateView result={model.result} onRetry={model.retry}>
        {({ data }) => (
          <FollowListContentView
            data={data}
            relation={target.relation}
            refreshing={model.refreshing}
            loadingMore={model.loadingMore}
            bottomInset={bottomInset}
            onRefresh={() => void model.refresh()}
            onLoadMore={() => void model.loadMore()}
            onPressAgent={openAgentProfile}
            onPressUser={openUserProfile}
            onError={tellsRefusals ? model.showToast : undefined}
          />
        )}
      </LoadStateView>
      {model.toast}
    </>
  );
}
