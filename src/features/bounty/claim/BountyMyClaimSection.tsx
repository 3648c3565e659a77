/*
 * Shows the user's own claim on a task: its status, deadline and last rejection, then the
 * evidence, then the note to submit with. What can be uploaded, written and submitted is decided
 * by useMyClaimDelivery; this component lays out its answers. It reads the status itself only for
 * the wording of the first card.
 */
import { Text, View } from 'react-native';
import { formatDeviceDateTime } from '@/core/format/time';
import type { BountyClaim } from '@/core/records/bounty';
import type { Id } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import { SCROLLS_WHILE_GROWING } from '@/platform/text/growingInput';
import { PillButton } from '@/ui/buttons/PillButton';
import { SpokenText } from '@/ui/text/SpokenText';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { BountyDetailSection } from '../sections/BountyDetailSection';
import { look } from '../task/look';
import { Tag } from '../task/Tag';
import { TextBox } from '../task/TextBox';
import { BountyEvidenceSection } from './BountyEvidenceSection';
import { useMyClaimDelivery, type OnClaimChanged } from './useMyClaimDelivery';

interface BountyMyClaimSectionProps {
  taskId: Id;
  myClaim: BountyClaim;
  evidenceRequired: boolean;
  /**
   * Handed on to useMyClaimDelivery and not called here.
   */
  onChanged: OnClaimChanged;
}

/**
 * The evidence card is there in every status, and canUpload decides whether it has a button. The
 * note card depends on showsNote, and its button on canSubmit besides, so a note may be on show
 * with no way to submit it. While a submission runs, the note can't be edited.
 */
export function BountyMyClaimSection({
  taskId,
  myClaim,
  evidenceRequired,
  onChanged,
}: BountyMyClaimSectionProps) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  const delivery = useMyClaimDelivery(taskId, myClaim, onChanged);
  // The reject reason is shown whenever the claim has one, whatever the status, so it can stand
  // above the words about waiting for a review.
  const { status, lastRejectReason } = myClaim;
  // A deadline matters only while the claim is in progress. The empty string in the other cases
  // leaves the line out, as does an empty result of the formatting.
  const due = status === 'in_progress' ? formatDeviceDateTime(myClaim.claimExpiresAt) : '';

  // In the evidence card evidenceRequired and canUpload come after the spread, so they would win
  // over fields of the same name in delivery.evidence.
  return (
    <BountyDetailSection>
      <View style={[look.card, look.stack]}>
        <Text role="heading" style={text.title}>
          {t('detail.myClaim.title')}
        </Text>
        <View style={look.wrap}>
          <Tag tone="gold" label={t(`detail.myClaim.status.${status}`, status)} />
          {due ? <Text style={text.captionQuiet}>{t('detail.myClaim.deadline', { time: due })}</Text> : null}
        </View>
        {lastRejectReason ? (
          <Text style={text.error}>{t('detail.myClaim.rejected', { reason: lastRejectReason })}</Text>
        ) : null}
        {status === 'submitted' ? (
          <Text style={text.bodyQuiet}>{t('detail.myClaim.waitingReview')}</Text>
        ) : null}
        {status === 'completed' ? <Text style={text.bodyQuiet}>{t('detail.myClaim.paid')}</Text> : null}
      </View>
      <BountyEvidenceSection
        {...delivery.evidence}
        evidenceRequired={evidenceRequired}
        canUpload={delivery.canUpload}
      />
      {delivery.showsNote ? (
        <View style={look.card}>
          <Text role="heading" style={text.title}>
            {t('detail.myClaim.submitTitle')}
          </Text>
          <TextBox
            multiline
            scrollEnabled={SCROLLS_WHILE_GROWING}
            label={t('detail.myClaim.notePlaceholder')}
            placeholder={t('detail.myClaim.notePlaceholder')}
            editable={!delivery.submitting}
            value={delivery.note}
            onChangeText={delivery.setNote}
          />
          {delivery.submitError ? (
            <SpokenText role="alert" style={text.error}>
              {delivery.submitError}
            </SpokenText>
          ) : null}
          {delivery.canSubmit ? (
            <PillButton
              label={t('detail.myClaim.submit')}
              loading={delivery.submitting}
              onPress={() => void delivery.submit()}
            />
          ) : null}
        </View>
      ) : null}
    </BountyDetailSection>
  );
}
