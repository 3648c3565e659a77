/*
 * Draws one day of the calendar as a pressable cell: an optional weekday, the number of the day
 * and a mark for its activity. The cell holds no state; selection and mark are both worked out
 * from the calendar passed in. The weekday label is exported as well, so that the month grid can
 * use it for its column heads.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { dayKeyToLocalDate } from '@/core/format/localDay';
import { useFormats } from '@/core/format/useFormats';
import { selectedState } from '@/platform/screens/screenReader';
import { useTextFace } from '@/ui/text/useTextFace';
import { fontFamilyForLatin, inkBlackAlpha } from '@/ui/tokens';
import { RoomColors } from '../roomLook';
import { markOf, type CalendarDays, type DayMark } from './calendarRules';

const FAINT = inkBlackAlpha(0.15);
/**
 * There is no entry for a dormant day, which DayMarker draws as a glyph before it looks up a
 * colour.
 */
const DOT_COLORS = { busy: '#FF3B30', quiet: 'rgba(255, 59, 48, 0.1)', none: 'transparent' } as const;

interface DayCellProps {
  day: string;
  calendar: CalendarDays;
  isDisabled: boolean;
  showsWeekday?: boolean;
  onPress: (day: string) => void;
}

export function DayCell({ day, calendar, isDisabled, showsWeekday = false, onPress }: DayCellProps) {
  const isSelected = day === calendar.selectedDay;
  // Selection wins over the disabled look: a selected day that is also disabled keeps its light
  // text, because the faint ink would be lost on the dark background.
  const colorOr = (usual: string, selected: string) => (isSelected ? selected : isDisabled ? FAINT : usual);
  return (
    <Pressable
      role="button"
      aria-label={day}
      {...selectedState(isSelected)}
      aria-disabled={isDisabled}
      disabled={isDisabled}
      onPress={() => onPress(day)}
      style={[styles.cell, isSelected && styles.selected]}
    >
      {showsWeekday ? (
        <WeekdayLabel day={day} color={colorOr(RoomColors.textCaption, 'rgba(255, 255, 255, 0.7)')} />
      ) : null}
      <Text
        allowFontScaling={false}
        style={[styles.number, { color: colorOr(RoomColors.textPrimary, '#FFFFFF') }]}
      >
        {dayKeyToLocalDate(day).getDate()}
      </Text>
      <DayMarker mark={markOf(day, calendar)} />
    </Pressable>
  );
}

/**
 * Takes a whole day key, since the name is formatted from a date; any day of the right column will
 * do.
 */
export function WeekdayLabel({ day, color = RoomColors.textCaption }: { day: string; color?: string }) {
  const { formatWeekday } = useFormats();
  const face = useTextFace();
  return (
    <Text numberOfLines={1} allowFontScaling={false} style={[styles.weekday, face('500'), { color }]}>
      {formatWeekday(dayKeyToLocalDate(day)).toUpperCase()}
    </Text>
  );
}

/**
 * The box keeps its height of 14 for each mark, and 'none' gets a transparent dot, so the numbers
 * stay in line. With BUSY_COUNT at 20, a past day with 19 logs is quiet and one with 20 is busy,
 * unless it is the dormant day.
 */
function DayMarker({ mark }: { mark: DayMark }) {
  return (
    <View style={styles.marker} testID={`day-mark-${mark}`}>
      {mark === 'dormant' ? (
        <Text allowFontScaling={false} style={styles.hole}>
          🕳️
        </Text>
      ) : (
        <View style={[styles.dot, { backgroundColor: DOT_COLORS[mark] }]} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  cell: { flex: 1, alignItems: 'center', paddingTop: 6, paddingBottom: 2, borderRadius: 14 },
  selected: { backgroundColor: RoomColors.textPrimary },
  weekday: { fontSize: 10, lineHeight: 16, textAlign: 'center' },
  number: { fontSize: 16, lineHeight: 20, fontWeight: '600', fontFamily: fontFamilyForLatin('600') },
  marker: { height: 14, alignItems: 'center', justifyContent: 'center' },
  hole: { fontSize: 10, lineHeight: 14 },
  dot: { width: 6, height: 6, borderRadius: 3 },
});
