/*
 * Draws one preset amount as a button that can be selected, with an optional second line saying
 * what the amount does for the agent. The parent decides what is selected and what a press does;
 * the card formats the number and lays itself out. The presence of `rescueLabel` switches the
 * layout: with one the card is taller and starts at the top, without one the number is centred.
 */
import { Pressable, StyleSheet } from 'react-native';
import { useFormats } from '@/core/format/useFormats';
import { useTranslation } from '@/i18n/i18n';
import { selectedState } from '@/platform/screens/screenReader';
import { FittedText } from '@/platform/text/FittedText';
import { useTextFace } from '@/ui/text/useTextFace';
import {
  Colors,
  compactFontScale,
  fontFamilyForLatin,
  quietInk,
  Radius,
  Spacing,
  Typography,
} from '@/ui/tokens';

interface QuickAmountCardProps {
  /**
   * Just the number is needed, so a richer quick amount fits here as well.
   */
  item: { amount: number };
  /** What this amount does for an agent in deep rest. */
  rescueLabel: string | null;
  /**
   * Derived by the parent from the text of the amount field, so typing the same number selects the
   * card too.
   */
  selected: boolean;
  onPress: () => void;
}

export function QuickAmountCard({ item, rescueLabel, selected, onPress }: QuickAmountCardProps) {
  const { t } = useTranslation('wallet');
  const face = useTextFace();
  // Formatted once, so that the number on the card and the one read aloud can't differ.
  const amount = useFormats().formatNumber(item.amount);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={t('tokenTransfer.quickAmountAccessibility', { amount })}
      accessibilityHint={rescueLabel ?? undefined}
      {...selectedState(selected)}
      onPress={onPress}
      style={({ pressed }) => [
        styles.card,
        rescueLabel !== null && styles.tall,
        selected && styles.selected,
        pressed && styles.pressed,
      ]}
    >
      <FittedText style={[styles.amount, selected && styles.onDark]}>{amount}</FittedText>
      {rescueLabel !== null && (
        <FittedText
          numberOfLines={rescueLabel.includes(' ') ? 2 : 1}
          minimumFontScale={0.7}
          maxFontSizeMultiplier={compactFontScale}
          style={[styles.tier, face('500'), selected && styles.onDark]}
        >
          {rescueLabel}
        </FittedText>
      )}
    </Pressable>
  );
}

/**
 * `tall`, `selected` and `pressed` override `card` and must come after it. `flex: 1` gives the
 * cards of a row equal widths, however long their numbers are.
 */
const styles = StyleSheet.create({
  card: {
    flex: 1,
    minHeight: 52,
    justifyContent: 'center',
    gap: 2,
    paddingHorizontal: 2,
    paddingVertical: Spacing.sm,
    borderWidth: 1,
    borderColor: Colors.borderLight,
    borderRadius: Radius.image,
    backgroundColor: Colors.cardBackground,
  },
  tall: { minHeight: 72, justifyContent: 'flex-start', paddingTop: Spacing.md },
  selected: { borderColor: Colors.text, backgroundColor: Colors.text },
  pressed: { opacity: 0.7 },
  amount: {
    ...Typography.Title,
    fontFamily: fontFamilyForLatin('700'),
    fontWeight: '700',
    color: Colors.text,
    textAlign: 'center',
  },
  tier: { ...Typography.Tag, color: quietInk, textAlign: 'center' },
  onDark: { color: '#FFFFFF' },
});
