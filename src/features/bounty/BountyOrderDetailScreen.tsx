import { useTranslation } from '@/i18n/i18n';
import { useRouteParams } from '@/navigation/routeParams';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { OrderActionBar } from './order/OrderActionBar';
import { OrderSections } from './order/OrderSections';
import { useBountyOrderDetailViewModel } from './order/useBountyOrderDetailViewModel';
import { PendingView } from './task/PendingView';

/** One order, as one of its parties sees it. */
export function BountyOrderDetailScreen() {
  const { t } = useTranslation('bounty');
  const detail = useBountyOrderDetailViewModel(useRouteParams().orderId);
  const { result } = detail;
  return (
    <ToolbarPage title={t('orders.title')}>
      {result.kind === 'success' ? (
        <>
          <OrderSections order={result.data} onCopyOrderId={detail.copyOrderId} />
          <OrderActionBar order={result.data} detail={detail} />
        </>
      ) : (
        <PendingView result={result} retry={detail.retry} />
      )}
      {detail.toast}
    </ToolbarPage>
  );
}
