import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { RemoteImage } from '@/ui/surfaces/RemoteImage';
import { InkBlack } from '@/ui/tokens';
import { OWN_LAYER } from './useLayoutMotion';

const BLUR_RADIUS = 8;

interface WallpaperProps {
  url: string | undefined;
  /** Fades in the frost of the fullscreen desktop; absent where there is no such desktop. */
  blurLook?: ComponentProps<typeof Animated.View>['style'];
}

/** The frost is a blurred copy of the picture: a blur view would blur again in every frame, and not at all on Android. */
export function Wallpaper({ url, blurLook }: WallpaperProps) {
  return (
    <View style={styles.layer}>
      {url ? <Picture url={url} /> : null}
      {blurLook ? (
        <Animated.View style={[styles.layer, OWN_LAYER, blurLook]}>
          {url ? <Picture url={url} blurRadius={BLUR_RADIUS} /> : null}
          <View style={styles.wash} />
        </Animated.View>
      ) : null}
    </View>
  );
}

const Picture = ({ url, blurRadius }: { url: string; blurRadius?: number }) => (
  <View style={styles.ground}>
    <RemoteImage
      url={url}
      cachePolicy="disk"
      blurRadius={blurRadius}
      accessible={false}
      style={[styles.picture, blurRadius ? styles.bleeding : null]}
    />
    <View style={styles.scrim} />
  </View>
);

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  ground: { ...StyleSheet.absoluteFill, backgroundColor: InkBlack },
  picture: { ...StyleSheet.absoluteFill, opacity: 0.51 },
  // A browser fades the edges of what it blurs: they lie outside the screen.
  bleeding: { margin: -2 * BLUR_RADIUS },
  scrim: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.04)' },
  // A wash of 62% over the light tint of frosted glass.
  wash: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(255, 255, 255, 0.72)' },
});
