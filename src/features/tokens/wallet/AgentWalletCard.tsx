import { StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { WalletIcon } from '@/ui/icons/line';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { quietInk } from '@/ui/tokens';
import { TransferButton } from '../card/TransferButton';
import { WalletCard } from '../card/WalletCard';

export function AgentWalletCard({ balance, onTransfer }: { balance: number; onTransfer: () => void }) {
  const { t } = useTranslation('wallet');
  const text = useTextStyles();
  return (
    <WalletCard
      balance={balance}
      rightInset={0.1047}
      accessibilityLabel={t('wallet.title')}
      heading={
        <View style={styles.heading}>
          <WalletIcon size={16} color={quietInk} />
          <Text numberOfLines={1} style={[text.bodyQuiet, styles.label]}>
            {t('wallet.title')}
          </Text>
        </View>
      }
      action={
        <TransferButton
          accessibilityLabel={t('agentWallet.accessibility.transfer')}
          maxWidth={112}
          onPress={onTransfer}
        />
      }
    />
  );
}

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  label: { flexShrink: 1 },
});
