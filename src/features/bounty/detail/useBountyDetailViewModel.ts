import { useState } from 'react';
import { claimBountyTask, getBountyTask, orderBountyTask } from '@/core/api/bounty';
import { getData } from '@/core/api/loadState';
import { reloadOwnProfile } from '@/core/api/ownProfile';
import { ErrorCode, failureText, isApiException } from '@/core/api/request/errors';
import { isUnconfirmed, unconfirmed, writeOnce } from '@/core/api/request/writeOnce';
import { useCommand, useLane } from '@/core/commands/commands';
import { useTimeout } from '@/core/commands/useTimeout';
import { useLoad } from '@/core/lists/useLoad';
import type { BountyClaim } from '@/core/records/bounty';
import { sameUserCheck, useAuthIdentity } from '@/core/session/identity';
import i18n, { useTranslation } from '@/i18n/i18n';
import { useFollowThrough } from '@/navigation/useFollowThrough';
import { useToast } from '@/ui/useToast';
import { isService } from '../task/taskRules';
import {
  getServiceProviderAgentId,
  isDuplicateActiveOrderError,
  markOrderActive,
  type PendingAction,
} from './detailRules';

/** Long enough to read that the order was placed. */
const HOP_DELAY_MS = 850;

/** Gives the text that tells of the order: an earlier press, perhaps on a page that was left, may have placed it. */
const placeOrder = (taskId: string, shownPrice: number) =>
  writeOnce({
    key: ['order', taskId],
    async send() {
      const checkUser = sameUserCheck();
      // The server takes what the service costs by now.
      const { rewardPerSlot: price } = await getBountyTask({ path: { taskId } });
      if (price > shownPrice) throw unconfirmed(i18n.t('bounty:toasts.priceChanged'));
      checkUser();
      return orderBountyTask({ path: { taskId } });
    },
    find: async () => (await getBountyTask({ path: { taskId } })).viewer?.ordered || undefined,
  }).then(
    () => 'toasts.orderSuccess' as const,
    (error: unknown) => {
      if (isDuplicateActiveOrderError(error)) return 'toasts.orderAlreadyActive' as const;
      throw error;
    },
  );

const acceptTask = (taskId: string) =>
  writeOnce({
    key: ['claim', taskId],
    send: () => claimBountyTask({ path: { taskId } }),
    find: async () => (await getBountyTask({ path: { taskId } })).viewer?.claimed || undefined,
  });

interface DetailOptions {
  /** The user has an order with this agent: the page hands over to its chat. */
  onServiceOrderActive: (agentId: string) => void;
}

export function useBountyDetailViewModel(taskId: string, { onServiceOrderActive }: DetailOptions) {
  const { t } = useTranslation('bounty');
  const { followThrough } = useFollowThrough();
  const { isAuthenticated } = useAuthIdentity();
  const { toast, showToast } = useToast();
  const [confirmVisible, setConfirmVisible] = useState(false);
  const request = { path: { taskId } };
  const loaded = useLoad({
    key: `task:${taskId}`,
    gate: isAuthenticated && taskId ? 'load' : 'wait',
    load: () => getBountyTask(request),
    onFailure: (error, mode) => {
      // Whoever works on a bounty that is gone has to know it before the work is done.
      if (mode === 'silent' && error.errorCode === ErrorCode.NOT_FOUND) showToast(t('detail.notFound'));
      if (mode === 'refresh') showToast(failureText(error, t('common:states.error')));
    },
  });
  const task = getData(loaded.result);
  const providerId = task && getServiceProviderAgentId(task);

  // A state and not a bare timer: the hop ends with the page, also one that is gone before the order's answer.
  const [hopTo, setHopTo] = useState<string | null>(null);
  const hop = () => {
    setHopTo(null);
    if (hopTo !== null) onServiceOrderActive(hopTo);
  };
  useTimeout(hop, hopTo === null ? null : HOP_DELAY_MS, hopTo);

  const showOrderActive = (message: string) => {
    loaded.update(markOrderActive);
    showToast(message);
    setHopTo(providerId);
    void loaded.reload();
    void reloadOwnProfile();
  };
  const showOrderFailure = (error: unknown) => {
    const lacksTokens = isApiException(error) && error.errorCode === ErrorCode.INSUFFICIENT_BALANCE;
    if (isUnconfirmed(error)) {
      showToast(error.msg);
      void loaded.reload();
      void reloadOwnProfile();
    } else showToast(t(lacksTokens ? 'toasts.insufficientBalance' : 'toasts.orderFailed'));
  };

  const lane = useLane();
  const confirmOrder = useCommand(
    async () => {
      // The sheet still takes presses while it slides away.
      if (!confirmVisible || !task) return;
      await followThrough(placeOrder(taskId, task.rewardPerSlot), t('toasts.orderFailed')).then(
        (told) => showOrderActive(t(told)),
        showOrderFailure,
      );
      setConfirmVisible(false);
    },
    { lane },
  );
  const claim = useCommand(
    async () => {
      if (task?.taskType !== 'bounty') return;
      try {
        await followThrough(acceptTask(taskId), t('toasts.claimFailed'));
        showToast(t('toasts.claimSuccess'));
        // Until the claim shows, the button would invite a second one.
        await loaded.reload();
      } catch (error) {
        showToast(failureText(error, t('toasts.claimFailed')));
        // Nobody may know yet whether the claim has been made, or the last slot is gone.
        void loaded.reload();
      }
    },
    { lane },
  );
  const showChange = (myClaim?: BountyClaim) => {
    if (!myClaim) return loaded.refresh();
    // What was handed in shows so although the task can't be read again.
    loaded.update((held) => (held.viewer ? { ...held, viewer: { ...held.viewer, myClaim } } : held));
    return loaded.reload();
  };
  const claimPending = claim.running.size > 0 ? 'claim' : null;
  const actionPending: PendingAction = confirmOrder.running.size > 0 ? 'order' : claimPending;

  const requestOrder = () => {
    if (!task || !isService(task) || actionPending) return;
    if (task.viewer?.ordered) {
      setHopTo(null);
      if (providerId) onServiceOrderActive(providerId);
    } else if (task.viewer?.disabledReason === 'provider_unavailable')
      showToast(t('toasts.providerUnavailable'));
    else {
      setConfirmVisible(true);
      // The page may have been open for hours, and the sheet names the price.
      void loaded.reload();
    }
  };

  return {
    result: loaded.result,
    retry: loaded.retry,
    refresh: loaded.refresh,
    reload: loaded.reload,
    showChange,
    actionPending,
    toast,
    confirmVisible,
    requestOrder,
    confirmOrder,
    cancelOrder: () => setConfirmVisible(false),
    claim,
  };
}
