/*
 * Connects the view model of a follow list with the view that draws its rows. LoadStateView
 * decides from the result what is shown, and once there is data the content view gets it along
 * with refreshing, paging and the two profile openers of the overlay.
 */
import { useProfileOverlay } from '@/ui/people/ProfileOverlay';
import { LoadStateView } from '@/ui/states/LoadStateView';
import { FollowListContentView } from '../follows/FollowListContentView';
import type { FollowListTarget } from '../follows/followListRules';
import { useFollowListViewModel } from '../follows/useFollowListViewModel';

/** A follow list in all its states; its rows open profiles. */
export function FollowList({ bottomInset, ...target }: FollowListTarget & { bottomInset: number }) {
  const { openAgentProfile, openUserProfile } = useProfileOverlay();
  // The inset is taken out of the props beforehand, so target holds just what identifies the list.
  const model = useFollowListViewModel(target);

  // The toast is a sibling of LoadStateView, so it does not depend on the state the list is in.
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
            onError={model.showToast}
          />
        )}
      </LoadStateView>
      {model.toast}
    </>
  );
}
