import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View, type StyleProp, type ViewStyle } from 'react-native';
import walletPicture from '@/assets/images/tokens/img_user_profile_wallet.png';
import { useFormats } from '@/core/format/useFormats';
import { GradientNumber } from '@/ui/text/GradientNumber';
import { spokenValue } from '@/ui/text/spokenValue';
import { pageHorizontalPadding, Spacing } from '@/ui/tokens';

/** The artwork's size on the screen that it was drawn for. */
const DESIGN = { windowWidth: 393, width: 382, height: 178 };
/** Where the pocket's content begins, as shares of the card's width. */
const INSET = { left: 0.0785, top: 0.199 };

const FITTING_CHARACTERS = '123,456,789'.length;

interface WalletCardProps {
  balance: number | string;
  /** The row above the balance. */
  heading: ReactNode;
  /** Stands at the right of the balance. */
  action: ReactNode;
  /** As a share of the card's width. */
  rightInset: number;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
}

/** A balance on the pocket of a wallet. It is wider than a page's content, and reaches into the page's padding. */
export function WalletCard({
  balance,
  heading,
  action,
  rightInset,
  accessibilityLabel,
  style,
}: WalletCardProps) {
  const { formatNumber } = useFormats();
  const figure = typeof balance === 'string' ? balance : formatNumber(balance);
  const windowWidth = useWindowDimensions().width;
  const width = (windowWidth * DESIGN.width) / DESIGN.windowWidth;
  const overhang = Math.max(0, pageHorizontalPadding - (windowWidth - width) / 2);
  const pocket = { left: width * INSET.left, right: width * rightInset, top: width * INSET.top };
  return (
    <View
      role="group"
      accessibilityLabel={accessibilityLabel}
      accessibilityValue={accessibilityLabel ? spokenValue(figure) : undefined}
      style={[styles.card, { width, marginHorizontal: -overhang }, style]}
    >
      <Image
        source={walletPicture}
        contentFit="fill"
        accessible={false}
        aria-hidden
        style={StyleSheet.absoluteFill}
      />
      <View style={[styles.pocket, pocket]}>
        {heading}
        <View style={styles.row}>
          <View style={styles.balance}>
            <GradientNumber value={figure} fittingCharacters={FITTING_CHARACTERS} />
          </View>
          {action}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { aspectRatio: DESIGN.width / DESIGN.height },
  pocket: { position: 'absolute', gap: Spacing.md },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: Spacing.md },
  balance: { flexShrink: 1 },
});
