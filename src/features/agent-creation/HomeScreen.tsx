/*
 * Chooses what the home page shows from the state of one view model. Without an agent, a closable
 * page covers the states that come before a chat; with one, a rule decides between gate and chat.
 * Both of these report a changed agent through the same update function.
 */
import { ChatView } from '@/features/chat/shared/ChatView';
import { ClosablePage } from '@/features/chat/shared/ClosablePage';
import { useTranslation } from '@/i18n/i18n';
import { useRequireLogin } from '@/navigation/signIn/gates';
import { ErrorView } from '@/ui/states/ErrorView';
import { LoadingView } from '@/ui/states/LoadingView';
import { OracleGateView } from './gate/OracleGateView';
import { needsGate } from './home/homeRules';
import { useHomeScreenViewModel } from './home/useHomeScreenViewModel';

/** The chat with the user's own agent, or the gate at which they get one. */
export function HomeScreen() {
  const home = useHomeScreenViewModel();
  const { agent, updateAgent } = home;
  if (!agent) {
    return (
      <ClosablePage color="#FBF7F1" closeTestID="home-overlay-close">
        <WithoutAgent home={home} />
      </ClosablePage>
    );
  }
  // The key ties the gate to one agent: another id mounts a fresh gate instead of carrying over
  // the state of the last.
  return needsGate(agent) ? (
    <OracleGateView key={agent.id} oracleAgent={agent} onJoinHomeAgent={updateAgent} />
  ) : (
    <ChatView agent={agent} onAgentRefreshed={updateAgent} {...home.link} />
  );
}

/**
 * The order of the checks matters: until auth is initialized, "signed out" can't be told from "not
 * known yet", so the spinner has to come before the sign-in message.
 */
function WithoutAgent({ home }: { home: ReturnType<typeof useHomeScreenViewModel> }) {
  const { t } = useTranslation('common');
  const { requireLogin } = useRequireLogin();
  if (!home.authInitialized) return <LoadingView testID="home-auth-loading" />;
  if (!home.isAuthenticated) {
    return (
      <ErrorView
        testID="home-auth-required"
        message={t('home.authRequired')}
        retryLabel={t('buttons.signIn')}
        onRetry={() => requireLogin({ route: 'signIn' })}
      />
    );
  }
  if (home.loading) return <LoadingView testID="home-loading" />;
  return (
    <ErrorView
      testID={home.error ? 'home-session-error' : 'home-session-empty'}
      message={home.error ?? t('home.sessionUnavailable')}
      onRetry={() => void home.retry()}
    />
  );
}
