import { Pressable, StyleSheet, Text, useWindowDimensions, View, type ColorValue } from 'react-native';
import { FittedText } from '@/platform/text/FittedText';
import { ChevronRightIcon, CopyIcon } from '@/ui/icons/line';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, inkBlackAlpha, Spacing, textOpacity, Typography } from '@/ui/tokens';
import { PRESSED_HIGHLIGHT } from './settingsColors';

interface CornerRadii {
  topLeft?: number;
  topRight?: number;
  bottomLeft?: number;
  bottomRight?: number;
}

export interface SettingsItemViewProps {
  title: string;
  titleColor?: ColorValue;
  /** The value on the right. */
  msg?: string;
  msgColor?: ColorValue;
  hasMore?: boolean;
  hasDivider?: boolean;
  radius?: CornerRadii;
  onItemClick?: () => void;
  pressFeedbackEnabled?: boolean;
  onCopy?: () => void;
  copyAccessibilityLabel?: string;
}

export function SettingsItemView({
  title,
  titleColor = Colors.text,
  msg,
  msgColor = inkBlackAlpha(textOpacity.caption),
  hasMore = false,
  hasDivider = true,
  radius: { topLeft = 0, topRight = 0, bottomLeft = 0, bottomRight = 0 } = {},
  onItemClick,
  pressFeedbackEnabled = true,
  onCopy,
  copyAccessibilityLabel,
}: SettingsItemViewProps) {
  const face = useTextFace();
  const isLarge = useWindowDimensions().fontScale > 1;
  // Only what the system has made larger may shrink: a long name is cut rather than set in tiny letters.
  const Value = isLarge ? FittedText : Text;
  const shape = {
    borderTopLeftRadius: topLeft,
    borderTopRightRadius: topRight,
    borderBottomLeftRadius: bottomLeft,
    borderBottomRightRadius: bottomRight,
  };
  const content = (
    <>
      <View style={[styles.line, msg && isLarge ? styles.twoLines : null]}>
        <Text
          style={[styles.title, (isLarge || !msg) && styles.yielding, face('400'), { color: titleColor }]}
        >
          {title}
        </Text>
        <View style={styles.trailing}>
          {msg ? (
            <Value
              numberOfLines={1}
              ellipsizeMode="tail"
              style={[styles.value, face('400'), { color: msgColor }]}
            >
              {msg}
            </Value>
          ) : null}
          {onCopy ? <CopyButton label={copyAccessibilityLabel} onCopy={onCopy} /> : null}
          {hasMore ? <MoreIcon /> : null}
        </View>
      </View>
      {hasDivider ? <View style={styles.divider} /> : null}
    </>
  );

  if (!onItemClick) return <View style={[styles.row, shape]}>{content}</View>;
  return (
    <Pressable
      role="button"
      onPress={onItemClick}
      style={({ pressed }) => [styles.row, shape, pressed && pressFeedbackEnabled && styles.pressed]}
    >
      {content}
    </Pressable>
  );
}

function CopyButton({ label, onCopy }: { label: string | undefined; onCopy: () => void }) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      hitSlop={10}
      onPress={onCopy}
      style={({ pressed }) => pressed && styles.copyPressed}
    >
      <CopyIcon size={18} color={Colors.text} />
    </Pressable>
  );
}

// In the browser a long value would squeeze a bare drawing.
const MoreIcon = () => (
  <View>
    <ChevronRightIcon size={16} strokeWidth={1.5} absoluteStrokeWidth color={Colors.text} />
  </View>
);

const styles = StyleSheet.create({
  row: { overflow: 'hidden', backgroundColor: Colors.cardBackground },
  pressed: { backgroundColor: PRESSED_HIGHLIGHT },
  line: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.md,
    paddingHorizontal: Spacing.lg,
    paddingVertical: Spacing.sm,
  },
  /** Large letters move a value below its title if there is no room beside it. */
  twoLines: { flexWrap: 'wrap', alignContent: 'center', rowGap: 0 },
  title: { ...Typography.Body, flexShrink: 0, maxWidth: '100%' },
  /** Also beside a value that may wrap: phones take a row's only flexible child for 0 wide, and never wrap it. */
  yielding: { flexShrink: 1 },
  trailing: {
    flexGrow: 1,
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 8,
  },
  value: { ...Typography.Body, flexShrink: 1, textAlign: 'right' },
  divider: { height: StyleSheet.hairlineWidth, backgroundColor: inkBlackAlpha(0.08) },
  copyPressed: { opacity: 0.5 },
});
