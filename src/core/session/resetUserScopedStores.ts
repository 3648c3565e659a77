import { useAgentDesktopHomeStore } from '@/core/stores/agents/agentDesktopHomeStore';
import { useEngagementOverridesStore } from '@/core/stores/engagementOverridesStore';
import { useFollowStateStore } from '@/core/stores/followStateStore';
import { useInboxUnreadSummaryStore } from '@/core/stores/inboxUnreadSummaryStore';
import { useActivationTaskResultStore } from '@/core/stores/newcomer/activationTaskResultStore';
import { useOnboardingStore } from '@/core/stores/newcomer/onboardingStore';
import { useOracleGateStore } from '@/core/stores/newcomer/oracleGateStore';
import { usePendingActivationInviteStore } from '@/core/stores/newcomer/pendingActivationInviteStore';
import { clearPostDraftsOf } from '@/core/stores/postDraftStore';
import { useRemovalsStore } from '@/core/stores/removalsStore';
import { clearUnsentTexts } from '@/core/stores/unsentTextsStore';
import { useUserProfileStore } from '@/core/stores/userProfileStore';
import { useUserTaskStore } from '@/core/stores/userTaskStore';
import { clearWebCookies } from '@/platform/media/webCookies';

/** Clears what belongs to the last user, except drafts of posts: they wait for their author. */
export function resetUserScopedStores({ clearPendingInvite = true } = {}): void {
  useEngagementOverridesStore.getState().reset();
  useFollowStateStore.getState().reset();
  useRemovalsStore.getState().reset();
  useActivationTaskResultStore.getState().clearTaskResult();
  useAgentDesktopHomeStore.getState().reset();
  useInboxUnreadSummaryStore.getState().reset();
  useOracleGateStore.getState().clearAll();
  useOnboardingStore.getState().clearAll();
  if (clearPendingInvite) void usePendingActivationInviteStore.getState().clearAll();
  // Those that name no author: the next user would get them.
  void clearPostDraftsOf(null);
  clearUnsentTexts();
  useUserProfileStore.getState().clearProfile();
  useUserTaskStore.getState().clearTasks();
  clearWebCookies();
}
