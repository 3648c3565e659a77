import { Pressable, StyleSheet, Text, type StyleProp, type ViewStyle } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { ChevronRightIcon } from '@/ui/icons/line';
import { useTextFace } from '@/ui/text/useTextFace';
import { quietInk, Typography } from '@/ui/tokens';
import { TransferButton } from '../card/TransferButton';
import { WalletCard } from '../card/WalletCard';

interface UserWalletViewProps {
  /** Null while it isn't known. */
  balance: number | null;
  onOpenTokenHistory: () => void;
  onTransferToken: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The user's wallet card, for a parent with `pageHorizontalPadding`. `useUserWallet` returns its props. */
export function UserWalletView({ balance, onOpenTokenHistory, onTransferToken, style }: UserWalletViewProps) {
  const { t } = useTranslation('wallet');
  const face = useTextFace();
  return (
    <WalletCard
      balance={balance ?? '—'}
      rightInset={0.0942}
      style={style}
      heading={
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={t('wallet.accessibility.openHistory')}
          hitSlop={8}
          onPress={onOpenTokenHistory}
          style={({ pressed }) => [styles.link, pressed && styles.pressed]}
        >
          <Text numberOfLines={1} style={[styles.linkText, face('500')]}>
            {t('wallet.history')}
          </Text>
          <ChevronRightIcon size={14} color={quietInk} />
        </Pressable>
      }
      action={
        <TransferButton
          accessibilityLabel={t('wallet.accessibility.transfer')}
          maxWidth={96}
          onPress={onTransferToken}
        />
      }
    />
  );
}

const styles = StyleSheet.create({
  link: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 2 },
  pressed: { opacity: 0.6 },
  linkText: { ...Typography.Body, flexShrink: 1, color: quietInk },
});
