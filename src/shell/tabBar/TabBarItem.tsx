/*
 * Draws one item of the bar: an icon over a short label, with an unread badge at the corner. The
 * parent decides what a touch does and whether the item is active; here that only selects colours,
 * opacity and what a screen reader is told.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { MainNavItem } from '@/navigation/mainNavigation';
import { formatUnreadCount, UnreadBadge } from '@/ui/badges/UnreadBadge';
import { TAB_COLORS } from '@/ui/tabBar';
import { spokenValue } from '@/ui/text/spokenValue';
import { createTextStyle } from '@/ui/tokens';
import { TabIcon } from './TabIcon';

interface TabBarItemProps {
  item: MainNavItem;
  label: string;
  accessibilityLabel: string;
  isActive: boolean;
  unreadCount: number;
  onPress: () => void;
  onLongPress?: () => void;
}

/**
 * The bar uses this for its gap as well, so that the gap and the item over it stay equally wide.
 */
export const TAB_ITEM_WIDTH = 56;

/** Extends the touch target to the full height of the bar. */
const BESIDE_ITEM = { top: 8, bottom: 8 };

export function TabBarItem(props: TabBarItemProps) {
  const { item, label, accessibilityLabel, isActive, unreadCount, onPress, onLongPress } = props;
  // A button isn't part of the tab list, so it gets another role and no selected state at all,
  // rather than "not selected".
  const isTab = item.navigationMode === 'tab';
  const color = isActive ? TAB_COLORS.active : TAB_COLORS.inactive;
  // The badge stands outside the dimmed `content`, so an inactive item still shows its count at
  // full strength. The count is also given as the accessibility value, because the item's own
  // label replaces the texts inside it.
  return (
    <Pressable
      accessibilityRole={isTab ? 'tab' : 'button'}
      aria-selected={isTab ? isActive : undefined}
      accessibilityLabel={accessibilityLabel}
      accessibilityValue={spokenValue(formatUnreadCount(unreadCount))}
      testID={item.testID}
      onPress={onPress}
      onLongPress={onLongPress}
      hitSlop={BESIDE_ITEM}
      style={[styles.item, isActive && styles.active]}
    >
      <View style={[styles.content, !isActive && styles.quiet]}>
        <TabIcon name={item.icon} active={isActive} />
        <Text numberOfLines={1} allowFontScaling={false} style={[styles.label, { color }]}>
          {label}
        </Text>
      </View>
      <UnreadBadge count={unreadCount} height={14} style={styles.badge} />
    </Pressable>
  );
}

/**
 * The badge is placed absolutely, so a count that appears or grows doesn't move the icon or label.
 */
const styles = StyleSheet.create({
  item: {
    width: TAB_ITEM_WIDTH,
    // With a large display size, the bar is narrower than five items.
    flexShrink: 1,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 48,
  },
  active: { backgroundColor: TAB_COLORS.pill },
  content: { width: 52, alignItems: 'center', gap: 2 },
  quiet: { opacity: 0.6 },
  label: {
    ...createTextStyle('Tag'),
    width: 52,
    fontSize: 8,
    lineHeight: 10,
    fontWeight: '600',
    fontFamily: 'Inter_600SemiBold',
    textAlign: 'center',
  },
  badge: { position: 'absolute', top: -2, right: -6, paddingHorizontal: 4 },
});
