/*
 * Keeps the week or month in view and swaps between a strip of weeks and a month grid. The
 * selected day isn't held here: it comes in with the calendar props, and a press on a day goes out
 * through onSelectDay. Paging the strip or stepping the month sets the state here, and an effect
 * then tells the owner which days are in view.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { dayKeyToLocalDate } from '@/core/format/localDay';
import { useFormats } from '@/core/format/useFormats';
import { useTranslation } from '@/i18n/i18n';
import { ChevronDownIcon, ChevronUpIcon } from '@/ui/icons/line';
import { useTextFace } from '@/ui/text/useTextFace';
import { RoomColors } from '../roomLook';
import { GRID_DAYS, monthOfWeek, neighbourMonths, weekOf, type CalendarDays } from './calendarRules';
import { MonthGrid } from './MonthGrid';
import { StepButton } from './StepButton';
import { WeekStrip } from './WeekStrip';

export interface CalendarStripProps extends CalendarDays {
  onSelectDay: (day: string) => void;
  /**
   * Called with 7 days for a week and GRID_DAYS, 42, for a month.
   */
  onVisibleRangeChange: (firstDay: string, length: number) => void;
}

/** Picks the day of the room: week by week, or from a whole month. */
export function AgentRoomCalendarStrip({
  onSelectDay,
  onVisibleRangeChange,
  ...calendar
}: CalendarStripProps) {
  const { t } = useTranslation('agent');
  const { formatMonth } = useFormats();
  const face = useTextFace();
  const thisWeek = weekOf(calendar.todayKey);
  const [week, setWeek] = useState(thisWeek);
  const [knownWeek, setKnownWeek] = useState(thisWeek);
  // When today passes into a new week, a reader who was on the old current week moves along, while
  // one who had paged back stays put. Storing knownWeek first makes the condition false on the
  // next render, so this can't loop.
  if (thisWeek !== knownWeek) {
    setKnownWeek(thisWeek);
    if (week === knownWeek) setWeek(thisWeek);
  }
  /** Null while the week strip shows. */
  const [gridMonth, setGridMonth] = useState<string | null>(null);

  // The effect calls the latest callback without depending on it, so a new function from the
  // parent causes no second report.
  const report = useEffectEvent(onVisibleRangeChange);
  useEffect(() => {
    // The grid begins on the Sunday on or before the 1st, so the range can start in the previous
    // month.
    if (gridMonth) report(weekOf(gridMonth), GRID_DAYS);
    else report(week, 7);
  }, [week, gridMonth]);

  const month = dayKeyToLocalDate(gridMonth ?? monthOfWeek(week));
  const withYear = month.getFullYear() !== dayKeyToLocalDate(calendar.todayKey).getFullYear();
  const neighbours = gridMonth ? neighbourMonths(gridMonth, calendar.todayKey) : null;
  const Chevron = gridMonth ? ChevronUpIcon : ChevronDownIcon;

  // The strip is mounted anew once the grid closes and opens on the week set here, which is that
  // of the chosen day.
  const selectInGrid = (day: string) => {
    onSelectDay(day);
    setWeek(weekOf(day));
    setGridMonth(null);
  };

  return (
    <>
      <View style={styles.heading}>
        {neighbours ? (
          <StepButton direction="previous" target={neighbours.previous} onStep={setGridMonth} />
        ) : null}
        <Pressable
          role="button"
          aria-label={t('room.calendar.pickMonth')}
          aria-expanded={gridMonth !== null}
          hitSlop={{ top: 6, bottom: 6 }}
          onPress={() => setGridMonth(gridMonth ? null : monthOfWeek(week))}
          style={styles.month}
        >
          <Text allowFontScaling={false} style={[styles.monthName, face('600')]}>
            {formatMonth(month, { withYear }).toUpperCase()}
          </Text>
          <Chevron size={14} color={RoomColors.textMuted} />
        </Pressable>
        {neighbours ? <StepButton direction="next" target={neighbours.next} onStep={setGridMonth} /> : null}
      </View>
      {gridMonth ? (
        <MonthGrid month={gridMonth} calendar={calendar} onSelectDay={selectInGrid} />
      ) : (
        <WeekStrip week={week} calendar={calendar} onShowWeek={setWeek} onSelectDay={onSelectDay} />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  heading: { height: 36, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
  month: { height: 36, flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 4 },
  monthName: { fontSize: 11, lineHeight: 16, letterSpacing: 0.6, color: RoomColors.textMuted },
});
