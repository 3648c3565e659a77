/*
 * Draws a token transfer as a card of its own: paper and a bow as pictures, the amount, and a note
 * beneath a thin line. MessageBody passes in an amount that transferAmountOf has already checked,
 * so it is finite and above zero. MessageBubble leaves out its fill and padding for such a
 * message, which is why the corners and insets are set here.
 */
import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import bow from '@/assets/images/tokens/token-transfer-bow.png';
import paper from '@/assets/images/tokens/token-transfer-card-bg.png';
import { Colors, InkBlack, inkBlackAlpha, quietInk, Radius, Spacing, Typography } from '@/ui/tokens';
import { formatTransferAmount, type Side } from './messageContent';

/** Tokens as a present, with the words that came along. */
export function ChatMessageItemTokenTransferView({
  amount,
  body,
  side,
}: {
  amount: number;
  body: string;
  side: Side;
}) {
  // Formatted once, as the note may repeat it: with 1.5 and a blank body the note reads "Sent 1.5
  // Tokens to you."
  const figures = formatTransferAmount(amount);
  return (
    <View style={[styles.card, side === 'user' ? styles.fromUser : styles.fromAgent]}>
      <Image accessibilityLabel="" source={paper} contentFit="fill" style={StyleSheet.absoluteFill} />
      <Image accessibilityLabel="" source={bow} contentFit="contain" style={styles.bow} />
      <View style={styles.sum}>
        <Text numberOfLines={1} maxFontSizeMultiplier={1.2} style={styles.figures}>
          {figures}
        </Text>
        <Text maxFontSizeMultiplier={1.2} style={styles.unit}>
          Tokens
        </Text>
      </View>
      <View style={styles.divider} />
      <Text numberOfLines={1} maxFontSizeMultiplier={1.2} style={styles.note}>
        {body.trim() || `Sent ${figures} Tokens to you.`}
      </Text>
    </View>
  );
}

/**
 * The fixed left padding keeps the texts clear of the bow, which is positioned outside the normal
 * layout and ends at 4 + 48 = 52 of the 62.
 */
const styles = StyleSheet.create({
  card: {
    width: 252,
    maxWidth: '100%',
    height: 86,
    justifyContent: 'center',
    gap: Spacing.xs,
    paddingLeft: 62,
    paddingRight: Spacing.md,
    overflow: 'hidden',
    borderRadius: Radius.card,
  },
  fromUser: { borderTopRightRadius: 0 },
  fromAgent: { borderTopLeftRadius: 0 },
  bow: { position: 'absolute', left: 4, top: 4, width: 48, height: 48 },
  sum: { flexDirection: 'row', alignItems: 'baseline', gap: 6 },
  figures: { ...Typography.Display, flexShrink: 1, color: InkBlack },
  unit: { ...Typography.Body, flexShrink: 0, color: Colors.brandDark },
  divider: { height: StyleSheet.hairlineWidth, backgroundColor: inkBlackAlpha(0.15) },
  note: { ...Typography.Caption, color: quietInk },
});
