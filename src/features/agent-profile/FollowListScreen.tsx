import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useFormats } from '@/core/format/useFormats';
import { useTranslation } from '@/i18n/i18n';
import { useRouteParams } from '@/navigation/routeParams';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { useProfileOverlay } from '@/ui/people/ProfileOverlay';
import { LoadStateView } from '@/ui/states/LoadStateView';
import { NotFoundView } from '@/ui/states/NotFoundView';
import { Spacing } from '@/ui/tokens';
import { readFollowListParams, type FollowListTarget } from './follows/followListRules';
import { FollowListContentView } from './shared/FollowListContentView';
import { useFollowListViewModel } from './shared/useFollowListViewModel';

export function FollowListScreen() {
  const { t } = useTranslation('common');
  const { formatCompactNumber } = useFormats();
  const { count, ...target } = readFollowListParams(useRouteParams());
  const title = t(`profile.${target.relation}`);
  return (
    <ToolbarPage title={count === null ? title : `${title} ${formatCompactNumber(count)}`}>
      {target.ownerId ? <FollowList {...target} /> : <NotFoundView message={t('states.error')} />}
    </ToolbarPage>
  );
}

function FollowList(target: FollowListTarget) {
  const { bottom } = useSafeAreaInsets();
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
            bottomInset={Math.max(bottom, Spacing.xl)}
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
