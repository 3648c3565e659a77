import { useRouter } from 'expo-router';
import { getBountyOrderDetail } from '@/core/api/bounty';
import { getData } from '@/core/api/loadState';
import { explainedFailure } from '@/core/api/request/errors';
import { useLoad } from '@/core/lists/useLoad';
import { useAuthIdentity } from '@/core/session/identity';
import { useTranslation } from '@/i18n/i18n';
import { showOpenChat } from '@/navigation/openChats';
import { buildAgentChatPath, buildBountyTaskPath } from '@/navigation/paths';
import { useOnAppReturn, useOnFocusReturn } from '@/navigation/useOnFocusReturn';
import { copyText } from '@/platform/device/clipboard';
import { useToast } from '@/ui/useToast';

export function useBountyOrderDetailViewModel(orderId: string | undefined) {
  const { t } = useTranslation('bounty');
  const router = useRouter();
  const { toast, showToast } = useToast();
  const { result, retry, reload } = useLoad({
    key: `order:${orderId}`,
    gate: useAuthIdentity().isAuthenticated ? 'load' : 'wait',
    load: () =>
      orderId ? getBountyOrderDetail(orderId) : Promise.reject(explainedFailure('missing order id')),
  });
  // The order may have gone on in the chat, on another page of it, or while the user was in another app, if only for a
  // moment: this page can't be pulled.
  useOnFocusReturn(() => void reload(), 'pages');
  useOnAppReturn(() => void reload(), 0);
  const order = getData(result);

  return {
    result,
    retry,
    reload,
    toast,
    copyOrderId: () => {
      if (!order) return;
      copyText(order.id).then(
        () => showToast(t('orders.copied')),
        () => showToast(t('common:states.error')),
      );
    },
    canContinueChat: Boolean(order?.counterpartyAgentId),
    continueChat: () => {
      if (!order?.counterpartyAgentId) return;
      const chat = buildAgentChatPath(order.counterpartyAgentId);
      if (!showOpenChat(chat)) router.navigate(chat);
    },
    canPurchaseAgain: Boolean(order?.taskId),
    purchaseAgain: () => {
      if (order?.taskId) router.navigate(buildBountyTaskPath(order.taskId, { from: 'order-detail' }));
    },
  };
}

export type OrderDetail = ReturnType<typeof useBountyOrderDetailViewModel>;
