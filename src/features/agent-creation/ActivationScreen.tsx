/*
 * Puts the activation cards on one scrolling page, fed by the shared task result. The activation
 * hook starts the load and hands back what is stored; the cards take their figures from it, and
 * the invite form and the activate button report through one toast. While nothing is stored, the
 * page shows a spinner or an error with a retry. The avatar is loaded apart from this and doesn't
 * hold the page up.
 */
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { fetchLatestAgent } from '@/core/api/home';
import { getData } from '@/core/api/loadState';
import { useLoad } from '@/core/lists/useLoad';
import { useAuthIdentity } from '@/core/session/identity';
import { useTranslation } from '@/i18n/i18n';
import { FormScrollView } from '@/ui/forms/FormScrollView';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { ErrorView } from '@/ui/states/ErrorView';
import { LoadingView } from '@/ui/states/LoadingView';
import { Spacing } from '@/ui/tokens';
import { useToast } from '@/ui/useToast';
import { ActivateButton } from './activation/ActivateButton';
import { DEFAULT_TARGET_SECONDS } from './activation/activationRules';
import { ActivityProgressCard } from './activation/ActivityProgressCard';
import { AgentCakeDayProgressLargeView } from './activation/AgentCakeDayProgressLargeView';
import { InviteCodeCard } from './activation/InviteCodeCard';
import { useActivationState } from './activation/useActivationState';

/**
 * Null as long as there is no loaded agent or it has no picture; without a signed-in user the
 * request is held back.
 */
function useAgentAvatarUrl(): string | null {
  const { isAuthenticated } = useAuthIdentity();
  const { result } = useLoad({
    key: 'latestAgent',
    gate: isAuthenticated ? 'load' : 'wait',
    load: fetchLatestAgent,
  });
  return getData(result)?.avatarUrl ?? null;
}

/** The two ways to an agent that answers: time spent in the app, or a friend's code. */
export function ActivationScreen() {
  const { t } = useTranslation('activation');
  const { bottom, left, right } = useSafeAreaInsets();
  const { showToast, toast } = useToast();
  const { taskResult, loading, retry } = useActivationState();
  const agentAvatarUrl = useAgentAvatarUrl();

  // Matters just while no result is stored: a stored one keeps the cards on the screen even if a
  // later load is running or has failed.
  const pending = loading ? (
    <LoadingView testID="activation-eligibility-loading" />
  ) : (
    <ErrorView
      testID="activation-eligibility-error"
      message={t('errors.loadFailed')}
      onRetry={() => void retry()}
    />
  );

  // A missing target falls back to 18,000 seconds, which is five hours, and a missing time counts
  // as zero. The toast stands beside the scroll view, so it stays in place while the cards scroll.
  return (
    <ToolbarPage title={t('toolbarTitle')}>
      {taskResult ? (
        <FormScrollView
          testID="activation-eligibility-screen"
          style={{ marginLeft: left, marginRight: right }}
          contentContainerStyle={[styles.column, { paddingBottom: bottom + Spacing.xxl }]}
        >
          <AgentCakeDayProgressLargeView agentAvatarUrl={agentAvatarUrl} label={t('cakeDayLabel')} />
          <ActivityProgressCard
            currentSeconds={taskResult.qualifiedActivitySeconds ?? 0}
            totalSeconds={taskResult.qualifiedActivityTargetSeconds ?? DEFAULT_TARGET_SECONDS}
          />
          <InviteCodeCard inviteGranted={taskResult.inviteGranted === true} onInviteError={showToast} />
          <ActivateButton
            taskResult={taskResult}
            onActivationSuccess={() => showToast(t('toasts.activationSuccess'))}
          />
        </FormScrollView>
      ) : (
        pending
      )}
      {toast}
    </ToolbarPage>
  );
}

const styles = StyleSheet.create({ column: { gap: 14, paddingTop: Spacing.md, paddingHorizontal: 22 } });
