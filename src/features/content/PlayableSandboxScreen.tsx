import { StyleSheet, View } from 'react-native';
import { getData } from '@/core/api/loadState';
import { useRouteParams } from '@/navigation/routeParams';
import { WebView } from '@/platform/media/webView';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { LoadingView } from '@/ui/states/LoadingView';
import { useLaunchUrl } from './web/launchUrl';
import { FailureCover, LoadingCover } from './web/pageCovers';
import { usePageLoad } from './web/usePageLoad';

const TITLE = 'Playable';

/** A playable by itself, as links open it. */
export function PlayableSandboxScreen() {
  const launch = useLaunchUrl(useRouteParams().id?.trim() ?? '');
  return (
    <ToolbarPage title={TITLE}>
      <View style={styles.fill}>
        {launch.kind === 'loading' ? <LoadingView /> : <Playable url={getData(launch)} />}
      </View>
    </ToolbarPage>
  );
}

function Playable({ url }: { url: string | null }) {
  const { phase, events } = usePageLoad();
  if (!url || phase === 'failed') {
    return (
      <FailureCover
        title="Playable unavailable"
        message="This interactive work cannot be launched right now."
      />
    );
  }
  return (
    <>
      <WebView source={{ uri: url }} label={TITLE} {...events} />
      {phase === 'loading' ? <LoadingCover /> : null}
    </>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
