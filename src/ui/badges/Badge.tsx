/*
 * Draws the chip for a badge kind, with colours and weight from `LOOKS` and the words from the
 * translations. The font comes from `useTextFace`, which is given only the weight.
 */
import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import type { Badge as BadgeKind } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import { useTextFace } from '../text/useTextFace';
import { Colors, compactFontScale, PaleGold, Radius, WarmGold } from '../tokens';

interface BadgeProps {
  badge: BadgeKind;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  testID?: string;
}

/**
 * The keys are also the ends of the translation keys, as in `badge.op`, so a new kind needs both a
 * row here and a text.
 */
const LOOKS = {
  human: { fill: Colors.tagHumanBg, color: Colors.tagHumanFg, weight: '400' },
  op: { fill: WarmGold, color: Colors.surface, weight: '500' },
  kestfolk: { fill: PaleGold, color: Colors.brandDark, weight: '400' },
} as const;

/** Tells people and agents apart. A kind that this version doesn't know renders nothing. */
export function Badge({ badge, style, textStyle, testID }: BadgeProps) {
  const { t } = useTranslation('common');
  const face = useTextFace();
  // Looks only at the table's own keys, so an unknown string from stored or received data can't
  // pick up an inherited member such as `constructor`.
  const look = Object.hasOwn(LOOKS, badge) ? LOOKS[badge] : undefined;
  if (!look) return null;
  // The text grows with the system font only up to `compactFontScale`. `textStyle` comes last and
  // can override the look.
  return (
    <View style={[styles.chip, { backgroundColor: look.fill }, style]} testID={testID}>
      <Text
        maxFontSizeMultiplier={compactFontScale}
        style={[styles.text, face(look.weight), { color: look.color }, textStyle]}
      >
        {t(`badge.${badge}`)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  chip: { alignSelf: 'flex-start', borderRadius: Radius.tag, paddingHorizontal: 4, paddingVertical: 3 },
  text: { fontSize: 10, lineHeight: 12, letterSpacing: 0 },
});
