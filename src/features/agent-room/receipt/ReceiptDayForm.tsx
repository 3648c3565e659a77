/*
 * Lets the user choose a day by single steps or from a date picker, and passes on the wish to
 * print or cancel. The day belongs to the parent: both ways of choosing end in onChange, and the
 * form shows the new day when it comes back as a prop. Today and the earliest day bound the arrows
 * and the picker alike.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { addDaysToKey, dayKeyToLocalDate, localDay } from '@/core/format/localDay';
import { useFormats } from '@/core/format/useFormats';
import { useTranslation } from '@/i18n/i18n';
import { PillButton } from '@/ui/buttons/PillButton';
import { DatePickerDialog } from '@/ui/dates/DatePickerDialog';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { StepButton } from '../calendar/StepButton';

const DAYS_BACK = 182;

interface ReceiptDayFormProps {
  /**
   * A day key, like todayKey. Keys are compared as strings below, so their text order must be
   * their order in time.
   */
  day: string;
  todayKey: string;
  onChange: (day: string) => void;
  onPrint: () => void;
  onCancel: () => void;
}

/** Asks which day is to be printed. */
export function ReceiptDayForm({ day, todayKey, onChange, onPrint, onCancel }: ReceiptDayFormProps) {
  const { t } = useTranslation('agent');
  const { formatDate } = useFormats();
  const text = useTextStyles();
  // The only state kept here; it is lost with the sheet, while the chosen day is not.
  const [isPicking, setIsPicking] = useState(false);
  // Counted from today and not from the chosen day, so stepping back doesn't move the limit. Both
  // ends can be chosen, which makes 183 days.
  const earliest = addDaysToKey(todayKey, -DAYS_BACK);
  const title = t('room.receipt.pickTitle');

  // A null target marks the end of the range. One day after the earliest, the left arrow still
  // leads to the earliest; there it gets null. The picker works with local dates, so its bounds
  // and value are converted from keys, and its pick is turned back into a key.
  return (
    <>
      <View style={styles.header}>
        <PillButton isSmall tone="light" label={t('common:buttons.cancel')} onPress={onCancel} />
        <Text role="heading" style={[text.bodyStrong, styles.title]}>
          {title}
        </Text>
        <PillButton isSmall label={t('room.receipt.print')} onPress={onPrint} />
      </View>
      <View style={styles.stepper}>
        <StepButton
          direction="previous"
          target={day > earliest ? addDaysToKey(day, -1) : null}
          onStep={onChange}
        />
        <Pressable role="button" onPress={() => setIsPicking(true)} style={styles.day}>
          <Text style={text.heading}>{formatDate(dayKeyToLocalDate(day))}</Text>
        </Pressable>
        <StepButton
          direction="next"
          target={day < todayKey ? addDaysToKey(day, 1) : null}
          onStep={onChange}
        />
      </View>
      {/* Its room stays free, or the arrows would move away under the finger. */}
      <Text style={[text.captionQuiet, styles.notice]}>
        {day === todayKey ? t('room.receipt.todayPartialNotice') : ''}
      </Text>
      <DatePickerDialog
        visible={isPicking}
        label={title}
        value={dayKeyToLocalDate(day)}
        minimumDate={dayKeyToLocalDate(earliest)}
        maximumDate={dayKeyToLocalDate(todayKey)}
        onPick={(date) => onChange(localDay(date))}
        onClose={() => setIsPicking(false)}
      />
    </>
  );
}

/**
 * The day's minimum width of 190 keeps the arrows in place when a shorter date follows a longer
 * one, as long as both fit into it.
 */
const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 16 },
  title: { flex: 1, textAlign: 'center' },
  stepper: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', paddingVertical: 12 },
  day: { minWidth: 190, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  notice: { minHeight: 34, paddingHorizontal: 24, textAlign: 'center' },
});
