/*
 * Draws a bottom sheet with a small title and the rows that go into it. Neither part keeps state:
 * the caller says whether the sheet is open and which row is chosen. A press on a row runs its
 * `onPress` and nothing else, so the caller also has to close the sheet.
 */
import type { ComponentType, ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { TickIcon } from '@/ui/icons/line';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, Spacing } from '@/ui/tokens';

interface ChoiceSheetProps {
  visible: boolean;
  /**
   * Shown as the heading, and also the label of the sheet.
   */
  title: string;
  onClose: () => void;
  children: ReactNode;
}

/** A few `ChoiceRow`s under a small title. */
export function ChoiceSheet({ visible, title, onClose, children }: ChoiceSheetProps) {
  const text = useTextStyles();
  return (
    <BottomSheet visible={visible} label={title} onClose={onClose}>
      <Text role="heading" style={[text.captionQuiet, styles.title]}>
        {title}
      </Text>
      {children}
    </BottomSheet>
  );
}

interface ChoiceRowProps {
  Icon: ComponentType<{ size: number; color: string; strokeWidth: number }>;
  title: string;
  subtitle: string;
  /** Given for rows of which one is chosen. */
  isChosen?: boolean;
  /**
   * Colours the icon and the title as an error; the subtitle stays quiet.
   */
  isDestructive?: boolean;
  onPress: () => void;
}

/**
 * `isChosen` has three states: left out, the row is a button; false, an option without a tick;
 * true, one with it. An option that isn't chosen must therefore pass false, or it is announced as
 * a button.
 */
export function ChoiceRow({ Icon, title, subtitle, isChosen, isDestructive, onPress }: ChoiceRowProps) {
  const text = useTextStyles();
  const color = isDestructive ? Colors.error : Colors.text;
  return (
    <Pressable
      role={isChosen === undefined ? 'button' : 'radio'}
      aria-checked={isChosen}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <Icon size={22} strokeWidth={1.75} color={color} />
      <View style={styles.words}>
        <Text style={[text.title, { color }]}>{title}</Text>
        <Text style={text.captionQuiet}>{subtitle}</Text>
      </View>
      {isChosen ? <TickIcon size={20} color={Colors.brand} /> : null}
    </Pressable>
  );
}

/**
 * `words` takes the width that is left, which pushes the tick to the far edge.
 */
const styles = StyleSheet.create({
  title: { marginBottom: Spacing.xs, textAlign: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.lg, paddingVertical: Spacing.md },
  pressed: { opacity: 0.6 },
  words: { flex: 1, gap: 2 },
});
