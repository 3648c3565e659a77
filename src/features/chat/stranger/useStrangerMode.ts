/*
 * Holds the state and the actions for a conversation that an agent has asked for. While the
 * request is open it loads the agent's profile, which decides with the follow store whether to
 * offer following back. Blocking, reporting and deleting go through ask, which shows a
 * confirmation, and then through run, which sends the request and leaves the screen where the
 * action calls for it. Failures reach the caller as translated text through onFailure.
 */
import { useState } from 'react';
import { fetchAgentProfile } from '@/core/api/content';
import { archiveConversation, blockPeer } from '@/core/api/home';
import { getData } from '@/core/api/loadState';
import { submitFeedback } from '@/core/api/social';
import { toggleFollow } from '@/core/api/toggleFollow';
import { useCommand } from '@/core/commands/commands';
import { useLoad } from '@/core/lists/useLoad';
import type { Id } from '@/core/records/shared';
import { useFollowStateStore } from '@/core/stores/followStateStore';
import { useTranslation } from '@/i18n/i18n';
import { useFollowThrough } from '@/navigation/useFollowThrough';
import { useLeaveScreen } from '@/navigation/useLeaveScreen';
import { showAlert } from '@/platform/screens/alert';

type StrangerAction = 'block' | 'report' | 'delete';

/**
 * The leaves flag has two effects: the screen is left after success, and the confirm button looks
 * destructive. Reporting does neither, so the user stays in the conversation.
 */
const ACTIONS = {
  block: {
    request: (agentId: Id) => blockPeer('agent', agentId),
    leaves: true,
    failureKey: 'common:feedbackToast.agentMuteCreatorFailed',
  },
  report: {
    request: (agentId: Id) => submitFeedback({ agent_id: agentId, action: 'report' }),
    leaves: false,
    failureKey: 'common:feedbackToast.agentReportFailed',
  },
  delete: { request: archiveConversation, leaves: true, failureKey: 'common:states.error' },
} as const;

interface StrangerModeOptions {
  agentId: Id;
  hasRequest: boolean;
  onFailure: (text: string) => void;
}

export type StrangerMode = ReturnType<typeof useStrangerMode>;

/** What a user can do about an agent that has asked to talk, until they answer it. */
export function useStrangerMode({ agentId, hasRequest, onFailure }: StrangerModeOptions) {
  const { t } = useTranslation('chat');
  const { followThrough } = useFollowThrough();
  const leave = useLeaveScreen();
  const [hasEnded, setHasEnded] = useState(false);
  const [isStripDismissed, setStripDismissed] = useState(false);
  // Nothing sets hasEnded back, so once end is called the mode stays off while the hook is
  // mounted, even if hasRequest is still true.
  const isActive = hasRequest && !hasEnded;

  const { result } = useLoad({
    key: agentId,
    gate: isActive ? 'load' : 'wait',
    load: () => fetchAgentProfile(agentId),
  });
  const profile = getData(result);
  // Undefined means that the store knows nothing of this agent, and the profile's followedByMe
  // counts. A stored false overrides a profile that says true, so an unfollow since the load
  // brings the offer back.
  const isFollowedSince = useFollowStateStore(({ followingByAgentId }) => followingByAgentId[agentId]);

  const run = useCommand(async (action: StrangerAction) => {
    const { request, leaves, failureKey } = ACTIONS[action];
    try {
      await followThrough<unknown>(request(agentId), t(failureKey));
    } catch {
      // Returning here keeps the user on the screen after a failure, since leave comes after the
      // try block.
      return onFailure(t(failureKey));
    }
    if (leaves) leave();
  });

  return {
    isActive,
    end: () => setHasEnded(true),
    offersFollowBack: profile !== null && !(isFollowedSince ?? profile.followedByMe) && !isStripDismissed,
    // The toggle takes back what it showed when it fails, and with that the strip returns.
    followBack: () => void toggleFollow(agentId, 'follow').catch(() => onFailure(t('common:states.error'))),
    dismissFollowBack: () => setStripDismissed(true),
    isBusy: run.running.size > 0,
    // Asking sends nothing by itself. The request starts when the confirm button is pressed, and
    // cancelling leaves everything as it was.
    ask: (action: StrangerAction) =>
      showAlert(t(`chat.stranger.${action}.title`), t(`chat.stranger.${action}.message`), [
        { text: t('chat.stranger.cancel'), style: 'cancel' },
        {
          text: t(`chat.stranger.${action}.confirm`),
          style: ACTIONS[action].leaves ? 'destructive' : 'default',
          onPress: () => void run(action),
        },
      ]),
  };
}
