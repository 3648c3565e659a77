/*
 * Turns what badgeOf finds on an item into a red dot, a count or nothing, pinned over the parent's
 * corner. CountBadge is exported so that a count can be drawn without an item.
 */
import { StyleSheet, View, type ViewStyle } from 'react-native';
import type { AgentDesktopItem } from '@/core/records/home';
import { BADGE_RED, UnreadBadge } from '@/ui/badges/UnreadBadge';
import { badgeOf } from '../desktopItems';

const HEIGHT = 14;

/** The red dot or count at an icon's upper right corner; `places` moves either of them. */
export function IconBadge(props: { item: AgentDesktopItem; places?: Record<'dot' | 'count', ViewStyle> }) {
  const badge = badgeOf(props.item);
  if (!badge) return null;
  // Comes last in the style arrays, so it overrides the default -4; a place that sets only `top`
  // keeps the default `right`.
  const place = props.places?.[badge.kind];
  return badge.kind === 'dot' ? (
    <View testID="desktop-badge-dot" style={[styles.corner, styles.dot, place]} />
  ) : (
    <CountBadge count={badge.count} place={place} />
  );
}

export const CountBadge = ({ count, place }: { count: number; place?: ViewStyle }) => (
  <UnreadBadge count={count} height={HEIGHT} style={[styles.corner, styles.count, place]} />
);

const styles = StyleSheet.create({
  corner: { position: 'absolute', top: -4, right: -4 },
  dot: { width: HEIGHT, height: HEIGHT, borderRadius: HEIGHT / 2, backgroundColor: BADGE_RED },
  count: { minWidth: 20, paddingHorizontal: 4 },
});
