/*
 * Loads one artifact by the id in the route and shows it under a title chosen for it. An artifact
 * at hand comes first; without one, the page shows loading, a failure that can be retried, or that
 * nothing was found.
 */
import { fetchArtifactDetail } from '@/core/api/artifacts';
import { getData } from '@/core/api/loadState';
import { ErrorCode } from '@/core/api/request/errors';
import { useLoad } from '@/core/lists/useLoad';
import { useTranslation } from '@/i18n/i18n';
import { useRouteParams } from '@/navigation/routeParams';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { ErrorView } from '@/ui/states/ErrorView';
import { LoadingView } from '@/ui/states/LoadingView';
import { NotFoundView } from '@/ui/states/NotFoundView';
import { ArtifactDetailRouter } from './artifact/ArtifactDetailRouter';
import { artifactTitleKey } from './artifact/artifactRules';

/** A generated work, with what it was made from. */
export function ArtifactDetailScreen() {
  const { t } = useTranslation('artifact');
  const { id = '', from } = useRouteParams();
  // Without an id nothing is fetched and the result is null, which ends in the same view as the
  // server's NOT_FOUND: trying again would help neither.
  const { result, retry } = useLoad({ key: id, load: async () => (id ? fetchArtifactDetail(id) : null) });
  // The title is chosen from this too, so its rule has to cope with there being no artifact yet.
  const artifact = getData(result);

  return (
    <ToolbarPage title={t(artifactTitleKey(artifact))}>
      {artifact ? (
        <ArtifactDetailRouter artifact={artifact} from={from} />
      ) : result.kind === 'loading' ? (
        <LoadingView />
      ) : result.kind === 'error' && result.error.errorCode !== ErrorCode.NOT_FOUND ? (
        <ErrorView message={t('states.loadFailed')} onRetry={() => void retry()} />
      ) : (
        <NotFoundView message={t('states.notFound')} />
      )}
    </ToolbarPage>
  );
}
