import { Image, type ImageProps } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { FittedText } from '@/platform/text/FittedText';
import { useTextFace } from '@/ui/text/useTextFace';
import { fontFamilyLatin, getFontFamily, inkBlackAlpha, Spacing } from '@/ui/tokens';

interface OracleGateIntroCardViewProps {
  image: ImageProps['source'];
  title: string;
  subtitle: string;
}

export function OracleGateIntroCardView({ image, title, subtitle }: OracleGateIntroCardViewProps) {
  const face = useTextFace();
  // Only the Latin family has italic faces; the others are slanted.
  const isLatin = getFontFamily(useTranslation().i18n.language) === fontFamilyLatin;
  return (
    <View style={styles.card}>
      <Image source={image} accessibilityLabel="" contentFit="contain" style={styles.picture} />
      <View style={styles.titleLine}>
        <FittedText
          role="heading"
          allowFontScaling={false}
          minimumFontScale={0.82}
          style={[
            styles.title,
            isLatin ? styles.latinTitle : [face('700'), styles.tallTitle, styles.slanted],
          ]}
        >
          {title}
        </FittedText>
      </View>
      <Text
        allowFontScaling={false}
        style={[styles.subtitle, isLatin ? styles.latinSubtitle : [face('400'), styles.slanted]]}
      >
        {subtitle}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  // On a small phone the picture gives way to the words.
  card: { flexShrink: 1, alignItems: 'center' },
  picture: { flexShrink: 1, width: 400, maxWidth: '100%', height: 400 },
  titleLine: { width: '100%', maxWidth: 362, marginTop: 22, paddingHorizontal: Spacing.sm },
  title: { color: '#000000', fontSize: 24, lineHeight: 28, textAlign: 'center' },
  subtitle: {
    maxWidth: 326,
    marginTop: 28,
    color: inkBlackAlpha(0.6),
    fontSize: 16,
    lineHeight: 22,
    textAlign: 'center',
  },
  latinTitle: { fontFamily: 'Inter_900Black_Italic' },
  // Chinese and Japanese faces sit lower: in the usual line the "g" of a Latin name loses its tail.
  tallTitle: { lineHeight: 34 },
  latinSubtitle: { fontFamily: 'Inter_400Regular_Italic', letterSpacing: -0.4 },
  slanted: { fontStyle: 'italic' },
});
