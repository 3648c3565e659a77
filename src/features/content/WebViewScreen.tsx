import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { toHttpUrl } from '@/core/format/httpUrl';
import { openDeeplink } from '@/navigation/links/openDeeplink';
import { useRouteParams } from '@/navigation/routeParams';
import { isPageAddress } from '@/platform/media/webPage';
import { WebView } from '@/platform/media/webView';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { FailureCover, LoadingCover } from './web/pageCovers';
import { usePageLoad } from './web/usePageLoad';

/** One web page inside the app. Back leaves the screen, however far the page has led. */
export function WebViewScreen() {
  const params = useRouteParams();
  const url = toHttpUrl(params.url);
  const title = params.title?.trim() || 'Web';
  return (
    <ToolbarPage title={title}>
      <View style={styles.fill}>
        {url ? (
          <Page key={url} url={url} title={title} />
        ) : (
          <FailureCover title="Page unavailable" message="The requested page URL is invalid." />
        )}
      </View>
    </ToolbarPage>
  );
}

function Page({ url, title }: { url: string; title: string }) {
  const router = useRouter();
  const { phase, events } = usePageLoad();
  const loadOrHandOver = (address: string) => {
    if (isPageAddress(address)) return true;
    openDeeplink(address, router);
    return false;
  };
  return (
    <>
      <WebView source={{ uri: url }} label={title} shouldLoad={loadOrHandOver} {...events} />
      {phase === 'loading' ? <LoadingCover /> : null}
      {phase === 'failed' ? (
        <FailureCover title="Failed to load page" message="Check your connection and try again." />
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
