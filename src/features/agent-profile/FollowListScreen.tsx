import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { failureText } from '@/core/api/errors';
import { useFormats } from '@/core/format/useFormats';
import { useTranslation } from '@/i18n/i18n';
import { useRouteParams } from '@/navigation/routeParams';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { useProfileOverlay } from '@/ui/people/ProfileOverlay';
import { ErrorView } from '@/ui/states/ErrorView';
import { LoadingView } from '@/ui/states/LoadingView';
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
  const { t } = useTranslation('common');
  const { bottom } = useSafeAreaInsets();
  const { openAgentProfile, openUserProfile } = useProfileOverlay();
  const model = useFollowListViewModel(target);
  const { result } = model;

  if (result.kind === 'loading') return <LoadingView />;
  if (result.kind === 'error') {
    return (
      <ErrorView message={failureText(result.error, t('states.error'))} onRetry={() => void model.retry()} />
    );
  }
  return (
    <>
      <FollowListContentView
        data={result.data}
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
      {model.toast}
    </>
  );
}
