import { StyleSheet, View } from 'react-native';
import { PlayMark } from '@/ui/icons/PlayMark';
import { CompatBlurView } from '@/ui/surfaces/CompatBlurView';

const SIZE = 64;

/** Lies over the middle of a video that stands still, and takes no touches. */
export const FrostedPlayMark = () => (
  <View testID="play-mark" style={[StyleSheet.absoluteFill, styles.layer]}>
    <CompatBlurView tint="dark" style={styles.disc}>
      <PlayMark size={SIZE} color="transparent" />
    </CompatBlurView>
  </View>
);

const styles = StyleSheet.create({
  layer: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  disc: { borderRadius: SIZE / 2 },
});
