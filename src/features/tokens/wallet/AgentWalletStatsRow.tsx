import { StyleSheet, View } from 'react-native';
import { useFormats } from '@/core/format/useFormats';
import { useTranslation } from '@/i18n/i18n';
import { FittedText } from '@/platform/text/FittedText';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, Spacing } from '@/ui/tokens';
import { walletStats, type AgentStatementSummary } from './walletRules';

interface AgentWalletStatsRowProps {
  availabilityState: string | undefined;
  summary: AgentStatementSummary;
}

export function AgentWalletStatsRow({ availabilityState, summary }: AgentWalletStatsRowProps) {
  const { t } = useTranslation('wallet');
  const { formatNumber } = useFormats();
  const text = useTextStyles();
  const stats = walletStats(availabilityState, summary);
  if (!stats) return null;
  return (
    <View style={styles.row} testID="wallet-stats">
      {stats.map(({ key, value }, at) => (
        <View key={key} accessible style={[styles.cell, at > 0 && styles.divided]}>
          <FittedText style={[text.captionQuiet, styles.centred]}>{t(`agentWallet.stats.${key}`)}</FittedText>
          <FittedText minimumFontScale={0.5} style={[text.heading, styles.centred]}>
            {value === null ? '—' : formatNumber(value)}
          </FittedText>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginTop: Spacing.xl },
  cell: { flex: 1, gap: 2, paddingHorizontal: Spacing.xs },
  divided: { borderLeftWidth: StyleSheet.hairlineWidth, borderLeftColor: Colors.divider },
  centred: { textAlign: 'center' },
});
