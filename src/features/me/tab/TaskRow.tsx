/*
 * Draws a task as one pressable row: a tile with a picture or an emoji, the title above the
 * progress, and a round box that is ticked once the reward is claimed. It doesn't decide what a
 * press does but hands the task back to its owner. Font scaling is off because the card around it
 * has a calculated height and is scaled as a whole.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { UserTask } from '@/core/records/account';
import { useTranslation } from '@/i18n/i18n';
import { TickIcon } from '@/ui/icons/line';
import { RemoteImage } from '@/ui/surfaces/RemoteImage';
import { useTextFace } from '@/ui/text/useTextFace';
import { InkBlack, inkBlackAlpha, PaleGold, quietInk } from '@/ui/tokens';
import { emojiOf, pictureOf, textsKeyOf } from '../tasks/taskRules';

/**
 * Also the side of the tile, and part of the card's height calculation. The two lines of text take
 * 14 + 13 = 27 of it, so there is hardly room for taller ones.
 */
export const TASK_ROW_HEIGHT = 28;

interface TaskRowProps {
  task: UserTask;
  /**
   * Adds to the row's own rule: a claimed task can't be pressed even when this is false.
   */
  disabled: boolean;
  onPress: (task: UserTask) => void;
}

/** One task of the daily task card, in the card's design units. */
export function TaskRow({ task, disabled, onPress }: TaskRowProps) {
  const { t } = useTranslation('tasks');
  const face = useTextFace();
  const { status, rewardTokens, current, total } = task;
  const title = t(`${textsKeyOf(task)}.title`);
  // For 5 tokens and one step of three this reads "+5（1/3）", both on screen and in the accessible
  // label.
  const progress = `+${rewardTokens}（${current}/${total}）`;
  // Null for a missing or blank address, and then the emoji fills the tile.
  const picture = pictureOf(task);
  // A task that is merely 'completed' keeps an empty box and stays pressable, since its reward is
  // still to be claimed.
  const isClaimed = status === 'claimed';

  return (
    <Pressable
      role="button"
      aria-label={`${title}, ${progress}, ${t(`tasks.actions.${status}`)}`}
      disabled={disabled || isClaimed}
      hitSlop={5}
      onPress={() => onPress(task)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View style={styles.tile}>
        {picture ? (
          <RemoteImage url={picture} cachePolicy="disk" style={StyleSheet.absoluteFill} />
        ) : (
          <Text allowFontScaling={false} style={styles.emoji}>
            {emojiOf(task)}
          </Text>
        )}
      </View>
      <View style={styles.words}>
        <Text numberOfLines={1} allowFontScaling={false} style={[styles.title, face('500')]}>
          {title}
        </Text>
        <Text numberOfLines={1} allowFontScaling={false} style={[styles.progress, face('400')]}>
          {progress}
        </Text>
      </View>
      <View style={[styles.box, isClaimed && styles.ticked]}>
        {isClaimed ? <TickIcon size={10} strokeWidth={3.5} color="#FFFFFF" /> : null}
      </View>
    </Pressable>
  );
}

const centred = { alignItems: 'center', justifyContent: 'center' } as const;
/**
 * In the box's style list `ticked` comes after `box`, so its border colour wins.
 */
const styles = StyleSheet.create({
  row: { height: TASK_ROW_HEIGHT, flexDirection: 'row', alignItems: 'center' },
  pressed: { opacity: 0.6 },
  tile: {
    ...centred,
    width: TASK_ROW_HEIGHT,
    height: TASK_ROW_HEIGHT,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: PaleGold,
  },
  emoji: { fontSize: 15, lineHeight: 20, color: InkBlack },
  words: { flex: 1, marginLeft: 5, marginRight: 2 },
  // Set tight, so that the titles of the first tasks fit whole.
  title: { fontSize: 9.5, lineHeight: 14, letterSpacing: -0.25, color: InkBlack },
  progress: { fontSize: 9, lineHeight: 13, color: quietInk },
  box: {
    ...centred,
    width: 16,
    height: 16,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: inkBlackAlpha(0.3),
  },
  ticked: { borderColor: InkBlack, backgroundColor: InkBlack },
});
