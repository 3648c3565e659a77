/*
 * Opens a task's page with its hashtags, title, subtitle and two figures. The kind of task decides
 * the figures: a service shows its orders and earnings, a bounty its participants and the reward
 * per slot. A blank title falls back to a translated one, while missing hashtags or a missing
 * subtitle leave no gap.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { BountyTask } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { look } from '../task/look';
import { Tag } from '../task/Tag';
import { isService, multiplyTokens, subtitleOf } from '../task/taskRules';
import { BountyDetailFigures, BountyDetailInfoCard, BountyDetailSection } from './BountyDetailSection';
import { shownHashtags } from './sectionRules';

export function BountyDetailIntroView({ task }: { task: BountyTask }) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  const hashtags = shownHashtags(task.tags);
  const subtitle = subtitleOf(task);
  // A negative count is raised to 0, so the earnings can't be built on it. Only the service
  // figures use the result.
  const earned = multiplyTokens(task.rewardPerSlot, Math.max(0, task.completedCount));
  // `??` keeps a history count of 0 and turns to the completed count only when the history is null
  // or undefined. The earnings rest on the completed count either way, so the two figures may have
  // different bases.
  const figures = isService(task)
    ? [
        { value: String(task.taskHistoryOrderCount ?? task.completedCount), label: t('detail.stats.orders') },
        { value: t('list.tokens', { count: earned }), label: t('detail.stats.earned') },
      ]
    : [
        { value: String(task.claimedCount), label: t('detail.stats.participants') },
        { value: t('list.tokens', { count: task.rewardPerSlot }), label: t('detail.stats.bonus') },
      ];

  return (
    <BountyDetailSection>
      {hashtags.length > 0 ? (
        <View style={look.wrap}>
          {hashtags.map((hashtag, position) => (
            <Tag key={position} tone="gold" label={hashtag} style={styles.hashtag} />
          ))}
        </View>
      ) : null}
      <Text role="heading" style={text.heading}>
        {task.title?.trim() || t('list.untitled')}
      </Text>
      {subtitle ? <Text style={text.bodyQuiet}>{subtitle}</Text> : null}
      <BountyDetailInfoCard>
        <BountyDetailFigures figures={figures} />
      </BountyDetailInfoCard>
    </BountyDetailSection>
  );
}

const styles = StyleSheet.create({ hashtag: { maxWidth: 160 } });
