import { useRouter } from 'expo-router';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import type { DeliveryArtifact } from '@/core/records/bounty';
import type { Id } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import { buildBountyOrderDeliverablePath } from '@/navigation/paths';
import { PillButton } from '@/ui/buttons/PillButton';
import { ArtifactKindIcon } from '@/ui/icons/ArtifactKindIcon';
import { ChevronRightIcon } from '@/ui/icons/line';
import { RemoteImage } from '@/ui/surfaces/RemoteImage';
import { SpokenText } from '@/ui/text/SpokenText';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, inkBlackAlpha, quietInk, Radius, Spacing } from '@/ui/tokens';
import { useCardTyping } from '../timeline/cardTyping';
import { ActionCard, CardDivider, type CardMessageProps } from './ActionCard';
import { awaitsBuyer, faceForStatus } from './orderRules';
import { useDeliveryCard, type DeliveryCard } from './useDeliveryCard';

const THUMB = 40;

/** A delivery, as its order stands now. While it waits for the buyer it can be answered in place. */
export function ServiceDeliveryCardView({ orderId, ...frame }: CardMessageProps & { orderId: Id }) {
  const { t } = useTranslation('chat');
  const text = useTextStyles();
  const router = useRouter();
  const card = useDeliveryCard(frame.message.id, orderId);
  const { faceKey, dotColor } = faceForStatus(card.order);
  const artifact = card.order?.deliverable?.[0];
  return (
    <ActionCard
      {...frame}
      title={t(`chat.deliveryCard.${faceKey}.title`)}
      status={t(`chat.deliveryCard.${faceKey}.status`)}
      dotColor={dotColor}
      tap={{
        label: t('chat.deliveryCard.a11yOpen'),
        onPress: () => router.navigate(buildBountyOrderDeliverablePath(orderId)),
      }}
      actions={
        awaitsBuyer(card.order) || card.isTooLate ? (
          <DeliveryActions messageId={frame.message.id} card={card} />
        ) : null
      }
    >
      <CardDivider />
      <View style={styles.details}>
        {artifact ? (
          <>
            <ArtifactThumb artifact={artifact} />
            <Text numberOfLines={1} style={[text.body, styles.fills]}>
              {artifact.title}
            </Text>
          </>
        ) : null}
        <Text style={[text.captionQuiet, !artifact && styles.fills]}>
          {t('chat.deliveryCard.seeDetails')}
        </Text>
        <ChevronRightIcon size={16} color={quietInk} />
      </View>
    </ActionCard>
  );
}

function ArtifactThumb({ artifact: { kind, url, thumbnailUrl } }: { artifact: DeliveryArtifact }) {
  const picture = thumbnailUrl || (kind === 'image' ? url : null);
  return picture ? (
    <RemoteImage url={picture} recyclingKey={picture} transition={100} style={styles.thumb} />
  ) : (
    <View style={[styles.thumb, styles.tile]}>
      <ArtifactKindIcon kind={kind} />
    </View>
  );
}

function DeliveryActions({ messageId, card }: { messageId: Id; card: DeliveryCard }) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  const { action, isFormOpen, isTooLate, reason } = card;
  const isBusy = action !== null;
  return (
    <>
      {card.hasFailed || isTooLate ? (
        <SpokenText role="alert" style={text.error}>
          {t(isTooLate ? 'orders.review.decidedBy.auto_silence' : 'orders.review.actionFailed')}
        </SpokenText>
      ) : null}
      {isFormOpen ? <ReasonField key={messageId} messageId={messageId} card={card} /> : null}
      <View style={styles.buttons}>
        <PillButton
          isSmall
          tone="light"
          label={t(isFormOpen ? 'orders.review.cancel' : 'orders.review.rejectCta')}
          disabled={isBusy}
          onPress={() => card.setFormOpen(!isFormOpen)}
          style={styles.fills}
        />
        <PillButton
          isSmall
          label={t(isFormOpen ? 'orders.review.submitReject' : 'orders.review.confirm')}
          disabled={isBusy || isTooLate || (isFormOpen && !reason.trim())}
          loading={action === (isFormOpen ? 'rejecting' : 'confirming')}
          onPress={isFormOpen ? card.sendBack : card.confirm}
          style={styles.fills}
        />
      </View>
    </>
  );
}

function ReasonField({ messageId, card }: { messageId: Id; card: DeliveryCard }) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  const typing = useCardTyping(messageId);
  return (
    <TextInput
      {...typing}
      multiline
      aria-label={t('orders.review.reasonPlaceholder')}
      placeholder={t('orders.review.reasonPlaceholder')}
      placeholderTextColor={inkBlackAlpha(0.5)}
      value={card.reason}
      editable={card.action === null}
      onChangeText={card.setReason}
      style={[text.body, styles.reason]}
    />
  );
}

const styles = StyleSheet.create({
  // As high without its thumbnail: the timeline must not move when the order arrives.
  details: { minHeight: THUMB, flexDirection: 'row', alignItems: 'center', gap: Spacing.sm },
  fills: { flex: 1 },
  thumb: { width: THUMB, height: THUMB, borderRadius: 8, backgroundColor: Colors.brandLight },
  tile: { alignItems: 'center', justifyContent: 'center' },
  reason: {
    minHeight: 72,
    maxHeight: 120,
    padding: 10,
    borderRadius: Radius.image,
    backgroundColor: inkBlackAlpha(0.05),
    textAlignVertical: 'top',
    outlineColor: Colors.brand,
  },
  buttons: { flexDirection: 'row', gap: Spacing.sm },
});
