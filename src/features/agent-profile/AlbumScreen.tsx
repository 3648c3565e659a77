/*
 * Shows an agent's photos as one list of date lines and photo rows that grows as the user nears
 * its end. The id comes from the route, the view model supplies the lines and the line view draws
 * them. Below the header stands an error, a spinner or the list, so the way back is there in all
 * three cases.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '@/i18n/i18n';
import { goBackOrReplace } from '@/navigation/links/openDeeplink';
import { useRouteParams } from '@/navigation/routeParams';
import { AgentAppHeader } from '@/ui/headers/AgentAppHeader';
import { PagedRows } from '@/ui/lists/PagedRows';
import { ErrorView } from '@/ui/states/ErrorView';
import { NotFoundView } from '@/ui/states/NotFoundView';
import { Spinner } from '@/ui/states/Spinner';
import { Colors, quietInk, Spacing } from '@/ui/tokens';
import { AlbumLineView } from './album/AlbumLineView';
import { useAlbumViewModel } from './album/useAlbumViewModel';

/** The app on an agent's desktop that holds every photo it has published. */
export function AlbumScreen() {
  const { t } = useTranslation('common');
  const router = useRouter();
  const { top, bottom } = useSafeAreaInsets();
  // A missing or blank id becomes an empty text, and the error view shows then, whatever the load
  // says. The view model is called all the same, since a hook can't be skipped.
  const agentId = useRouteParams().agentId?.trim() ?? '';
  const { result, loadingMore, loadMore } = useAlbumViewModel(agentId);
  // Serves the header and the error view alike, so the button under an error leads back instead of
  // loading again.
  const goBack = () => goBackOrReplace(router);

  // Each line's kind is its item type too, which lets the list tell date lines from photo rows
  // when it reuses views.
  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <AgentAppHeader appId="album" agentId={agentId} onBack={goBack} />
      {!agentId || result.kind === 'error' ? (
        <ErrorView message={t('states.error')} retryLabel={t('buttons.back')} onRetry={goBack} />
      ) : result.kind === 'loading' ? (
        <Spinner color={quietInk} style={styles.spinner} />
      ) : (
        <PagedRows
          testID="album-list"
          data={result.data}
          keyExtractor={({ key }) => key}
          getItemType={({ kind }) => kind}
          renderItem={({ item }) => <AlbumLineView line={item} />}
          ListEmptyComponent={<NotFoundView message={t('album.empty')} />}
          loadingMore={loadingMore}
          onLoadMore={() => void loadMore()}
          onEndReachedThreshold={0.6}
          contentContainerStyle={{ paddingBottom: bottom + Spacing.xxl }}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.background },
  spinner: { flex: 1 },
});
