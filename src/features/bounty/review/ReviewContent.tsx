import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { BountyOrder } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { PillButton } from '@/ui/buttons/PillButton';
import { Avatar } from '@/ui/people/Avatar';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { DeliveryArtifactPreview } from '../artifacts/DeliveryArtifactPreview';
import { look } from '../task/look';
import { Tag } from '../task/Tag';
import { awaitsFirstDelivery } from './reviewRules';
import { ReviewStageCard } from './ReviewStageCard';
import { ReviewTimeline } from './ReviewTimeline';

interface ReviewContentProps {
  order: BountyOrder;
  title: string;
  onChat: (agentId: string) => void;
}

/** All that there is to read and to look at in a review. */
export function ReviewContent({ order, title, onChat }: ReviewContentProps) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  const { agentId, agentName, maxRevisions, deliverable = [] } = order;
  const isUndelivered = awaitsFirstDelivery(order);
  const stageLabel = isUndelivered
    ? t('mine.orderStatus.in_progress')
    : t(`orders.review.stages.${order.reviewStage}.label`, '');
  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
      <View style={[look.spread, styles.head]}>
        <View style={look.shrink}>
          <Text role="heading" style={text.heading}>
            {title}
          </Text>
          <Text style={text.captionQuiet}>{t('orders.review.orderId', { id: order.id })}</Text>
        </View>
        {stageLabel ? <Tag tone="gold" label={stageLabel} /> : null}
      </View>
      {agentId ? (
        <View style={look.row}>
          <Avatar url={order.agentAvatarUrl} name={agentName ?? 'K'} size={40} />
          <View style={look.fill}>
            <Text numberOfLines={1} style={text.bodyStrong}>
              {agentName ?? t('orders.review.agentFallback')}
            </Text>
            {maxRevisions === null ? null : (
              <Text style={text.captionQuiet}>
                {t('orders.review.revisionProgress', { current: order.revisionCount, max: maxRevisions })}
              </Text>
            )}
          </View>
          <PillButton
            isSmall
            tone="light"
            label={t('orders.review.chat')}
            onPress={() => onChat(agentId)}
            style={styles.half}
          />
        </View>
      ) : null}
      {isUndelivered ? null : <ReviewStageCard order={order} />}
      <View style={look.stack}>
        <Text role="heading" style={text.title}>
          {t('orders.review.deliverableTitle')}
        </Text>
        {deliverable.map((artifact, position) => (
          <DeliveryArtifactPreview key={`${position}:${artifact.url}`} artifact={artifact} />
        ))}
        {deliverable.length === 0 ? (
          <Text style={text.bodyQuiet}>{t('orders.review.noDeliverable')}</Text>
        ) : null}
        {order.completionNote ? <Text style={text.body}>{order.completionNote}</Text> : null}
      </View>
      <ReviewTimeline trail={order.verdictTrail} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.lg, paddingHorizontal: pageHorizontalPadding },
  head: { flexWrap: 'wrap' },
  half: { maxWidth: '50%' },
});
