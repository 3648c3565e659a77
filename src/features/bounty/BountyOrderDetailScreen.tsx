/*
 * Loads the order named by the route and shows its sections with the action bar beneath. The view
 * model supplies the loading state, the retry, the copying of the order id and the toast, and the
 * action bar receives it whole.
 */
import { useTranslation } from '@/i18n/i18n';
import { useRouteParams } from '@/navigation/routeParams';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { LoadStateView } from '@/ui/states/LoadStateView';
import { OrderActionBar } from './order/OrderActionBar';
import { OrderSections } from './order/OrderSections';
import { useBountyOrderDetailViewModel } from './order/useBountyOrderDetailViewModel';

/** One order, as one of its parties sees it. */
export function BountyOrderDetailScreen() {
  const { t } = useTranslation('bounty');
  const detail = useBountyOrderDetailViewModel(useRouteParams().orderId);
  // The toast stands outside the load state, so a message can show even when there is no order on
  // screen.
  return (
    <ToolbarPage title={t('orders.title')}>
      <LoadStateView result={detail.result} onRetry={detail.retry}>
        {({ data: order }) => (
          <>
            <OrderSections order={order} onCopyOrderId={detail.copyOrderId} />
            <OrderActionBar order={order} detail={detail} />
          </>
        )}
      </LoadStateView>
      {detail.toast}
    </ToolbarPage>
  );
}
