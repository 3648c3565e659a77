import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { failureText, type ApiException } from '@/core/api/request/errors';
import type { TokenHistoryEntry } from '@/core/records/tokens';
import { useTranslation } from '@/i18n/i18n';
import { PillButton } from '@/ui/buttons/PillButton';
import { PullToRefresh } from '@/ui/lists/PullToRefresh';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { TokenHistoryRowView } from '../history/TokenHistoryRowView';
import { tokenHistoryRows } from '../history/tokenHistoryRules';
import { AgentWalletCard } from './AgentWalletCard';
import { AgentWalletStatsRow } from './AgentWalletStatsRow';
import type { AgentStatementSummary } from './walletRules';

interface StatementProps {
  entries: readonly TokenHistoryEntry[];
  entriesError: ApiException | null;
  hasMore: boolean;
  loadingMore: boolean;
  onLoadMore: () => void;
  onRetryEntries: () => void;
}

interface AgentWalletContentViewProps extends StatementProps {
  balance: number;
  availabilityState: string | undefined;
  statementSummary: AgentStatementSummary | null;
  refreshing: boolean;
  onRefresh: () => void;
  onTransfer: () => void;
}

export function AgentWalletContentView(props: AgentWalletContentViewProps) {
  const { balance, availabilityState, statementSummary, refreshing, onRefresh, onTransfer, ...statement } =
    props;
  const { t } = useTranslation('wallet');
  const { bottom } = useSafeAreaInsets();
  const text = useTextStyles();
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[styles.content, { paddingBottom: Math.max(bottom, Spacing.xl) }]}
      refreshControl={<PullToRefresh refreshing={refreshing} onRefresh={onRefresh} />}
    >
      <AgentWalletCard balance={balance} onTransfer={onTransfer} />
      {statementSummary && (
        <AgentWalletStatsRow availabilityState={availabilityState} summary={statementSummary} />
      )}
      <Text accessibilityRole="header" style={[text.title, styles.title]}>
        {t('agentWallet.recentActivities')}
      </Text>
      <Statement {...statement} />
    </ScrollView>
  );
}

function Statement({
  entries,
  entriesError,
  hasMore,
  loadingMore,
  onLoadMore,
  onRetryEntries,
}: StatementProps) {
  const { t } = useTranslation('wallet');
  const text = useTextStyles();
  if (entries.length === 0) {
    return (
      <View style={styles.notice}>
        <Text numberOfLines={2} style={[text.bodyQuiet, styles.centred]}>
          {entriesError ? failureText(entriesError, t('common:states.error')) : t('agentWallet.states.empty')}
        </Text>
        {entriesError && (
          <PillButton
            tone="light"
            label={t('common:buttons.retry')}
            onPress={onRetryEntries}
            style={styles.button}
          />
        )}
      </View>
    );
  }
  return (
    <>
      {tokenHistoryRows(entries).map((row) => (
        <TokenHistoryRowView key={row.key} row={row} />
      ))}
      {hasMore && (
        <PillButton
          tone="light"
          label={t('common:buttons.loadMore')}
          loading={loadingMore}
          onPress={onLoadMore}
          style={styles.button}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: Spacing.sm, paddingHorizontal: pageHorizontalPadding },
  title: { marginTop: Spacing.xxl },
  notice: { paddingVertical: Spacing.xxxl },
  centred: { textAlign: 'center' },
  button: { alignSelf: 'center', minWidth: 140, marginTop: Spacing.md },
});
