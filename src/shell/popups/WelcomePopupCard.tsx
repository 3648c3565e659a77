/*
 * Lays out a popup's picture, texts and button inside `PopupFrame`. One scale, the card's width
 * over its design width, sizes the picture, the paddings, the main button and the frame's close
 * button. Since fonts keep their size, texts wrap into more lines on a narrow card, which then
 * grows past its minimum height until the frame makes it scroll.
 */
import { Image } from 'expo-image';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { clamp } from '@/core/format/numbers';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, quietInk } from '@/ui/tokens';
import { PopupButton } from './PopupButton';
import { PopupFrame } from './PopupFrame';

const DESIGN_WIDTH = 348;
const DESIGN_HEIGHT = 474;

interface WelcomePopupCardProps {
  onClose: () => void;
  onCtaPress: () => void;
  heroImage: number;
  title: string;
  subtitle: string;
  ctaLabel: string;
  closeAccessibilityLabel?: string;
  /**
   * Prefix for the parts: `popup-build-agent` gives `popup-build-agent-cta` here and
   * `popup-build-agent-close` in the frame.
   */
  testID?: string;
}

/** A picture, a text and a button. Lengths scale with the screen, fonts don't: long texts make it taller. */
export function WelcomePopupCard(props: WelcomePopupCardProps) {
  const { onClose, onCtaPress, heroImage, title, subtitle, ctaLabel, testID } = props;
  const { closeAccessibilityLabel = 'Dismiss' } = props;
  const face = useTextFace();
  // Keeps 16 free on each side, within 208.8 to 348. A window 390 wide gives 358, cut to 348, and
  // a scale of 1; one 320 wide gives 288 and a scale of about 0.83.
  const width = clamp(useWindowDimensions().width - 32, 0.6 * DESIGN_WIDTH, DESIGN_WIDTH);
  const scale = width / DESIGN_WIDTH;

  return (
    <PopupFrame
      label={title}
      width={width}
      scale={scale}
      onClose={onClose}
      closeAccessibilityLabel={closeAccessibilityLabel}
      testID={testID}
    >
      <View style={{ minHeight: DESIGN_HEIGHT * scale, paddingBottom: 21 * scale }}>
        <Image source={heroImage} contentFit="cover" style={{ width, height: 260 * scale }} aria-hidden />
        <View style={[styles.words, { paddingHorizontal: 36 * scale, paddingTop: 28 * scale }]}>
          <Text accessibilityRole="header" style={[styles.title, face('700')]}>
            {title}
          </Text>
          <Text style={[styles.subtitle, face('400')]}>{subtitle}</Text>
        </View>
        <View style={{ paddingHorizontal: 28 * scale, paddingTop: 16 * scale }}>
          <PopupButton
            label={ctaLabel}
            onPress={onCtaPress}
            height={54 * scale}
            fontSize={20}
            testID={testID && `${testID}-cta`}
          />
        </View>
      </View>
    </PopupFrame>
  );
}

/**
 * The words take up the spare height of a card with short texts, which keeps the button near its
 * lower edge.
 */
const styles = StyleSheet.create({
  words: { flexGrow: 1, gap: 4 },
  title: { color: Colors.text, fontSize: 24, lineHeight: 33, textAlign: 'center' },
  subtitle: { color: quietInk, fontSize: 15, lineHeight: 21, textAlign: 'center' },
});
