/*
 * Turns an unread count into short text and draws it as a pill. Both go through
 * `formatUnreadCount`, so other code can speak the same text that the pill shows.
 */
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { fontFamilyForLatin } from '../tokens';

export const BADGE_RED = '#FF383C';

/** The text of a badge: null for 0 or less, "99+" above 99. */
export function formatUnreadCount(count: number): string | null {
  // Written as a negation so that `NaN` gives null as well; `count <= 0` would let it through.
  if (!(count > 0)) return null;
  return count > 99 ? '99+' : String(count);
}

/** A red pill with a count; `height` is also its minimum width. */
export function UnreadBadge({
  count,
  height,
  style,
}: {
  count: number;
  height: number;
  style?: StyleProp<ViewStyle>;
}) {
  const text = formatUnreadCount(count);
  if (text === null) return null;
  // A height of 14 gives a radius of 7, so one digit sits in a circle and "99+" widens it to a
  // pill. Side padding is left to `style`.
  return (
    <View style={[styles.badge, { height, minWidth: height, borderRadius: height / 2 }, style]}>
      <Text allowFontScaling={false} numberOfLines={1} style={styles.count}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: BADGE_RED,
    pointerEvents: 'none',
  },
  count: {
    color: '#FFFFFF',
    fontSize: 10,
    lineHeight: 12,
    fontWeight: '700',
    fontFamily: fontFamilyForLatin('700'),
    textAlign: 'center',
  },
});
