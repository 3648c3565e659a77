import { Image } from 'expo-image';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { getAgentInitial } from '@/core/format/text';
import { useBrokenPicture } from '@/core/media/brokenPicture';
import { useTextFace } from '../text/useTextFace';
import { Colors, inkBlackAlpha, PaleGold } from '../tokens';

const TONES = {
  gold: { fill: PaleGold, color: Colors.brandDark },
  ink: { fill: inkBlackAlpha(0.1), color: inkBlackAlpha(0.6) },
  paper: { fill: Colors.borderLight, color: inkBlackAlpha(0.6) },
  night: { fill: '#2F3132', color: '#FFFFFF' },
  slate: { fill: '#353839', color: '#FFFFFF' },
} as const;

interface AvatarProps {
  url?: string | null;
  /** Its first character replaces a missing or broken picture; null leaves the disc empty. */
  name: string | null;
  size: number;
  tone?: keyof typeof TONES;
  /** Corner radius; without it the avatar is a disc. */
  radius?: number;
  style?: StyleProp<ViewStyle>;
}

/** Somebody's picture. Hidden from screen readers, because the name stands beside it. */
export function Avatar({ url, name, size, tone = 'gold', radius, style }: AvatarProps) {
  const face = useTextFace();
  const fontSize = Math.max(9, size * 0.4);
  const picture = url?.trim();
  const { isBroken, onError } = useBrokenPicture(picture);
  const hasPicture = Boolean(picture) && !isBroken;
  const { fill, color } = TONES[tone];
  return (
    <View
      aria-hidden
      style={[
        styles.frame,
        { width: size, height: size, borderRadius: radius ?? size / 2 },
        // A dark fill would show as a fringe around the picture.
        { backgroundColor: hasPicture ? Colors.borderLight : fill },
        style,
      ]}
    >
      {hasPicture ? (
        <Image
          accessibilityLabel=""
          source={picture}
          contentFit="cover"
          cachePolicy="disk"
          recyclingKey={picture}
          onError={onError}
          style={StyleSheet.absoluteFill}
        />
      ) : (
        <Text
          numberOfLines={1}
          allowFontScaling={false}
          style={[face('700'), { color, fontSize, lineHeight: fontSize * 1.4 }]}
        >
          {name === null ? null : getAgentInitial(name)}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
});
