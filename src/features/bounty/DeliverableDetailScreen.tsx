/*
 * Shows the content and the details of one delivery, with a bar for the buyer's review below them.
 * The page loads the whole order and then picks the delivery out of its records. The review hook
 * is built on the same view model as the page, so both work on one loaded order.
 */
import { ScrollView } from 'react-native';
import { getData } from '@/core/api/loadState';
import { useTranslation } from '@/i18n/i18n';
import { useRouteParams } from '@/navigation/routeParams';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { LoadStateView } from '@/ui/states/LoadStateView';
import { DeliverableBar } from './deliverable/DeliverableBar';
import { shownDeliveryOf } from './deliverable/deliverableRules';
import { DeliveryContent } from './deliverable/DeliveryContent';
import { DeliveryInfo } from './deliverable/DeliveryInfo';
import { useBuyerReview } from './deliverable/useBuyerReview';
import { useBountyOrderDetailViewModel } from './order/useBountyOrderDetailViewModel';
import { look } from './task/look';

/** One delivery of an order: the one that `record` names, or the latest. */
export function DeliverableDetailScreen() {
  // `record` is left out of the key: moving to another delivery of the same order keeps the page
  // and what was begun on it, while another order starts afresh.
  const { orderId = '', record } = useRouteParams();
  // A reason or a failure belongs to one order.
  return <DeliverablePage key={orderId} orderId={orderId} recordId={record} />;
}

function DeliverablePage({ orderId, recordId }: { orderId: string; recordId: string | undefined }) {
  const { t } = useTranslation('bounty');
  const detail = useBountyOrderDetailViewModel(orderId);
  const review = useBuyerReview(detail);
  // Worked out on every render, also before the order has arrived, hence the empty list. There may
  // be no delivery to show, so the views below must accept undefined for it.
  const delivery = shownDeliveryOf(getData(detail.result)?.deliveryRecords ?? [], recordId);
  return (
    <ToolbarPage title={t('orders.deliverable.title')}>
      <LoadStateView result={detail.result} onRetry={detail.retry}>
        {({ data: order }) => (
          <>
            <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={look.sections}>
              <DeliveryContent record={delivery?.record} completionNote={order.completionNote} />
              <DeliveryInfo order={order} delivery={delivery} onCopyOrderId={detail.copyOrderId} />
            </ScrollView>
            <DeliverableBar order={order} review={review} />
          </>
        )}
      </LoadStateView>
      {detail.toast}
    </ToolbarPage>
  );
}
