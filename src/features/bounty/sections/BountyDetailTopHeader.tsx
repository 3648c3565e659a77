/*
 * Puts a task's cover at the top of its page and lays the actor's chip over the lower left corner.
 * The chip is positioned absolutely, so it takes no height and the header is as tall as the cover.
 */
import { StyleSheet, View } from 'react-native';
import type { BountyActor, BountyTaskType } from '@/core/records/bounty';
import { pageHorizontalPadding, Radius, Spacing } from '@/ui/tokens';
import { TaskCover } from '../shared/TaskCover';
import { ActorChip } from '../task/ActorChip';

interface BountyDetailTopHeaderProps {
  imageUrl: string | null;
  actor: BountyActor | null;
  taskType?: BountyTaskType;
}

/**
 * Any type other than 'service', a missing one included, gets the bounty picture as its fallback.
 */
export function BountyDetailTopHeader({ imageUrl, actor, taskType }: BountyDetailTopHeaderProps) {
  return (
    <View>
      <TaskCover
        url={imageUrl}
        fallback={taskType === 'service' ? 'serviceLandscape' : 'bountyLandscape'}
        style={styles.hero}
      />
      <ActorChip actor={actor} size={22} style={styles.chip} />
    </View>
  );
}

const styles = StyleSheet.create({
  hero: { height: 224 },
  chip: {
    position: 'absolute',
    left: pageHorizontalPadding,
    bottom: Spacing.lg,
    maxWidth: 180,
    padding: Spacing.xs,
    paddingRight: 10,
    borderRadius: Radius.pill,
    backgroundColor: 'rgba(255, 255, 255, 0.92)',
  },
});
