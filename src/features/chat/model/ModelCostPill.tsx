/*
 * Shows what a tier costs as a small pill, in a warmer look when the cost is high. The thresholds
 * and the number's format come from modelTiers, while the caller's `label` puts the translated
 * words around the number.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, inkBlackAlpha, Radius, Spacing } from '@/ui/tokens';
import { formatCostMultiplier, isHighBurn, shouldShowCostPill, type CostMultiplier } from './modelTiers';

interface ModelCostPillProps {
  costMultiplier: CostMultiplier;
  label: (multiplier: string) => string;
}

export function ModelCostPill({ costMultiplier, label }: ModelCostPillProps) {
  // Must stay above the early return: a cost that changes to or from undefined would otherwise
  // change the number of hooks between renders.
  const face = useTextFace();
  if (!shouldShowCostPill(costMultiplier)) return null;
  // An unknown cost counts as hot too, so null gives a hot pill that reads '?'.
  const isHot = isHighBurn(costMultiplier);
  return (
    <View style={[styles.pill, isHot && styles.hot]}>
      <Text numberOfLines={1} style={[styles.label, face('600'), isHot && styles.hotLabel]}>
        {label(formatCostMultiplier(costMultiplier))}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    paddingHorizontal: Spacing.sm,
    paddingVertical: 2,
    borderRadius: Radius.pill,
    backgroundColor: inkBlackAlpha(0.06),
  },
  hot: { backgroundColor: Colors.brandLight },
  label: { fontSize: 11, lineHeight: 15, fontVariant: ['tabular-nums'], color: inkBlackAlpha(0.55) },
  hotLabel: { color: Colors.brandDark },
});
