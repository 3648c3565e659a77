/*
 * Draws the wallet card: a picture over the whole face, with a title, a row of asterisks, a label
 * and the formatted balance on top. The face is one button that calls back to open the wallet. The
 * texts sit at absolute offsets in the design units of the square card, which scales them together
 * with the picture.
 */
import { Image } from 'expo-image';
import { Pressable, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import walletPicture from '@/assets/images/tokens/wallet_square.png';
import { useFormats } from '@/core/format/useFormats';
import { useTranslation } from '@/i18n/i18n';
import { GradientNumber } from '@/ui/text/GradientNumber';
import { spokenValue } from '@/ui/text/spokenValue';
import { useTextFace } from '@/ui/text/useTextFace';
import { fontFamilyForLatin, WarmParchment } from '@/ui/tokens';
import { MeSquareCard } from './MeSquareCard';

/**
 * Nine, since the separators count too; it belongs with the formatted figure, not with the bare
 * digits of the balance.
 */
const FITTING_CHARACTERS = '1,234,567'.length;

interface MeWalletCardProps {
  balance: number;
  onOpenWallet: () => void;
  style?: StyleProp<ViewStyle>;
}

export function MeWalletCard({ balance, onOpenWallet, style }: MeWalletCardProps) {
  const { t } = useTranslation('wallet');
  const face = useTextFace();
  // Formatted once, so that the number drawn and the one given to screen readers are the same.
  const figure = useFormats().formatNumber(balance);

  return (
    <MeSquareCard radius={28} style={style}>
      <Pressable
        role="button"
        aria-label={t('wallet.title')}
        accessibilityValue={spokenValue(figure)}
        onPress={onOpenWallet}
        style={({ pressed }) => [styles.button, pressed && styles.pressed]}
      >
        <Image source={walletPicture} contentFit="cover" aria-hidden style={styles.picture} />
        <Text numberOfLines={1} allowFontScaling={false} style={[styles.title, face('500')]}>
          {t('wallet.title')}
        </Text>
        <Text aria-hidden allowFontScaling={false} style={styles.number}>
          {'****  ****  ****  ****'}
        </Text>
        <Text allowFontScaling={false} style={[styles.label, face('700')]}>
          {t('wallet.tokenLabel')}
        </Text>
        <View style={styles.balance}>
          <GradientNumber value={figure} fittingCharacters={FITTING_CHARACTERS} />
        </View>
      </Pressable>
    </MeSquareCard>
  );
}

/**
 * Shared by the title and the asterisks; the label has a colour of its own and repeats the offset.
 * The const assertion keeps 'absolute' a literal type, which the style types ask for.
 */
const onCard = { position: 'absolute', left: 22, color: WarmParchment } as const;
/**
 * The offsets assume the default design height of 170. From the top, the title takes 20.9 to 36.9,
 * the asterisks 39.2 to 52.2 and the label 91 to 105, with the balance from 107, so a taller line
 * needs the next offset checked. The picture reaches one unit past each edge, which the card's
 * canvas clips.
 */
const styles = StyleSheet.create({
  button: { flex: 1 },
  pressed: { opacity: 0.92 },
  picture: { position: 'absolute', top: -1, bottom: -1, left: -1, right: -1 },
  title: {
    ...onCard,
    top: 20.9,
    // Ends before the button on the card.
    maxWidth: 104,
    fontSize: 11.8,
    lineHeight: 16,
    textShadowColor: 'rgba(0, 0, 0, 0.35)',
    textShadowRadius: 4,
  },
  number: { ...onCard, top: 39.2, fontFamily: fontFamilyForLatin('400'), fontSize: 9.2, lineHeight: 13 },
  label: {
    position: 'absolute',
    left: 22,
    top: 91,
    fontSize: 10,
    lineHeight: 14,
    color: 'rgba(0, 0, 0, 0.4)',
  },
  balance: { position: 'absolute', left: 20, right: 8, top: 107 },
});
