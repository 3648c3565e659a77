import { useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { WebView as NativeWebView } from 'react-native-webview';
import type { FileDownloadEvent } from 'react-native-webview/lib/WebViewTypes';
import { isPageAddress, type WebViewProps } from './webPage';

/** The library opens addresses outside this list in other apps. Here `shouldLoad` decides alone. */
const EVERY_ORIGIN = ['*'];
/** A page that ends again so soon would go on doing so. */
const CRASHES_WITHIN_MS = 60_000;

export function WebView({
  source,
  label,
  style,
  isTransparent = false,
  forbidsFullScreen = false,
  allowsAutoplay = false,
  isInScrollView = false,
  injectedScript,
  onMessage,
  shouldLoad = isPageAddress,
  onFile,
  onTouch,
  onLoadStart,
  onNavigate,
  onLoadEnd,
  onError,
}: WebViewProps) {
  const [endedAt, setEndedAt] = useState(0);
  // The phone ends the process of a page that it needs the memory of, or that has crashed. Its view turns blank for
  // good, without an `onError`.
  const startAgain = () => {
    const now = Date.now();
    if (Math.abs(now - endedAt) < CRASHES_WITHIN_MS) onError?.();
    else setEndedAt(now);
  };
  // The library's types don't know it outside iOS.
  const fileEvents: object = onFile
    ? { onFileDownload: ({ nativeEvent }: FileDownloadEvent) => onFile(nativeEvent.downloadUrl) }
    : {};
  return (
    <View onTouchStart={onTouch} style={[styles.frame, style]}>
      <NativeWebView
        key={endedAt}
        source={source}
        aria-label={label}
        style={isTransparent && styles.transparent}
        androidLayerType={isTransparent ? 'hardware' : 'none'}
        originWhitelist={EVERY_ORIGIN}
        nestedScrollEnabled={isInScrollView}
        allowsInlineMediaPlayback
        allowsFullscreenVideo={!forbidsFullScreen}
        mediaPlaybackRequiresUserAction={!allowsAutoplay}
        // Otherwise Android opens links to a new window in an invisible view, without calling `shouldLoad`.
        setSupportMultipleWindows={false}
        injectedJavaScript={injectedScript}
        // Always set, since iOS injects scripts only into a view with `onMessage`.
        onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data)}
        // iOS also asks for the frames within a page.
        onShouldStartLoadWithRequest={({ url, isTopFrame }) =>
          (isTopFrame === false && isPageAddress(url)) || shouldLoad(url)
        }
        {...fileEvents}
        onLoadStart={({ nativeEvent }) => {
          // Android fires this for every history change: also for a jump within the page, which has no
          // `onLoadEnd`, and for its own error page, which would clear the error.
          if (Platform.OS !== 'android' || nativeEvent.loading) onLoadStart?.();
          if (Platform.OS === 'android') onNavigate?.(nativeEvent.url);
        }}
        // Android also reports the end of a load that the page has stopped, and which never showed.
        onNavigationStateChange={({ url }) => Platform.OS !== 'android' && onNavigate?.(url)}
        onLoadEnd={() => onLoadEnd?.()}
        onError={() => onError?.()}
        onRenderProcessGone={startAgain}
        onContentProcessDidTerminate={startAgain}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flexGrow: 1, overflow: 'hidden' },
  transparent: { backgroundColor: 'transparent' },
});
