/*
 * Draws a task as a full list entry: a picture if there is one, the title with its progress, a
 * subtitle and a button. The button is labelled after the task's status, and a press only hands
 * the task to the caller, which decides what follows.
 */
import { Image } from 'expo-image';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { UserTask } from '@/core/records/account';
import { useTranslation } from '@/i18n/i18n';
import { spokenValue } from '@/ui/text/spokenValue';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { PaleGold, Radius, Spacing } from '@/ui/tokens';
import { pictureOf, textsKeyOf } from './taskRules';

interface TaskCenterScreenItemProps {
  task: UserTask;
  disabled?: boolean;
  onAction: (task: UserTask) => void;
}

export function TaskCenterScreenItem({ task, disabled = false, onAction }: TaskCenterScreenItemProps) {
  const { t } = useTranslation('tasks');
  const text = useTextStyles();
  const { status, current, total } = task;
  // The title, progress and subtitle share this prefix, so a new type of task needs all three
  // texts.
  const texts = textsKeyOf(task);
  const title = t(`${texts}.title`);
  // The numbers are handed to the translation, so each language can place them in its own wording.
  const progress = t(`${texts}.progress`, { current, total });
  const subtitle = t(`${texts}.subtitle`);
  // Without a picture nothing takes its place, and the words get the room.
  const picture = pictureOf(task);
  // A claimed task stays disabled whatever the caller passes, as there is nothing left to press
  // for.
  const isDisabled = disabled || status === 'claimed';

  // The group carries the texts for screen readers, and the button inside it has a role of its
  // own.
  return (
    <View
      role="group"
      aria-label={title}
      accessibilityValue={spokenValue(progress, subtitle)}
      style={styles.row}
    >
      {picture ? (
        <Image source={picture} contentFit="cover" cachePolicy="disk" aria-hidden style={styles.picture} />
      ) : null}
      <View style={styles.words}>
        <Text style={text.bodyStrong}>
          {title}
          <Text style={text.caption}>{progress}</Text>
        </Text>
        <Text style={[text.captionQuiet, styles.subtitle]}>{subtitle}</Text>
      </View>
      <Pressable
        role="button"
        disabled={isDisabled}
        hitSlop={Spacing.sm}
        onPress={() => onAction(task)}
        style={({ pressed }) => [styles.action, pressed && styles.pressed, isDisabled && styles.disabled]}
      >
        <Text style={[text.captionStrong, isDisabled ? styles.disabledLabel : styles.label]}>
          {t(`tasks.actions.${status}`)}
        </Text>
      </Pressable>
    </View>
  );
}

/**
 * In the button's style list `disabled` follows `pressed`, so its opacity wins. It also dims the
 * label, whose own alpha of 0.45 comes down to about 0.28.
 */
const styles = StyleSheet.create({
  row: { minHeight: 64, flexDirection: 'row', alignItems: 'center', gap: Spacing.sm },
  picture: { width: 64, height: 64, borderRadius: Radius.image, backgroundColor: '#D9D9D9' },
  words: { flex: 1, gap: Spacing.xs },
  subtitle: { fontStyle: 'italic' },
  action: {
    minWidth: 32,
    minHeight: 28,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Spacing.md,
    borderRadius: Radius.pill,
    backgroundColor: PaleGold,
  },
  pressed: { opacity: 0.78 },
  disabled: { opacity: 0.62 },
  label: { color: '#645751' },
  disabledLabel: { color: 'rgba(100, 87, 81, 0.45)' },
});
