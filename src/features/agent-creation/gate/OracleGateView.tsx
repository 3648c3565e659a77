import { useRouter } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFormats } from '@/core/format/useFormats';
import type { HomeAgent } from '@/core/records/home';
import {
  ChatConversationSurface,
  type ReplacementDockProps,
} from '@/features/chat/shared/ChatConversationSurface';
import { ChatMessageHintView } from '@/features/chat/shared/ChatMessageHintView';
import type { AttachmentKind } from '@/features/chat/shared/chatTimelineViewModel';
import { ChatTopHeader } from '@/features/chat/shared/ChatTopHeader';
import { ClosablePage } from '@/features/chat/shared/ClosablePage';
import { useTranslation } from '@/i18n/i18n';
import { goBackOrReplace } from '@/navigation/links/openDeeplink';
import { LoadingView } from '@/ui/states/LoadingView';
import { Colors } from '@/ui/tokens';
import { useToast } from '@/ui/useToast';
import { OracleGateIntroView } from './intro/OracleGateIntroView';
import { JoinDock } from './JoinDock';
import { OracleTypingState } from './OracleTypingState';
import { useOracleGateViewModel, type OracleGateViewModel } from './useOracleGateViewModel';
import { nextChallengeAt } from './verdictRules';

interface OracleGateViewProps {
  oracleAgent: HomeAgent;
  onJoinHomeAgent: (homeAgent: HomeAgent) => void;
}

/** Where a user without an agent asks the Oracle for one. */
export function OracleGateView(props: OracleGateViewProps) {
  const gate = useOracleGateViewModel(props.oracleAgent);
  if (gate.shouldShowIntro === null) {
    return (
      <ClosablePage>
        <LoadingView />
      </ClosablePage>
    );
  }
  return gate.shouldShowIntro ? (
    <OracleGateIntroView
      canStart={gate.introCanStart}
      onCanStartChange={gate.setIntroCanStart}
      onStart={gate.completeIntro}
    />
  ) : (
    <GateConversation {...props} gate={gate} />
  );
}

function GateConversation({
  oracleAgent,
  onJoinHomeAgent,
  gate,
}: OracleGateViewProps & { gate: OracleGateViewModel }) {
  const { t } = useTranslation('common');
  const router = useRouter();
  const { showToast, toast } = useToast();
  const hasPassed = gate.latestVerdictData?.passed === true;
  const oracle = { agentName: oracleAgent.name, agentAvatarUrl: oracleAgent.avatarUrl };

  const composerLine = useComposerLine(gate, oracleAgent);

  // The banner has gone with the composer.
  const unseenError = hasPassed ? gate.sendError : null;
  const toastError = useEffectEvent((message: string) => {
    showToast(message);
    gate.setSendError(null);
  });
  useEffect(() => {
    if (unseenError) toastError(unseenError);
  }, [unseenError]);

  const join = async () => {
    const outcome = await gate.joinPassedHomeAgent();
    if (!outcome.ran) return;
    const result = outcome.value;
    if (result.status === 'joined') onJoinHomeAgent(result.homeAgent);
    else if (result.status === 'failed') showToast(result.message ?? t('oracleGate.errors.joinFailed'));
    else showToast(t('oracleGate.errors.homeAgentMissing'));
  };

  const renderJoinDock = (dock: ReplacementDockProps) => (
    <JoinDock {...dock} isJoining={gate.joiningPassedHomeAgent} onJoin={() => void join()} />
  );

  const pickAttachment = (kind: AttachmentKind) => {
    if (kind === 'transfer') showToast(t('chat:chat.menu.comingSoon'));
    else void gate.pickAndSendMaterial(kind);
  };

  return (
    <View style={styles.page}>
      <ChatTopHeader
        {...oracle}
        statusEmoji={oracleAgent.statusEmoji}
        statusText={oracleAgent.statusText}
        onDismiss={() => goBackOrReplace(router)}
      />
      <ChatConversationSurface
        {...oracle}
        viewModel={gate}
        agentId={oracleAgent.id}
        agentMessageVariant="oracle"
        emptyState={<OracleTypingState {...oracle} />}
        inputTopAccessory={composerLine}
        renderInputReplacement={hasPassed ? renderJoinDock : undefined}
        onPickAttachment={pickAttachment}
      />
      {toast}
    </View>
  );
}

/** Above the composer: when the next challenge starts, or that the Oracle is writing. */
function useComposerLine(gate: OracleGateViewModel, oracleAgent: HomeAgent) {
  const { t } = useTranslation('common');
  const cooldownLabel = useFormats().formatShortDateTime(nextChallengeAt(gate.latestVerdictData));
  if (cooldownLabel) {
    return (
      <ChatMessageHintView
        variant="oracleCooldown"
        testID="oracle-gate-next-challenge"
        msg={t('oracleGate.nextChallengeStartsAt')}
        actionLabel={cooldownLabel}
      />
    );
  }
  // An empty conversation shows the dots itself.
  if (!gate.isAwaitingOracleReply || gate.messages.length === 0) return null;
  return (
    <OracleTypingState variant="inline" agentName={oracleAgent.name} agentAvatarUrl={oracleAgent.avatarUrl} />
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Colors.background } });
