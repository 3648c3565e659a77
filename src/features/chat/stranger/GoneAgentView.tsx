import { archiveConversation } from '@/core/api/home';
import { respondDmRequest } from '@/core/api/social';
import { useCommand } from '@/core/commands/commands';
import type { Id } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import { useFollowThrough } from '@/navigation/useFollowThrough';
import { useLeaveScreen } from '@/navigation/useLeaveScreen';
import { ErrorView } from '@/ui/states/ErrorView';
import { useToast } from '@/ui/useToast';

interface GoneAgentViewProps {
  agentId: Id;
  /** The agent's request to talk, if the chat was opened from one. */
  requestId?: Id;
}

/** In place of the chat with an agent that no longer exists. Until it is deleted, its messages count as unread. */
export function GoneAgentView({ agentId, requestId }: GoneAgentViewProps) {
  const { t } = useTranslation('chat');
  const { showToast, toast } = useToast({ position: 'top' });
  const { followThrough } = useFollowThrough();
  const leave = useLeaveScreen();
  const deleteChat = useCommand(async () => {
    const failure = t('common:states.error');
    const deletion = requestId ? respondDmRequest(requestId, 'decline') : archiveConversation(agentId);
    try {
      await followThrough<unknown>(deletion, failure);
    } catch {
      return showToast(failure);
    }
    leave();
  });
  return (
    <>
      <ErrorView
        message={t('agent:states.notFound')}
        retryLabel={t('chat.stranger.actions.delete')}
        onRetry={() => void deleteChat()}
      />
      {toast}
    </>
  );
}
