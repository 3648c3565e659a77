/*
 * Lays out a gradient card with a title, optional actions beside it, a subtitle below and art in
 * the corner, and provides the button that goes into the actions. The card knows nothing of
 * agents: the caller passes texts that are already translated and may adjust the frame through
 * `style`.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { useTextFace } from '@/ui/text/useTextFace';
import { InkBlack, inkBlackAlpha, Radius, Spacing, Typography } from '@/ui/tokens';

interface BannerCardProps {
  /**
   * Runs from the upper left corner to the lower right one.
   */
  colors: readonly [string, string];
  title: string;
  subtitle: string;
  /**
   * Left out, the subtitle may take as many lines as it needs; the title is always cut to one.
   */
  subtitleLines?: number;
  /** Lies in the lower right corner. */
  art?: ReactNode;
  actions?: ReactNode;
  /**
   * Applied after the card's own style, so it wins where both set the same property.
   */
  style?: StyleProp<ViewStyle>;
}

/** The card above a conversation that tells how its agent is. */
export function BannerCard({ colors, title, subtitle, subtitleLines, art, actions, style }: BannerCardProps) {
  const face = useTextFace();
  // The art comes first so that the texts are drawn over it. It is positioned absolutely and so
  // takes no room in the layout, ignores touches and is hidden from screen readers.
  return (
    <LinearGradient colors={colors} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={[styles.card, style]}>
      <View aria-hidden style={styles.art}>
        {art}
      </View>
      <View style={styles.top}>
        <Text role="heading" numberOfLines={1} style={[styles.title, face('600')]}>
          {title}
        </Text>
        {actions}
      </View>
      <Text
        numberOfLines={subtitleLines}
        style={[styles.subtitle, face('400'), art ? styles.besideArt : null]}
      >
        {subtitle}
      </Text>
    </LinearGradient>
  );
}

interface BannerActionProps {
  /**
   * Also the accessible name, so it is required even when an icon is shown.
   */
  label: string;
  /** Stands in place of the label. */
  icon?: ReactNode;
  onPress: () => void;
}

/**
 * Draws a white disc around an icon, or a dark pill around the label. The button is 28 high, and
 * the slop of 6 on either side makes 40 that respond to a touch.
 */
export function BannerAction({ label, icon, onPress }: BannerActionProps) {
  const face = useTextFace();
  return (
    <Pressable
      role="button"
      aria-label={label}
      hitSlop={6}
      onPress={onPress}
      style={({ pressed }) => [styles.action, icon ? styles.disc : styles.pill, pressed && styles.pressed]}
    >
      {icon ?? <Text style={[styles.actionLabel, face('600')]}>{label}</Text>}
    </Pressable>
  );
}

/**
 * The title row is at least 28 high, the height of an action, so a short title keeps its place
 * with or without buttons. `besideArt` keeps the subtitle off the art: 84 is the width of the
 * resting sleeper, 70, plus its right margin of 14.
 */
const styles = StyleSheet.create({
  card: {
    marginHorizontal: Spacing.lg,
    paddingVertical: 10,
    paddingLeft: Spacing.lg,
    paddingRight: Spacing.md,
    borderRadius: 20,
    borderCurve: 'continuous',
    overflow: 'hidden',
  },
  art: { position: 'absolute', right: 0, bottom: 0, pointerEvents: 'none' },
  top: { minHeight: 28, flexDirection: 'row', alignItems: 'center', gap: Spacing.sm },
  title: { ...Typography.Title, flex: 1, color: InkBlack },
  subtitle: { ...Typography.Caption, color: inkBlackAlpha(0.8) },
  besideArt: { marginRight: 84 },
  action: {
    height: 28,
    minWidth: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.pill,
  },
  disc: { backgroundColor: '#FFFFFF' },
  pill: { paddingHorizontal: Spacing.md, backgroundColor: InkBlack },
  actionLabel: { ...Typography.Caption, color: '#FFFFFF' },
  pressed: { opacity: 0.72 },
});
