/*
 * Shows a date as year, month and day, and lets `DatePickerDialog` ask for a new one. The value
 * belongs to the parent: it is parsed on each render, and a picked day goes back through
 * `onChange` as text. The one thing kept here is whether the dialog is open.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { localDay, parseDate } from '@/core/format/localDay';
import { useTranslation } from '@/i18n/i18n';
import { useTextFace } from '../text/useTextFace';
import { Colors, inkBlackAlpha, quietInk, Radius, Spacing, Typography } from '../tokens';
import type { DateBounds } from './dateBounds';
import { DatePickerDialog } from './DatePickerDialog';

/**
 * The order matters: a cell's index picks its part of "YYYY-MM-DD", and the names are part of the
 * translation keys.
 */
const CELLS = ['year', 'month', 'day'] as const;

interface DateCellsPickerProps extends DateBounds {
  /** "YYYY-MM-DD"; any other text means no date. */
  value: string;
  /**
   * Called for a confirmed day, even if it equals the current value, and not on cancel.
   */
  onChange: (value: string) => void;
  /** Name of the picker for screen readers; not visible. */
  sheetTitle?: string;
  disabled?: boolean;
}

/** A date as three cells, each of which opens the date picker. */
export function DateCellsPicker(props: DateCellsPickerProps) {
  // Whatever isn't named here goes to the dialog as its bounds, so a new prop has to be taken out
  // at this point.
  const { value, onChange, sheetTitle, disabled = false, ...bounds } = props;
  const { t } = useTranslation('onboarding');
  const face = useTextFace();
  // One flag serves all three cells, since each of them asks for the whole date.
  const [isPicking, setIsPicking] = useState(false);
  const date = parseDate(value);
  // Just the zeros at the very start go, so "0985-07-04" shows as 985, 07 and 04. Without a valid
  // date there are no figures, and each cell falls back to its placeholder.
  const figures = date && value.replace(/^0+/, '').split('-');
  const caption = (cell: (typeof CELLS)[number]) => t(`profileFlow.date.${cell}`);

  return (
    <View style={[styles.row, disabled && styles.disabled]}>
      {CELLS.map((cell, index) => (
        <Pressable
          key={cell}
          role="button"
          aria-label={caption(cell)}
          accessibilityValue={{ text: figures?.[index] }}
          aria-disabled={disabled}
          disabled={disabled}
          onPress={() => setIsPicking(true)}
          style={({ pressed }) => [styles.cell, pressed && styles.pressed]}
        >
          <Text numberOfLines={1} style={[styles.caption, face('400')]}>
            {caption(cell)}
          </Text>
          <Text numberOfLines={1} style={[styles.figure, !figures && styles.placeholder]}>
            {figures?.[index] ?? t(`profileFlow.date.${cell}Placeholder`)}
          </Text>
        </Pressable>
      ))}
      <DatePickerDialog
        {...bounds}
        visible={isPicking}
        label={sheetTitle || CELLS.map(caption).join(', ')}
        value={date}
        onPick={(picked) => onChange(localDay(picked))}
        onClose={() => setIsPicking(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignSelf: 'stretch', gap: Spacing.md },
  disabled: { opacity: 0.42 },
  cell: {
    flex: 1,
    alignItems: 'center',
    gap: Spacing.xs,
    paddingVertical: Spacing.md,
    borderRadius: Radius.card,
    backgroundColor: inkBlackAlpha(0.05),
  },
  pressed: { opacity: 0.78 },
  caption: { ...Typography.Caption, color: quietInk },
  figure: { ...Typography.CardTitle, color: Colors.text },
  placeholder: { color: inkBlackAlpha(0.4) },
});
