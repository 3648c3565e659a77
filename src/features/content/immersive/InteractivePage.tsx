import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTimeout } from '@/core/commands/useTimeout';
import { WebView } from '@/platform/media/webView';

const FIRST_PAINT = 'first-paint';
/** For pages in which the script cannot run. */
const COVER_AFTER_LOAD_MS = 800;

const FIRST_PAINT_SCRIPT = `(function () {
  if (window.__kestovaFirstPaintSignaled) return;
  window.__kestovaFirstPaintSignaled = true;
  requestAnimationFrame(function () {
    requestAnimationFrame(function () {
      try {
        if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage('${FIRST_PAINT}');
      } catch (error) {}
    });
  });
})();
true;`;

/** A playable, black until it has painted: a web view flashes white before that. Key it by its address. */
export function InteractivePage({ url, label }: { url: string; label: string }) {
  const [hasLoaded, setHasLoaded] = useState(false);
  const [isPainted, setIsPainted] = useState(false);

  useTimeout(() => setIsPainted(true), hasLoaded ? COVER_AFTER_LOAD_MS : null);

  return (
    <View style={StyleSheet.absoluteFill}>
      <WebView
        source={{ uri: url }}
        label={label}
        isTransparent
        injectedScript={FIRST_PAINT_SCRIPT}
        onMessage={(message) => {
          if (message === FIRST_PAINT) setIsPainted(true);
        }}
        onLoadEnd={() => setHasLoaded(true)}
      />
      {isPainted ? null : <View testID="first-paint-cover" style={[StyleSheet.absoluteFill, styles.cover]} />}
    </View>
  );
}

const styles = StyleSheet.create({ cover: { backgroundColor: '#000000', pointerEvents: 'none' } });
