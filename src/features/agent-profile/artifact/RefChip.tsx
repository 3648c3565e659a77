/*
 * Draws a small pill that names an artifact by type and label, led by a round thumbnail, an emoji
 * on a gradient disc, or nothing. It handles no press itself; whoever shows it wraps it in one.
 */
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Circle, Defs, LinearGradient, Stop } from 'react-native-svg';
import type { Url } from '@/core/records/shared';
import { RemoteImage } from '@/ui/surfaces/RemoteImage';
import { useSvgId } from '@/ui/surfaces/useSvgId';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors } from '@/ui/tokens';
import { look } from './look';

/**
 * Side of the round picture and of the emoji's disc, so both take the same room.
 */
const THUMBNAIL = 22;

interface RefChipProps {
  type: string;
  label: string;
  /**
   * Comes before the emoji; blank text counts as no picture.
   */
  thumbnailUrl?: Url | null;
  /**
   * Used only without a thumbnail; a blank one leaves the chip with text alone.
   */
  emoji?: string | null;
}

/** Names another artifact. */
export function RefChip({ type, label, thumbnailUrl, emoji }: RefChipProps) {
  const text = useTextStyles();
  return (
    <View style={[look.capsule, look.outlined, styles.chip]}>
      {thumbnailUrl?.trim() ? (
        <RemoteImage url={thumbnailUrl} cachePolicy="disk" style={styles.thumbnail} />
      ) : emoji?.trim() ? (
        <EmojiDisc emoji={emoji} />
      ) : null}
      <Text style={[text.caption, look.muted, styles.type]}>{type}</Text>
      <Text numberOfLines={1} style={[text.captionStrong, look.shrinks]}>
        {label}
      </Text>
    </View>
  );
}

/**
 * The emoji keeps its size when the user enlarges text, since the disc around it doesn't grow.
 */
function EmojiDisc({ emoji }: { emoji: string }) {
  const id = useSvgId();
  return (
    <View style={styles.thumbnail}>
      <Svg width={THUMBNAIL} height={THUMBNAIL} style={StyleSheet.absoluteFill}>
        <Defs>
          <LinearGradient id={id} x1={0} y1={0} x2={1} y2={1}>
            <Stop offset={0} stopColor="#e9dcc1" />
            <Stop offset={1} stopColor="#c9b58a" />
          </LinearGradient>
        </Defs>
        <Circle cx="50%" cy="50%" r="50%" fill={`url(#${id})`} />
      </Svg>
      <Text allowFontScaling={false} style={styles.emoji}>
        {emoji}
      </Text>
    </View>
  );
}

/**
 * A line height equal to the disc's 22 centres the emoji vertically, and half of it, 11, makes the
 * picture round.
 */
const styles = StyleSheet.create({
  chip: { minHeight: 32, backgroundColor: Colors.cardBackground },
  thumbnail: { width: THUMBNAIL, height: THUMBNAIL, marginLeft: -6, borderRadius: THUMBNAIL / 2 },
  emoji: { fontSize: 12, lineHeight: THUMBNAIL, textAlign: 'center', color: Colors.text },
  type: { fontSize: 11, textTransform: 'lowercase' },
});
