/*
 * Turns the value and bounds into a starting choice and puts it to the user in one of two ways.
 * `SystemDialog` draws nothing and opens the platform's dialog as a side effect; `DateForm` fills
 * a sheet with a date field and two buttons. Both report to the same `answer`, which closes first
 * and then passes on a day, if there is one.
 */
import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { dateDialog, DateField, type DateChoice } from '@/platform/screens/datePicker';
import { BottomSheet } from '../sheets/BottomSheet';
import { useTextFace } from '../text/useTextFace';
import { Colors, Typography } from '../tokens';
import { clampDate, dateChoice, type DateBounds } from './dateBounds';

interface DatePickerDialogProps extends DateBounds {
  visible: boolean;
  /** Name for screen readers. */
  label: string;
  /** The day selected at first; null selects today. */
  value: Date | null;
  /** Called after `onClose`, with a day within the bounds. */
  onPick: (date: Date) => void;
  onClose: () => void;
}

/** Asks for a day: in the system's own dialog where there is one, else in a sheet. */
export function DatePickerDialog({
  visible,
  label,
  value,
  onPick,
  onClose,
  ...bounds
}: DatePickerDialogProps) {
  const choice = dateChoice(value, bounds);
  // A null date means cancelled, so it closes without picking. A day is clamped again, because the
  // answer isn't relied on to respect the bounds: with a maximum of 1999-12-31, 2001-03-09 is
  // passed on as 1999-12-31.
  const answer = (date: Date | null) => {
    // The sheet's buttons can still be pressed while it slides away.
    if (!visible) return;
    onClose();
    if (date) onPick(clampDate(date, bounds));
  };

  // Mounting opens the system's dialog and unmounting closes it, so `visible` has to decide
  // whether it is rendered at all.
  if (dateDialog) return visible ? <SystemDialog choice={choice} onAnswer={answer} /> : null;
  return (
    <BottomSheet visible={visible} label={label} onClose={onClose}>
      <DateForm label={label} choice={choice} onAnswer={answer} />
    </BottomSheet>
  );
}

interface Question {
  choice: DateChoice;
  onAnswer: (date: Date | null) => void;
}

function SystemDialog({ choice, onAnswer }: Question) {
  const isScreenShown = useIsFocused();
  // Both are new on every render of the parent. As effect events they are read at their latest
  // without being dependencies, which would close and reopen the dialog at each render.
  const answer = useEffectEvent(onAnswer);
  const currentChoice = useEffectEvent(() => choice);
  // Runs again when focus changes: leaving the screen closes the dialog, and coming back while it
  // is still wanted opens it anew.
  useEffect(() => {
    if (!isScreenShown) return;
    dateDialog?.open(currentChoice(), (date) => answer(date));
    return () => dateDialog?.close();
  }, [isScreenShown]);
  return null;
}

function DateForm({ label, choice, onAnswer }: Question & { label: string }) {
  const { t, i18n } = useTranslation('common');
  const face = useTextFace();
  // The day stays a draft until it is confirmed. While it is null the confirm button is off and
  // the field shows the starting day.
  const [date, setDate] = useState<Date | null>(choice.value);
  return (
    <>
      <View style={styles.buttons}>
        <Pressable role="button" onPress={() => onAnswer(null)} style={styles.button}>
          <Text style={[styles.label, face('400')]}>{t('buttons.cancel')}</Text>
        </Pressable>
        <Pressable
          role="button"
          aria-disabled={!date}
          disabled={!date}
          onPress={() => onAnswer(date)}
          style={[styles.button, !date && styles.disabled]}
        >
          <Text style={[styles.label, face('600')]}>{t('buttons.confirm')}</Text>
        </Pressable>
      </View>
      <View style={styles.field}>
        <DateField
          {...choice}
          value={date ?? choice.value}
          label={label}
          language={i18n.language}
          onChange={setDate}
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', justifyContent: 'space-between', marginTop: -8 },
  button: { minHeight: 44, justifyContent: 'center' },
  disabled: { opacity: 0.4 },
  label: { ...Typography.Headline, color: Colors.text },
  field: { alignItems: 'center' },
});
