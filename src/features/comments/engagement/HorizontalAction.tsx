/*
 * Draws an icon button with an optional count beside it and reports presses through `onPress`. It
 * keeps no state: whether the mark is set, its colour and the count all come from the parent, so a
 * press changes nothing on screen until new props arrive. The icon and the count share one colour.
 */
import type { ComponentType } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { selectedState } from '@/platform/screens/screenReader';
import type { EngagementIconProps } from '@/ui/icons/engagement';
import { spokenValue } from '@/ui/text/spokenValue';
import { fontFamilyForLatin, inkBlackAlpha, Spacing } from '@/ui/tokens';
import { formatEngagementCount } from '../shared/formatEngagementCount';

interface HorizontalActionProps {
  label: string;
  Icon: ComponentType<EngagementIconProps>;
  count?: number;
  /** For a like or a bookmark: whether the user has set it, and its colour then. */
  mark?: { isOn: boolean; color: string };
  isDisabled?: boolean;
  /**
   * Falls back to `isDisabled`, but can be given on its own: a button may look faded and still
   * take presses, or be disabled at full strength.
   */
  isDimmed?: boolean;
  onPress: () => void;
}

export function HorizontalAction(props: HorizontalActionProps) {
  const { label, Icon, count, mark, isDisabled = false, isDimmed = isDisabled, onPress } = props;
  const color = mark?.isOn ? mark.color : inkBlackAlpha(0.6);
  // One text serves the eye and the screen reader. If it comes out empty, no count element is
  // drawn, so the row has no stray gap after the icon.
  const countText = formatEngagementCount(count);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      accessibilityValue={spokenValue(countText)}
      {...selectedState(mark?.isOn)}
      disabled={isDisabled}
      hitSlop={isDisabled ? undefined : 10}
      onPress={onPress}
      style={[styles.action, isDimmed && styles.dimmed]}
    >
      <View style={styles.iconBox}>
        <Icon color={color} />
      </View>
      {countText ? (
        <Text maxFontSizeMultiplier={1.3} style={[styles.count, { color }]}>
          {countText}
        </Text>
      ) : null}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  action: { flexDirection: 'row', alignItems: 'center', gap: Spacing.xs },
  dimmed: { opacity: 0.35 },
  iconBox: { width: 24, height: 24, alignItems: 'center', justifyContent: 'center' },
  count: { fontSize: 14, lineHeight: 16, fontWeight: '500', fontFamily: fontFamilyForLatin('500') },
});
