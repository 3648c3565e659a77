import { Image } from 'expo-image';
import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react';
import { PixelRatio, StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { CapturableImage } from '@/platform/media/CapturableImage';
import type { CapturableView } from '@/platform/media/viewCapture';
import { ErrorView } from '@/ui/states/ErrorView';
import { LoadingView } from '@/ui/states/LoadingView';
import { MirethalWatermark } from '@/ui/surfaces/MirethalWatermark';
import { fittedSize, isWhole, watermarkWidthOn, type Size } from './previewRules';
import { useZoom, type ZoomOptions } from './useZoom';

const WATERMARK_INSET = 12;

interface ZoomablePageProps extends ZoomOptions {
  url: string;
  index: number;
  /** What the picture is, for screen readers. */
  label: string;
  registerCaptureView: (index: number, view: CapturableView | null) => void;
}

type Load = { kind: 'loading' } | { kind: 'failed' } | { kind: 'loaded'; size: Size };

const LOADING: Load = { kind: 'loading' };

/** One picture of the preview, whole on black, with the wordmark in its corner. */
export function ZoomablePage({ url, index, label, registerCaptureView, ...page }: ZoomablePageProps) {
  const { isZoomed, zoomLook, gesture, resetZoom } = useZoom(page);
  const [load, setLoad] = useState<Load>(LOADING);
  const [attempt, setAttempt] = useState(0);
  const decoded = load.kind === 'loaded' ? load.size : null;
  const fitted = decoded && fittedSize(decoded, page);
  const watermark = (
    <View testID="watermark" style={styles.watermark}>
      <MirethalWatermark width={watermarkWidthOn(page)} />
    </View>
  );

  const startLoading = () => {
    resetZoom();
    setLoad(LOADING);
  };
  const retry = () => {
    startLoading();
    setAttempt(attempt + 1);
  };

  return (
    <View style={styles.page}>
      {/* Browsers leave a swipe to the pager only when they are told to. */}
      <GestureDetector gesture={gesture} touchAction={isZoomed ? 'none' : 'pan-x'}>
        <View collapsable={false} style={StyleSheet.absoluteFill}>
          <Animated.View style={[StyleSheet.absoluteFill, styles.untouched, zoomLook]}>
            <View style={styles.detailed}>
              <Image
                key={attempt}
                source={url}
                accessibilityLabel={label}
                contentFit="contain"
                cachePolicy="memory-disk"
                onLoadStart={startLoading}
                onLoad={({ source }) => setLoad({ kind: 'loaded', size: source })}
                onError={() => setLoad({ kind: 'failed' })}
                style={StyleSheet.absoluteFill}
              />
            </View>
          </Animated.View>
        </View>
      </GestureDetector>
      {fitted && !isZoomed ? <View style={[fitted, styles.untouched]}>{watermark}</View> : null}
      {decoded && fitted ? (
        <CaptureMirror
          url={url}
          size={fitted}
          isDecodedWhole={isWhole(decoded, page, PixelRatio.get())}
          onReady={(view) => registerCaptureView(index, view)}
        >
          {watermark}
        </CaptureMirror>
      ) : null}
      {load.kind === 'loading' ? (
        <View style={[StyleSheet.absoluteFill, styles.untouched]}>
          <LoadingView isDarkMode />
        </View>
      ) : null}
      {load.kind === 'failed' ? (
        <View style={[StyleSheet.absoluteFill, styles.black]}>
          <ErrorView isDarkMode message="Failed to load image" onRetry={retry} />
        </View>
      ) : null}
    </View>
  );
}

interface CaptureMirrorProps {
  url: string;
  size: Size;
  isDecodedWhole: boolean;
  /** Gets the view once its own picture is there, and null when it goes: before that, it is merely black. */
  onReady: (view: CapturableView | null) => void;
  children: ReactNode;
}

/** What is saved and shared: a copy off the screen, which no zoom touches. */
function CaptureMirror({ url, size, isDecodedWhole, onReady, children }: CaptureMirrorProps) {
  const view = useRef<CapturableView>(null);
  const [isLoaded, setIsLoaded] = useState(false);
  const tell = useEffectEvent(onReady);
  useEffect(() => {
    if (!isLoaded) return undefined;
    tell(view.current);
    return () => tell(null);
  }, [isLoaded]);

  return (
    <View
      ref={view}
      aria-hidden
      collapsable={false}
      style={[styles.mirror, styles.black, styles.untouched, size]}
    >
      <CapturableImage
        source={url}
        contentFit="cover"
        isDecodedWhole={isDecodedWhole}
        cachePolicy="memory-disk"
        loading="eager"
        onLoad={() => setIsLoaded(true)}
        onError={() => setIsLoaded(false)}
        style={StyleSheet.absoluteFill}
      />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  // Phones decode a picture for the size of its view, and anew when that changes. Twice as large, it can be zoomed.
  // The scale is its parent's: an iPhone takes the view's own into account.
  detailed: { width: '200%', height: '200%', transformOrigin: 'top left', transform: [{ scale: 0.5 }] },
  untouched: { pointerEvents: 'none' },
  black: { backgroundColor: '#000000' },
  watermark: { position: 'absolute', right: WATERMARK_INSET, bottom: WATERMARK_INSET },
  mirror: { position: 'absolute', top: -100_000, left: 0 },
});
