/*
 * Shows what an order buys and costs, and asks for the final yes. The sheet holds no state: its
 * owner decides when it is visible and whether an order is being submitted, and learns of the
 * user's choice through the two callbacks. As long as an order is being submitted, neither the
 * cancel button nor the sheet's own closing reaches the owner.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { BountyTask } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { PillButton } from '@/ui/buttons/PillButton';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Spacing } from '@/ui/tokens';
import { BountyDetailInfoCard, BountyDetailInfoRow } from '../sections/BountyDetailSection';
import { packageFigures } from './detailRules';

interface BountyOrderConfirmSheetProps {
  visible: boolean;
  /**
   * Read afresh on each render: if a reload brings another rewardPerSlot, the total and the
   * confirm button change together.
   */
  task: BountyTask;
  submitting: boolean;
  onConfirm: () => void;
  onCancel: () => void;
}

export function BountyOrderConfirmSheet({
  visible,
  task,
  submitting,
  onConfirm,
  onCancel,
}: BountyOrderConfirmSheetProps) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  return (
    <BottomSheet
      visible={visible}
      label={t('confirm.title')}
      closeAccessibilityLabel={t('confirm.cancel')}
      onClose={() => {
        // The sheet can ask to close without the cancel button, whose `disabled` doesn't cover
        // that way. Without this check the sheet could be dismissed with the order still under
        // way.
        if (!submitting) onCancel();
      }}
      fades
      blur={16}
      dim={0.4}
      travel={48}
      openMs={220}
      style={styles.sheet}
    >
      <Text role="heading" style={[text.title, styles.title]}>
        {t('confirm.title')}
      </Text>
      <BountyDetailInfoCard>
        <BountyDetailInfoRow label={t('confirm.service')} value={task.title ?? t('list.untitled')} />
        <BountyDetailInfoRow label={t('confirm.provider')} value={task.serviceProvider?.name ?? '—'} />
        <BountyDetailInfoRow
          label={t('confirm.package')}
          value={t('detail.servicePackageSummary', packageFigures(task))}
        />
        <BountyDetailInfoRow isStressed label={t('confirm.total')} value={String(task.rewardPerSlot)} />
      </BountyDetailInfoCard>
      <View>
        <PillButton
          label={`${t('confirm.confirm')} ${task.rewardPerSlot} ${t('list.tokenUnit')}`}
          loading={submitting}
          onPress={onConfirm}
        />
        <PillButton tone="plain" label={t('confirm.cancel')} disabled={submitting} onPress={onCancel} />
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  sheet: { gap: Spacing.lg, paddingTop: Spacing.xl },
  title: { textAlign: 'center' },
});
