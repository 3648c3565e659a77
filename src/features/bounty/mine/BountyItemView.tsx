import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useFormats } from '@/core/format/useFormats';
import type { BountyActor, BountyTask } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { CARD_WITH_BUTTONS, CardButton } from '@/ui/buttons/CardButton';
import { PillButton } from '@/ui/buttons/PillButton';
import { TrashIcon } from '@/ui/icons/line';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, inkBlackAlpha, Radius, Spacing } from '@/ui/tokens';
import { TaskCover } from '../shared/TaskCover';
import { ActorChip } from '../task/ActorChip';
import { look } from '../task/look';
import { Tag } from '../task/Tag';
import { cardActor, subtitleOf } from '../task/taskRules';
import { DaysBadge } from './DaysBadge';
import { daysLeft } from './mineRules';

interface BountyItemViewProps {
  task: BountyTask;
  onPress: (task: BountyTask) => void;
  draftActions?: { onEdit: () => void; onDelete: () => void };
  actorOverride?: Pick<BountyActor, 'id' | 'name' | 'avatarUrl'> | null;
}

/** The card of a bounty that the user has posted, or begun. */
export function BountyItemView({ task, onPress, draftActions, actorOverride }: BountyItemViewProps) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  const { nowMs } = useFormats();
  const isDraft = task.status === 'draft';
  const days = daysLeft(task.deadline, nowMs());
  const tag = task.tags[0] ?? task.deliverableTag;

  return (
    <Pressable
      {...CARD_WITH_BUTTONS}
      testID="my-bounty"
      onPress={() => onPress(task)}
      style={({ pressed }) => [look.card, pressed && look.pressed]}
    >
      <View style={styles.top}>
        <View>
          <TaskCover url={task.imageUrl} fallback="bountyCover" style={styles.cover} />
          {days === null ? null : <DaysBadge days={days} style={styles.days} />}
        </View>
        <CardButton onActivate={() => onPress(task)} style={styles.words}>
          <Text numberOfLines={2} style={text.title}>
            {task.title?.trim() || t(isDraft ? 'list.draftUntitled' : 'list.untitled')}
          </Text>
          <Text numberOfLines={1} style={text.captionQuiet}>
            {subtitleOf(task) || t(isDraft ? 'list.draftFallback' : 'list.descriptionFallback')}
          </Text>
          {tag ? <Tag tone="gold" label={tag} style={styles.tag} /> : null}
        </CardButton>
      </View>
      <View style={look.spread}>
        <ActorChip actor={actorOverride ?? cardActor(task)} size={18} />
        <Text style={[text.title, look.price]}>{`${task.rewardPerSlot} ${t('list.tokenUnit')}`}</Text>
      </View>
      <View style={look.hairline} />
      {draftActions ? (
        <View style={[look.row, styles.actions]}>
          <Pressable
            role="button"
            aria-label={t('myBounties.deleteConfirm')}
            hitSlop={6}
            onPress={draftActions.onDelete}
            style={styles.delete}
          >
            <TrashIcon size={16} color={Colors.text} />
          </Pressable>
          <PillButton isSmall label={t('myBounties.edit')} onPress={draftActions.onEdit} />
        </View>
      ) : (
        <View style={look.row}>
          <Text style={[text.captionQuiet, look.fill]}>
            {t('list.peopleTook', { count: task.claimedCount })}
          </Text>
          {task.hasSubmittedDelivery ? <Tag tone="dark" label={t('myBounties.pendingReview')} /> : null}
          <Tag label={t(`status.${task.status}`, task.status)} />
        </View>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  top: { flexDirection: 'row', gap: Spacing.lg },
  cover: { width: 66, height: 88, borderRadius: Radius.image, transform: [{ rotate: '-3deg' }] },
  days: { position: 'absolute', top: -6, left: -8 },
  words: { flex: 1, gap: Spacing.xs },
  tag: { alignSelf: 'flex-start' },
  actions: { justifyContent: 'flex-end', gap: Spacing.md },
  delete: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: inkBlackAlpha(0.07),
  },
});
