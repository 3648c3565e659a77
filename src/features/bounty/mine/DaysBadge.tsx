import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { FittedText } from '@/platform/text/FittedText';
import { Colors, fontFamilyForLatin } from '@/ui/tokens';

/** A small page of a tear-off calendar. */
export function DaysBadge({ days, style }: { days: number; style?: StyleProp<ViewStyle> }) {
  return (
    <View style={[styles.body, style]}>
      <View style={styles.binding} />
      <View style={styles.face}>
        <FittedText numberOfLines={1} minimumFontScale={0.6} allowFontScaling={false} style={styles.number}>
          {String(days)}
        </FittedText>
      </View>
      <Text allowFontScaling={false} style={styles.word}>
        DAYS
      </Text>
    </View>
  );
}

const lettering = {
  color: Colors.background,
  fontFamily: fontFamilyForLatin('700'),
  fontWeight: '700',
  textAlign: 'center',
} as const;

const styles = StyleSheet.create({
  body: {
    width: 30,
    paddingHorizontal: 2,
    paddingTop: 3,
    borderRadius: 7,
    backgroundColor: '#1C1C1E',
    pointerEvents: 'none',
  },
  binding: {
    alignSelf: 'center',
    width: 14,
    height: 2,
    marginBottom: 2,
    borderRadius: 1,
    backgroundColor: Colors.brand,
  },
  face: { height: 17, justifyContent: 'center', borderRadius: 3, backgroundColor: '#3A3A3D' },
  number: { ...lettering, fontSize: 13 },
  word: { ...lettering, fontSize: 6, lineHeight: 10, letterSpacing: 0.4 },
});
