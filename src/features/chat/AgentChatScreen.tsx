import { useIsFocused, useRouter } from 'expo-router';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { fetchHomeAgentById } from '@/core/api/home';
import { useTranslation } from '@/i18n/i18n';
import { buildAuthRoutePath } from '@/navigation/authFlow';
import { goBackOrReplace } from '@/navigation/openDeeplink';
import { buildAgentChatPath } from '@/navigation/paths';
import { useRouteParams } from '@/navigation/routeParams';
import { APP_ROUTES } from '@/navigation/routes';
import { CloseButton } from '@/ui/buttons/CloseButton';
import { ErrorView } from '@/ui/states/ErrorView';
import { LoadingView } from '@/ui/states/LoadingView';
import { Colors, InkBlack, pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { ChatView } from './shared/ChatView';
import { useAgentLoader } from './shared/useAgentLoader';

const useChatAgentLoaderViewModel = (agentId: string | undefined) =>
  useAgentLoader(agentId ?? '', async () => (agentId ? fetchHomeAgentById(agentId) : null));

/** The chat with the agent that the address names. */
export function AgentChatScreen() {
  const { t } = useTranslation('common');
  const router = useRouter();
  const insets = useSafeAreaInsets();
  const isFocused = useIsFocused();
  const params = useRouteParams();
  const agentId = params.agentId?.trim() || undefined;
  const { agent, authInitialized, isAuthenticated, loading, error, retry, updateAgent } =
    useChatAgentLoaderViewModel(agentId);
  const isSignedOut = authInitialized && !isAuthenticated;

  useEffect(() => {
    if (!isSignedOut || !isFocused) return;
    // In this screen's place and without a return path, or two chats would be open after the sign-in.
    router.replace(buildAuthRoutePath('auth', agentId ? buildAgentChatPath(agentId) : APP_ROUTES.home));
  }, [isSignedOut, isFocused, agentId, router]);

  if (isSignedOut) return <View style={styles.page} />;
  if (agent) {
    return (
      <ChatView
        agent={agent}
        onAgentRefreshed={updateAgent}
        acceptIntroId={params.acceptIntroId?.trim() || undefined}
        sendIntro={params.sendIntro === '1'}
      />
    );
  }
  return (
    <View style={styles.page}>
      {loading ? (
        <LoadingView />
      ) : (
        <ErrorView message={error ?? t('home.sessionUnavailable')} onRetry={() => void retry()} />
      )}
      <CloseButton
        accessibilityLabel={t('buttons.close')}
        onPress={() => goBackOrReplace(router)}
        color={InkBlack}
        reach={8}
        style={[
          styles.close,
          { top: insets.top + Spacing.md, left: Math.max(insets.left, pageHorizontalPadding) },
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.background },
  close: { position: 'absolute' },
});
