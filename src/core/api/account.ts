import type { ActivationTaskResult, AttributionDeviceContext, UserTask } from '@/core/records/account';
import type { ParentAccount } from '@/core/records/operations';
import type { UserId } from '@/core/records/shared';
import { guardedLoad, guardedSave, type StoreWrite } from '@/core/session/guard';
import { useActivationTaskResultStore } from '@/core/stores/newcomer/activationTaskResultStore';
import { useOnboardingStore } from '@/core/stores/newcomer/onboardingStore';
import { useUserTaskStore } from '@/core/stores/userTaskStore';
import { loadData, sendForData } from './request/endpoint';
import { storeBalance } from './tokens';

type Body<Name extends keyof ParentAccount> = ParentAccount[Name]['body'];

/** Doesn't update the profile store; `loadOwnProfile` does. */
export const fetchMyProfile = () => loadData('GET users/me/profile');

/** Changes the given fields; "" clears one. Returns the whole profile. `saveOwnSettings` also stores it. */
export const updateMySettings = (patch: Body<'PATCH users/me/settings'>) =>
  sendForData('PATCH users/me/settings', { body: patch });

export const deleteMyAccount = () => sendForData('DELETE users/me');

export const updateLocale = (locale: Body<'PUT users/me/locale'>['locale']) =>
  sendForData('PUT users/me/locale', { body: { locale } });

export const fetchPublicProfile = (userId: UserId) =>
  loadData('GET users/{id}/profile', { path: { id: userId } });

/** The user's own agents, without the Oracle. */
export const fetchMyAgents = () => loadData('GET users/me/agents');

/** The first request creates the code. */
export const getOrCreateMyInviteCode = () => loadData('GET users/me/invite-code');

// Onboarding. Every response also updates the completion flag in the onboarding store.

const storeCompletion: StoreWrite<{ progress: { completed: boolean } } | undefined> = {
  into: useOnboardingStore,
  write(session) {
    if (session) useOnboardingStore.getState().setOnboardingCompleted(session.progress.completed);
  },
};

export const fetchOnboardingSession = () =>
  guardedLoad(() => loadData('GET users/me/onboarding'), storeCompletion);

/** Returns the completed session; its `profile` is the user's new profile. */
export const completeOnboarding = (answers: Body<'POST users/me/onboarding/complete'>) =>
  guardedSave(() => sendForData('POST users/me/onboarding/complete', { body: answers }), storeCompletion);

// Activation of the user's agent. Every response has the whole state, and may include the list of tasks.

const storeTaskResult: StoreWrite<ActivationTaskResult | undefined> = {
  into: useActivationTaskResultStore,
  write(result) {
    if (result) useActivationTaskResultStore.getState().setTaskResult(result);
  },
};

const storeTasksOfResult: StoreWrite<ActivationTaskResult | undefined> = {
  into: useUserTaskStore,
  as: 'aside',
  write(result) {
    if (Array.isArray(result?.tasks)) useUserTaskStore.getState().setTasks(result.tasks);
  },
};

export const fetchActivationTaskResult = () =>
  guardedLoad(() => loadData('GET users/me/activation-eligibility'), storeTaskResult, storeTasksOfResult);

export const submitInviteCode = (inviteCode: string) =>
  guardedSave(
    () => sendForData('POST users/me/activation-invite', { body: { inviteCode } }),
    storeTaskResult,
    storeTasksOfResult,
  );

export const activateAgent = () =>
  guardedSave(() => sendForData('POST users/me/agent-activation'), storeTaskResult, storeTasksOfResult);

/** Reports that the user has been active; that counts towards the activation. */
export const sendActivityHeartbeat = (
  surface: Body<'POST users/me/activity-heartbeats'>['surface'],
  activeSeconds: Body<'POST users/me/activity-heartbeats'>['activeSeconds'],
  platform?: string,
  { routePath, appsflyer }: { routePath?: string; appsflyer?: AttributionDeviceContext } = {},
) =>
  guardedSave(
    () =>
      sendForData('POST users/me/activity-heartbeats', {
        body: {
          surface,
          activeSeconds,
          platform: platform === undefined ? undefined : normalizeActivityPlatformForRequest(platform),
          routePath: routePath || undefined,
          appsflyer,
        },
      }),
    // A heartbeat may race with the activation. Its response must neither undo it nor make it look stale.
    { ...storeTaskResult, as: 'aside' },
    storeTasksOfResult,
  );

export const syncAppsFlyerAttribution = (platform: string, appsflyer: AttributionDeviceContext) =>
  sendForData('POST users/me/appsflyer-attribution', {
    body: { platform: normalizeActivityPlatformForRequest(platform), appsflyer },
  });

const PLATFORMS: readonly string[] = ['ios', 'android', 'web', 'unknown'];

export function normalizeActivityPlatformForRequest(platform: string): string {
  const name = platform.trim().toLowerCase();
  return PLATFORMS.includes(name) ? name : 'unknown';
}

// Daily tasks.

export const fetchUserTasks = () =>
  guardedLoad(() => loadData('GET users/me/tasks'), {
    into: useUserTaskStore,
    write: (tasks) => useUserTaskStore.getState().setTasks(tasks),
  });

/** Collects the reward of a completed task. Returns the updated task and the new balance. */
export const claimUserTask = (taskType: UserTask['type']) =>
  guardedSave(
    () => sendForData('POST users/me/tasks/{type}/claim', { path: { type: taskType } }),
    {
      into: useUserTaskStore,
      as: 'part',
      write(claim) {
        if (claim?.task) useUserTaskStore.getState().patchTask(claim.task);
      },
    },
    storeBalance,
  );
