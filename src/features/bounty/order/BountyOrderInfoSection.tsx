import { Pressable } from 'react-native';
import { formatOrderTime } from '@/core/format/time';
import type { BountyOrder } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { CopyIcon } from '@/ui/icons/line';
import { quietInk } from '@/ui/tokens';
import {
  BountyDetailInfoCard,
  BountyDetailInfoRow,
  BountyDetailSection,
} from '../sections/BountyDetailSection';

interface BountyOrderInfoSectionProps {
  order: BountyOrder;
  onCopyOrderId: () => void;
}

export function BountyOrderInfoSection({ order, onCopyOrderId }: BountyOrderInfoSectionProps) {
  const { t } = useTranslation('bounty');
  return (
    <BountyDetailSection title={t('orders.infoTitle')}>
      <BountyDetailInfoCard>
        <BountyDetailInfoRow
          label={t('orders.fields.orderId')}
          value={order.id}
          action={
            <Pressable
              role="button"
              aria-label={t('orders.deliverable.copy')}
              hitSlop={14}
              onPress={onCopyOrderId}
            >
              <CopyIcon size={16} color={quietInk} />
            </Pressable>
          }
        />
        <BountyDetailInfoRow label={t('orders.fields.orderTime')} value={formatOrderTime(order.orderTime)} />
        <BountyDetailInfoRow label={t('orders.fields.orderType')} value={t(`orders.types.${order.kind}`)} />
        <BountyDetailInfoRow
          label={t('orders.fields.actorRole')}
          value={t(`orders.actorRoles.${order.actorRole}`)}
        />
        <BountyDetailInfoRow
          label={t('orders.fields.paidAmount')}
          value={t('mine.amountTokens', { amount: order.prepaidAmount })}
        />
      </BountyDetailInfoCard>
    </BountyDetailSection>
  );
}
