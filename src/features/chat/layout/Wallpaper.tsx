import { Image } from 'expo-image';
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { CompatBlurView } from '@/ui/surfaces/CompatBlurView';

interface WallpaperProps {
  url: string | undefined;
  /** Fades in the frost of the fullscreen desktop; absent where there is no such desktop. */
  blurLook?: ComponentProps<typeof Animated.View>['style'];
}

export function Wallpaper({ url, blurLook }: WallpaperProps) {
  return (
    <View style={styles.layer}>
      {url ? (
        <>
          <Image
            source={url}
            contentFit="cover"
            cachePolicy="disk"
            accessible={false}
            style={styles.picture}
          />
          <View style={styles.scrim} />
        </>
      ) : null}
      {blurLook ? (
        <Animated.View style={[styles.layer, blurLook]}>
          <CompatBlurView
            tint="light"
            intensity={37}
            androidFallbackColor="rgba(250, 250, 250, 0.29)"
            style={styles.layer}
          />
          <View style={styles.wash} />
        </Animated.View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  picture: { ...StyleSheet.absoluteFill, opacity: 0.51 },
  scrim: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.04)' },
  wash: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(255, 255, 255, 0.62)' },
});
