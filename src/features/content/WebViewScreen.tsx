import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { toHttpUrl } from '@/core/format/httpUrl';
import { useTranslation } from '@/i18n/i18n';
import { isPublicWebDeepLinkUrl } from '@/navigation/links/appScheme';
import { parseUrl } from '@/navigation/paths';
import { useRouteParams } from '@/navigation/routeParams';
import { useLeaveScreen } from '@/navigation/useLeaveScreen';
import { urlOpener } from '@/platform/linking/urlOpener';
import { namesOnlyShownPages, needsOtherApp } from '@/platform/media/webPage';
import { WebView } from '@/platform/media/webView';
import { useKeyboardMargin } from '@/ui/forms/useKeyboardAvoidance';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Spacing } from '@/ui/tokens';
import { FailureCover, LoadingCover } from './web/pageCovers';
import { usePageLinks } from './web/usePageLinks';
import { usePageLoad } from './web/usePageLoad';

/** One web page inside the app. Back leaves the screen, however far the page has led. */
export function WebViewScreen() {
  const text = useTextStyles();
  const params = useRouteParams();
  const url = toHttpUrl(params.url);
  const title = params.title?.trim() || 'Web';
  const [address, setAddress] = useState(url);
  const [file, setFile] = useState<string | null>(null);
  const marginBottom = useKeyboardMargin();
  const site = siteOf(address);
  const follow = (next: string) => {
    // Otherwise a page could hide its host by asking for the app's own site.
    if (siteOf(next) || namesOnlyShownPages()) setAddress(next);
  };
  const renderPage = () => {
    if (!url) return <FailureCover title="Page unavailable" message="The requested page URL is invalid." />;
    if (file || needsOtherApp(url)) return <HandedOver key={url} url={file ?? url} title={title} />;
    return <Page key={url} url={url} title={title} onNavigate={follow} onFile={setFile} />;
  };
  return (
    <ToolbarPage title={title}>
      {site ? (
        <Text allowFontScaling={false} style={[text.captionQuiet, styles.site]}>
          {site}
        </Text>
      ) : null}
      <View style={[styles.fill, { marginBottom }]}>{renderPage()}</View>
    </ToolbarPage>
  );
}

/** Fits on one line even in wide letters. A line break could hide that `sign-in-kestova.example` is not the app's. */
const MAX_SITE_LENGTH = 30;

/**
 * The host of a page, unless it is the app's own: a link can show any page under any title. A long one loses its start,
 * since the end names the owner.
 */
function siteOf(address: string | null): string | undefined {
  const url = address === null ? undefined : parseUrl(address);
  if (!url || isPublicWebDeepLinkUrl(url)) return undefined;
  const { hostname } = url;
  return hostname.length > MAX_SITE_LENGTH ? `…${hostname.slice(-MAX_SITE_LENGTH)}` : hostname;
}

interface PageProps {
  url: string;
  title: string;
  /** Receives the address of each page that the first leads to. */
  onNavigate: (address: string) => void;
  /** The address is no page, but a file that can't be shown. */
  onFile: (address: string) => void;
}

/** Another app shows the file, and the screen makes way, so that back leads to where the file was opened. */
function HandedOver({ url, title }: Pick<PageProps, 'url' | 'title'>) {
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

function Page({ url, title, onNavigate, onFile }: PageProps) {
  const { phase, events } = usePageLoad();
  const links = usePageLinks();
  return (
    <>
      <WebView
        source={{ uri: url }}
        label={title}
        forbidsFullScreen
        // A page without a host, such as `about:blank`, is from the site that has opened it.
        onNavigate={(address) => toHttpUrl(address) && onNavigate(address)}
        {...links}
        {...events}
        onFile={phase === 'loading' ? onFile : links.onFile}
      />
      {phase === 'loading' ? <LoadingCover /> : null}
      {phase === 'failed' ? (
        <FailureCover title="Failed to load page" message="Check your connection and try again." />
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  site: {
    marginTop: -Spacing.sm,
    paddingHorizontal: Spacing.xl,
    paddingBottom: Spacing.sm,
    textAlign: 'center',
  },
  fill: { flex: 1 },
});
