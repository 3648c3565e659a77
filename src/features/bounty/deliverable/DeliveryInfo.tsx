import { Pressable, Text } from 'react-native';
import { formatOrderTime } from '@/core/format/time';
import type { BountyOrder } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { useTextStyles } from '@/ui/text/useTextStyles';
import {
  BountyDetailInfoCard,
  BountyDetailInfoRow,
  BountyDetailSection,
} from '../sections/BountyDetailSection';
import { look } from '../task/look';
import { StatusDot } from '../task/Tag';
import { deliveryStatusColor, type ShownDelivery } from './deliverableRules';

interface DeliveryInfoProps {
  order: BountyOrder;
  delivery: ShownDelivery | null;
  onCopyOrderId: () => void;
}

export function DeliveryInfo({ order, delivery, onCopyOrderId }: DeliveryInfoProps) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  const copyButton = (
    <>
      <Text aria-hidden style={text.captionQuiet}>
        ｜
      </Text>
      <Pressable role="button" hitSlop={12} onPress={onCopyOrderId}>
        <Text style={[text.bodyStrong, look.price]}>{t('orders.deliverable.copy')}</Text>
      </Pressable>
    </>
  );
  return (
    <BountyDetailSection title={t('orders.deliverable.infoTitle')}>
      <BountyDetailInfoCard>
        <BountyDetailInfoRow
          isCapitalized
          label={t('orders.fields.orderId')}
          value={order.id}
          action={copyButton}
        />
        <BountyDetailInfoRow
          isCapitalized
          label={t('orders.fields.orderTime')}
          value={formatOrderTime(order.orderTime)}
        />
        {delivery ? (
          <>
            <BountyDetailInfoRow
              isCapitalized
              label={t('orders.fields.deliveryVersion')}
              value={delivery.version}
            />
            <BountyDetailInfoRow
              isCapitalized
              label={t('orders.fields.deliveryStatus')}
              mark={<StatusDot color={deliveryStatusColor(delivery.record.status)} />}
              value={t(`orders.deliveryStatus.${delivery.record.status}`)}
            />
          </>
        ) : null}
      </BountyDetailInfoCard>
    </BountyDetailSection>
  );
}
