import { Platform, StyleSheet, View } from 'react-native';
import { WebView as NativeWebView } from 'react-native-webview';
import { isPageAddress, type WebViewProps } from './webPage';

/** The library hands whatever is not on its list to other apps, unasked. Here `shouldLoad` decides alone. */
const EVERY_ORIGIN = ['*'];

export function WebView({
  source,
  label,
  style,
  isTransparent = false,
  allowsAutoplay = false,
  isInScrollView = false,
  injectedScript,
  onMessage,
  shouldLoad = isPageAddress,
  onTouch,
  onLoadStart,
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
        allowsFullscreenVideo
        mediaPlaybackRequiresUserAction={!allowsAutoplay}
        // Else Android opens a link for a new window in a view that nobody sees, past `shouldLoad`.
        setSupportMultipleWindows={false}
        injectedJavaScript={injectedScript}
        // iOS injects a script only into a view that listens for messages.
        onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data)}
        onShouldStartLoadWithRequest={({ url }) => shouldLoad(url)}
        onLoadStart={({ nativeEvent }) => {
          // Android reports every change of the history as a start: also a jump within the page, which no end
          // follows, and its own error page, which would wipe out the failure.
          if (Platform.OS !== 'android' || nativeEvent.loading) onLoadStart?.();
        }}
        onLoadEnd={() => onLoadEnd?.()}
        onError={() => onError?.()}
        // A page that has crashed or taken too much memory leaves a blank view, and no error.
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
