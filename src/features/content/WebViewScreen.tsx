import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { toHttpUrl } from '@/core/format/httpUrl';
import { useTranslation } from '@/i18n/i18n';
import { useRouteParams } from '@/navigation/routeParams';
import { useLeaveScreen } from '@/navigation/useLeaveScreen';
import { urlOpener } from '@/platform/linking/urlOpener';
import { needsOtherApp } from '@/platform/media/webPage';
import { WebView } from '@/platform/media/webView';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { FailureCover, LoadingCover } from './web/pageCovers';
import { usePageLinks } from './web/usePageLinks';
import { usePageLoad } from './web/usePageLoad';

/** One web page inside the app. Back leaves the screen, however far the page has led. */
export function WebViewScreen() {
  const params = useRouteParams();
  const url = toHttpUrl(params.url);
  const title = params.title?.trim() || 'Web';
  const renderPage = () => {
    if (!url) return <FailureCover title="Page unavailable" message="The requested page URL is invalid." />;
    const Shown = needsOtherApp(url) ? HandedOver : Page;
    return <Shown key={url} url={url} title={title} />;
  };
  return (
    <ToolbarPage title={title}>
      <View style={styles.fill}>{renderPage()}</View>
    </ToolbarPage>
  );
}

interface PageProps {
  url: string;
  title: string;
}

/** Another app shows the file, and the screen makes way, so that back leads to where the file was opened. */
function HandedOver({ url, title }: PageProps) {
  const { t } = useTranslation('common');
  const leave = useEffectEvent(useLeaveScreen());
  const [isRefused, setRefused] = useState(false);
  useEffect(() => {
    urlOpener.open(url).then(
      () => leave(),
      () => setRefused(true),
    );
  }, [url]);
  return isRefused ? <FailureCover title={title} message={t('media.noApp')} /> : <LoadingCover />;
}

function Page({ url, title }: PageProps) {
  const { phase, events } = usePageLoad();
  const links = usePageLinks();
  return (
    <>
      <WebView source={{ uri: url }} label={title} {...links} {...events} />
      {phase === 'loading' ? <LoadingCover /> : null}
      {phase === 'failed' ? (
        <FailureCover title="Failed to load page" message="Check your connection and try again." />
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
