import { useRouter } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { toHttpUrl } from '@/core/format/httpUrl';
import { openDeeplink } from '@/navigation/links/openDeeplink';
import { useRouteParams } from '@/navigation/routeParams';
import { useLeaveScreen } from '@/navigation/useLeaveScreen';
import { urlOpener } from '@/platform/linking/urlOpener';
import { isPageAddress, needsOtherApp } from '@/platform/media/webPage';
import { WebView } from '@/platform/media/webView';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { FailureCover, LoadingCover } from './web/pageCovers';
import { usePageLoad } from './web/usePageLoad';

/** One web page inside the app. Back leaves the screen, however far the page has led. */
export function WebViewScreen() {
  const params = useRouteParams();
  const url = toHttpUrl(params.url);
  const title = params.title?.trim() || 'Web';
  const renderPage = () => {
    if (!url) return <FailureCover title="Page unavailable" message="The requested page URL is invalid." />;
    return needsOtherApp(url) ? <HandedOver url={url} /> : <Page key={url} url={url} title={title} />;
  };
  return (
    <ToolbarPage title={title}>
      <View style={styles.fill}>{renderPage()}</View>
    </ToolbarPage>
  );
}

/** Another app shows the file, and the screen makes way, so that back leads to where the file was opened. */
function HandedOver({ url }: { url: string }) {
  const leave = useEffectEvent(useLeaveScreen());
  useEffect(() => {
    void urlOpener
      .open(url)
      .catch(() => undefined)
      .then(() => leave());
  }, [url]);
  return <LoadingCover />;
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
