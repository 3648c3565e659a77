import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { failureText } from '@/core/api/errors';
import { useTranslation } from '@/i18n/i18n';
import { goBackOrReplace } from '@/navigation/openDeeplink';
import { buildTokenTransferPath } from '@/navigation/paths';
import { useRouteParams } from '@/navigation/routeParams';
import { ErrorView } from '@/ui/states/ErrorView';
import { LoadingView } from '@/ui/states/LoadingView';
import { Colors } from '@/ui/tokens';
import { AgentWalletContentView } from './wallet/AgentWalletContentView';
import { AgentWalletHeader } from './wallet/AgentWalletHeader';
import { useAgentWalletViewModel } from './wallet/useAgentWalletViewModel';

/** An agent's balance and its statement. */
export function AgentWalletScreen() {
  const { id: agentId = '' } = useRouteParams();
  const { t } = useTranslation('common');
  const router = useRouter();
  const { top } = useSafeAreaInsets();
  const { list, toast } = useAgentWalletViewModel(agentId);
  const { result, extra } = list;
  const refresh = () => void list.refresh();

  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <AgentWalletHeader
        agentId={agentId}
        profile={extra?.holder?.profile ?? null}
        onClose={() => goBackOrReplace(router)}
      />
      {result.kind === 'loading' && <LoadingView />}
      {result.kind === 'error' && (
        <ErrorView message={failureText(result.error, t('states.error'))} onRetry={() => void list.retry()} />
      )}
      {result.kind === 'success' && extra?.holder && (
        <AgentWalletContentView
          balance={extra.holder.wallet.balance}
          availabilityState={extra.holder.profile.availability?.state}
          entries={result.data}
          statementSummary={extra.statementSummary}
          entriesError={extra.entriesError}
          refreshing={result.refreshing === true}
          loadingMore={list.loadingMore}
          hasMore={list.hasMore}
          onRefresh={refresh}
          onRetryEntries={refresh}
          onLoadMore={() => void list.loadMore()}
          onTransfer={() => router.navigate(buildTokenTransferPath({ source: 'agent_wallet', agentId }))}
        />
      )}
      {toast}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Colors.background } });
