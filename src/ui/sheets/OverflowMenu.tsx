/*
 * Shows a list of choices over the screen, beside an anchor or under the toolbar. `OverflowMenu`
 * decides whether the menu is shown and remembers the props it was last shown with; `MenuPanel`
 * draws from that copy, measures itself and lets `placeMenu` turn its size into a position. A
 * press beside the panel lands on the full-screen `Pressable` behind it. The parent owns
 * `visible`, so `onDismiss` has to turn it false for the menu to close.
 */
import { useState, type ReactNode } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '@/i18n/i18n';
import { CompatBlurView } from '../surfaces/CompatBlurView';
import { Colors, InkBlack, Spacing, Typography } from '../tokens';
import { placeMenu, type MenuPlacement } from './menuPlace';
import { ScreenModal } from './ScreenModal';

export interface OverflowMenuItem {
  key: string;
  label: string;
  icon?: ReactNode;
  onPress: () => void;
  destructive?: boolean;
  testID?: string;
}

/**
 * The inherited placement fields travel with the other props down to `placeMenu`.
 */
interface OverflowMenuProps extends MenuPlacement {
  visible: boolean;
  items: readonly OverflowMenuItem[];
  onDismiss: () => void;
  width?: number;
  destructiveColor?: string;
  testID?: string;
}

/**
 * Both the least height of a row and the basis of the height estimate in `MenuPanel`, so the
 * styles and the estimate have to use the same constants.
 */
const ROW_HEIGHT = 44;
const PADDING = 4;
/** What a menu with the largest letters leaves of the screen: a toolbar above it, and a margin. */
const OUTSIDE = 80;

/** The menu of a "more" button or a long press. Every choice calls `onDismiss` before its own `onPress`. */
export function OverflowMenu(props: OverflowMenuProps) {
  const { t } = useTranslation('common');
  // Without items the menu counts as hidden, even if `visible` is true.
  const isShown = props.visible && props.items.length > 0;
  // Kept for the fade-out: the parent may have cleared anchor and items by then.
  const [lastShown, setLastShown] = useState(isShown ? props : null);
  // Setting state during render makes React render again at once with the same props object, so
  // the comparison then matches and there is no loop. While the menu is hidden the copy stays as
  // it was.
  if (isShown && props !== lastShown) setLastShown(props);
  if (!lastShown) return null;

  return (
    <ScreenModal visible={isShown} label={t('accessibility.menu')} onClose={props.onDismiss}>
      <Pressable
        accessible={false}
        aria-hidden
        tabIndex={-1}
        style={StyleSheet.absoluteFill}
        onPress={props.onDismiss}
      />
      <MenuPanel {...lastShown} />
    </ScreenModal>
  );
}

function MenuPanel(props: OverflowMenuProps) {
  const { items, onDismiss, width = 168, destructiveColor = Colors.error, testID = 'overflow-menu' } = props;
  // A label that wraps makes its row higher.
  const [measuredHeight, setMeasuredHeight] = useState<number | null>(null);
  // Until the first layout the height is estimated: three items give 3 * 44 + 2 * 4 = 140. A menu
  // placed above its anchor depends on this, since its top is the anchor's top minus the gap and
  // the height. The measured value then corrects for wrapped labels and for a list cut off by the
  // maximum height.
  const height = measuredHeight ?? items.length * ROW_HEIGHT + 2 * PADDING;
  const window = useWindowDimensions();
  const insets = useSafeAreaInsets();
  // Without an anchor, a menu of the default width in a window 360 wide, with a right inset of at
  // most 20, starts at 360 - 20 - 168 = 172 from the left.
  const place = placeMenu(props, { width, height }, window, insets);
  return (
    <View
      testID={testID}
      onLayout={({ nativeEvent }) => setMeasuredHeight(Math.round(nativeEvent.layout.height))}
      style={[styles.menu, place, { width }]}
    >
      <CompatBlurView intensity={30} tint="light" style={styles.surface}>
        <ScrollView
          alwaysBounceVertical={false}
          keyboardShouldPersistTaps="handled"
          style={{ maxHeight: window.height - insets.top - insets.bottom - OUTSIDE }}
          contentContainerStyle={styles.rows}
        >
          {items.map(({ key, label, icon, onPress, destructive, testID: itemTestID }) => (
            <Pressable
              key={key}
              accessibilityRole="button"
              accessibilityLabel={label}
              testID={itemTestID}
              onPress={() => {
                // If both callbacks set the same state, the value from `onPress` comes last and
                // wins.
                onDismiss();
                onPress();
              }}
              style={({ pressed }) => [styles.row, pressed && styles.rowPressed]}
            >
              {icon ? <View style={styles.icon}>{icon}</View> : null}
              <Text
                maxFontSizeMultiplier={1.8}
                style={[styles.label, destructive && { color: destructiveColor }]}
              >
                {label}
              </Text>
            </Pressable>
          ))}
        </ScrollView>
      </CompatBlurView>
    </View>
  );
}

const styles = StyleSheet.create({
  menu: {
    position: 'absolute',
    borderRadius: 12,
    // Android draws a shadow only for a view with a background.
    backgroundColor: 'rgba(255,255,255,0.001)',
    shadowColor: '#000000',
    shadowOffset: { width: 0, height: 4 },
    shadowOpacity: 0.05,
    shadowRadius: 10,
    elevation: 4,
  },
  surface: { borderRadius: 12 },
  rows: { paddingVertical: PADDING, backgroundColor: 'rgba(255,255,255,0.5)' },
  row: {
    minHeight: ROW_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.sm,
    paddingHorizontal: Spacing.md,
    paddingVertical: 6,
  },
  icon: { flexShrink: 0 },
  rowPressed: { backgroundColor: 'rgba(0, 0, 0, 0.05)' },
  label: { ...Typography.Body, flexShrink: 1, color: InkBlack },
});
