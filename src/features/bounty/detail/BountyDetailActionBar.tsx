import { StyleSheet, View } from 'react-native';
import type { BountyTask } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { FittedText } from '@/platform/text/FittedText';
import { PillButton } from '@/ui/buttons/PillButton';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { BottomBar } from '../task/BottomBar';
import { look } from '../task/look';
import { isService } from '../task/taskRules';
import { actionButtonOf, packageFigures, type PendingAction } from './detailRules';

interface BountyDetailActionBarProps {
  task: BountyTask;
  actionPending: PendingAction;
  onOrder: () => void;
  onClaim: () => void;
}

export function BountyDetailActionBar({ task, actionPending, onOrder, onClaim }: BountyDetailActionBarProps) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  const button = actionButtonOf(task, actionPending);
  if (!button) return null;

  const price = t('list.tokens', { count: task.rewardPerSlot });
  return (
    <BottomBar style={styles.bar}>
      <View style={look.fill}>
        <FittedText style={text.title}>
          {isService(task) ? price : `${price} ${t('detail.perSlot')}`}
        </FittedText>
        <FittedText style={text.captionQuiet}>
          {isService(task)
            ? t('detail.servicePackageSummary', packageFigures(task))
            : t('detail.slotsApplied', { claimed: task.claimedCount, quota: task.quota })}
        </FittedText>
      </View>
      <PillButton
        label={t(button.label)}
        tone={button.isDimmed ? 'grey' : 'dark'}
        disabled={!button.isPressable}
        loading={button.isBusy}
        onPress={isService(task) ? onOrder : onClaim}
        style={styles.button}
      />
    </BottomBar>
  );
}

const styles = StyleSheet.create({
  bar: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  button: { minWidth: 132, maxWidth: '55%' },
});
