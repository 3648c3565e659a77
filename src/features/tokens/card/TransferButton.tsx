import { Pressable, StyleSheet, Text } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { TransferIcon } from '@/ui/icons/line';
import { FrostedCapsule } from '@/ui/surfaces/FrostedCapsule';
import { useTextFace } from '@/ui/text/useTextFace';
import { Spacing } from '@/ui/tokens';

const INK = '#0E0E10';

interface TransferButtonProps {
  accessibilityLabel: string;
  maxWidth: number;
  onPress: () => void;
}

/** The frosted pill on a wallet card. */
export function TransferButton({ accessibilityLabel, maxWidth, onPress }: TransferButtonProps) {
  const { t } = useTranslation('wallet');
  const face = useTextFace();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      hitSlop={6}
      onPress={onPress}
      style={({ pressed }) => [styles.button, { maxWidth }, pressed && styles.pressed]}
    >
      <FrostedCapsule height={35} innerStyle={styles.content}>
        <TransferIcon size={16} color={INK} />
        <Text numberOfLines={1} allowFontScaling={false} style={[styles.label, face('600')]}>
          {t('wallet.transfer')}
        </Text>
      </FrostedCapsule>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { flexShrink: 1 },
  pressed: { opacity: 0.7 },
  content: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Spacing.xs,
    paddingHorizontal: 9,
  },
  label: { flexShrink: 1, fontSize: 12, lineHeight: 16, color: INK },
});
