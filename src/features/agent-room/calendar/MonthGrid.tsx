/*
 * Lays out a month as seven columns under a row of weekday names, leaving blank the places that
 * belong to neighbouring months.
 */
import { StyleSheet, View } from 'react-native';
import { daysFrom, earliestDayOf, GRID_DAYS, monthOf, weekOf, type CalendarDays } from './calendarRules';
import { DayCell, WeekdayLabel } from './DayCell';

interface MonthGridProps {
  month: string;
  calendar: CalendarDays;
  onSelectDay: (day: string) => void;
}

export function MonthGrid({ month, calendar, onSelectDay }: MonthGridProps) {
  // Six weeks always fit a month: 31 days that start on a Saturday need 6 + 31 = 37 places, more
  // than five rows hold.
  const days = daysFrom(weekOf(month), GRID_DAYS);
  // Days before this or after today are drawn but disabled. Day keys sort as texts, so plain
  // comparison is enough.
  const earliest = earliestDayOf(calendar.todayKey);
  return (
    <View style={styles.grid}>
      {days.slice(0, 7).map((day) => (
        <View key={`weekday-${day}`} style={styles.place}>
          <WeekdayLabel day={day} />
        </View>
      ))}
      {days.map((day) => (
        <View key={day} style={[styles.place, styles.day]}>
          {monthOf(day) === month ? (
            <DayCell
              day={day}
              calendar={calendar}
              isDisabled={day < earliest || day > calendar.todayKey}
              onPress={onSelectDay}
            />
          ) : null}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingTop: 6 },
  // Just under a seventh, so that rounding never pushes a Saturday into the next row.
  place: { width: '14.28%', paddingHorizontal: 2 },
  day: { height: 42 },
});
