/*
 * Draws a small coloured chip with the translated name of a badge kind. The kind selects a row of
 * `LOOKS`, and the app's language selects the font family.
 */
import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import type { Badge as BadgeKind } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import { Colors, getFontFamily, PaleGold, Radius, WarmGold } from './tokens';

interface BadgeProps {
  badge: BadgeKind;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  testID?: string;
}

/**
 * `face` is the end of a font's name and is joined to the family with an underscore, so `op` ends
 * in `_500Medium`. Keep it in step with `fontWeight`.
 */
const LOOKS = {
  human: { fill: Colors.tagHumanBg, color: Colors.tagHumanFg, face: '400Regular', fontWeight: '400' },
  op: { fill: WarmGold, color: Colors.surface, face: '500Medium', fontWeight: '500' },
  kestfolk: { fill: PaleGold, color: Colors.brandDark, face: '400Regular', fontWeight: '400' },
} as const;

/** Says what kind of being somebody is. A kind that this version doesn't know shows nothing. */
export function Badge({ badge, style, textStyle, testID }: BadgeProps) {
  const { t, i18n } = useTranslation('common');
  // The kind may be a string outside the type at run time. `hasOwn` keeps a word such as
  // `toString` from finding an inherited member in place of a look.
  const look = Object.hasOwn(LOOKS, badge) ? LOOKS[badge] : undefined;
  if (!look) return null;
  const { fill, color, face, fontWeight } = look;
  return (
    <View style={[styles.chip, { backgroundColor: fill }, style]} testID={testID}>
      <Text
        style={[
          styles.text,
          { color, fontWeight, fontFamily: `${getFontFamily(i18n.language)}_${face}` },
          textStyle,
        ]}
      >
        {t(`badge.${badge}`)}
      </Text>
    </View>
  );
}

/**
 * The chip is only as wide as its text, even in a column that stretches its children.
 */
const styles = StyleSheet.create({
  chip: { alignSelf: 'flex-start', borderRadius: Radius.tag, paddingHorizontal: 4, paddingVertical: 3 },
  text: { fontSize: 10, lineHeight: 12, letterSpacing: 0 },
});
