import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { goBackOrReplace } from '@/navigation/links/openDeeplink';
import { buildTokenTransferPath } from '@/navigation/paths';
import { useRouteParams } from '@/navigation/routeParams';
import { LoadStateView } from '@/ui/states/LoadStateView';
import { Colors } from '@/ui/tokens';
import { AgentWalletContentView } from './wallet/AgentWalletContentView';
import { AgentWalletHeader } from './wallet/AgentWalletHeader';
import { useAgentWalletViewModel } from './wallet/useAgentWalletViewModel';

/** An agent's balance and its statement. */
export function AgentWalletScreen() {
  const { id: agentId = '' } = useRouteParams();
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
      <LoadStateView result={result} onRetry={list.retry}>
        {({ data, refreshing }) =>
          extra?.holder && (
            <AgentWalletContentView
              balance={extra.holder.wallet.balance}
              availabilityState={extra.holder.profile.availability?.state}
              entries={data}
              statementSummary={extra.statementSummary}
              entriesError={extra.entriesError}
              refreshing={refreshing === true}
              loadingMore={list.loadingMore}
              hasMore={list.hasMore}
              onRefresh={refresh}
              onRetryEntries={refresh}
              onLoadMore={() => void list.loadMore()}
              onTransfer={() => router.navigate(buildTokenTransferPath({ source: 'agent_wallet', agentId }))}
            />
          )
        }
      </LoadStateView>
      {toast}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Colors.background } });
