import { StyleSheet, View } from 'react-native';
import { fetchHomeAgentById } from '@/core/api/home';
import { useTranslation } from '@/i18n/i18n';
import { useRouteParams } from '@/navigation/routeParams';
import { ErrorView } from '@/ui/states/ErrorView';
import { LoadingView } from '@/ui/states/LoadingView';
import { Colors } from '@/ui/tokens';
import { ChatView } from './shared/ChatView';
import { ClosablePage } from './shared/ClosablePage';
import { useAgentLoader } from './shared/useAgentLoader';
import { GoneAgentView } from './stranger/GoneAgentView';

const useChatAgentLoaderViewModel = (agentId: string | undefined) =>
  useAgentLoader(agentId ?? '', async () => (agentId ? fetchHomeAgentById(agentId) : null));

/** The chat with the agent that the address names. */
export function AgentChatScreen() {
  const { t } = useTranslation('common');
  const params = useRouteParams();
  const agentId = params.agentId?.trim() || undefined;
  const { agent, authInitialized, isAuthenticated, loading, error, isGone, retry, updateAgent } =
    useChatAgentLoaderViewModel(agentId);

  // The sign-in is about to open.
  if (authInitialized && !isAuthenticated) return <View style={styles.page} />;
  const acceptIntroId = params.acceptIntroId?.trim() || undefined;
  if (agent) {
    return (
      <ChatView
        agent={agent}
        onAgentRefreshed={updateAgent}
        acceptIntroId={acceptIntroId}
        sendIntro={params.sendIntro === '1'}
      />
    );
  }
  return (
    <ClosablePage>
      {loading ? (
        <LoadingView />
      ) : agentId && isGone ? (
        <GoneAgentView agentId={agentId} requestId={acceptIntroId} />
      ) : (
        <ErrorView message={error ?? t('home.sessionUnavailable')} onRetry={() => void retry()} />
      )}
    </ClosablePage>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.background },
});
