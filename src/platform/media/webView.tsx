import { Platform, StyleSheet, View } from 'react-native';
import { WebView as NativeWebView } from 'react-native-webview';
import { isPageAddress, type WebViewProps } from './webPage';

/** The library opens addresses outside this list in other apps. Here `shouldLoad` decides alone. */
const EVERY_ORIGIN = ['*'];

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
  onTouch,
  onLoadStart,
  onNavigate,
  onLoadEnd,
  onError,
}: WebViewProps) {
  return (
    <View onTouchStart={onTouch} style={[styles.frame, style]}>
      <NativeWebView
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
        onShouldStartLoadWithRequest={({ url }) => shouldLoad(url)}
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
        // If the page crashes or runs out of memory, the view turns blank without an `onError`.
        onRenderProcessGone={() => onError?.()}
        onContentProcessDidTerminate={() => onError?.()}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flexGrow: 1, overflow: 'hidden' },
  transparent: { backgroundColor: 'transparent' },
});
