/*
 * Pages sideways through the weeks up to today, seven day cells to a page. The outer component
 * measures its width and mounts the pager only once that is known, since page size and offsets
 * depend on it. When scrolling comes to rest, the pager reports the week it stopped on, and the
 * owner passes it back as the week shown.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useScrollRest } from '@/platform/scrolling/scrollRest';
import { SIDEWAYS } from '@/ui/lists/sideways';
import { daysFrom, weeksUpTo, type CalendarDays } from './calendarRules';
import { DayCell } from './DayCell';

/**
 * Shared by the strip and its pages, so the strip has its full height even before the pager is
 * mounted.
 */
const HEIGHT = 58;

interface WeekStripProps {
  week: string;
  calendar: CalendarDays;
  onShowWeek: (week: string) => void;
  onSelectDay: (day: string) => void;
}

/** One week to a page. */
export function WeekStrip(props: WeekStripProps) {
  const [width, setWidth] = useState(0);
  const weeks = weeksUpTo(props.calendar.todayKey);
  return (
    <View
      style={styles.strip}
      // A covered screen has no width in a browser.
      onLayout={({ nativeEvent: { layout } }) => setWidth((known) => layout.width || known)}
    >
      {/* Pages move when their width changes or a new week begins; a new pager opens on the week that was shown. */}
      {width > 0 ? <WeekPager key={`${width}:${weeks[0]}`} {...props} weeks={weeks} width={width} /> : null}
    </View>
  );
}

function WeekPager(props: WeekStripProps & { weeks: readonly string[]; width: number }) {
  const { week, weeks, width, calendar, onShowWeek, onSelectDay } = props;
  // Read once at mount: a later change of week doesn't scroll the pager, which is why a new key is
  // needed to move it. A week that isn't in the list gives -1, raised to 0, the oldest page. The
  // current week is the last of 27, index 26, so at a width of 350 it opens at offset 9100.
  const [firstIndex] = useState(Math.max(0, weeks.indexOf(week)));
  const rest = useScrollRest({
    axis: 'x',
    step: width,
    count: weeks.length,
    // An index outside the list reports the week already shown, which changes nothing.
    onRest: (index) => onShowWeek(weeks[index] ?? week),
  });

  return (
    <FlatList
      {...rest}
      {...SIDEWAYS}
      pagingEnabled
      data={weeks}
      keyExtractor={(sunday) => sunday}
      getItemLayout={(_, index) => ({ index, length: width, offset: width * index })}
      initialScrollIndex={firstIndex}
      initialNumToRender={1}
      windowSize={5}
      renderItem={({ item }) => (
        <View aria-hidden={item !== week} style={[styles.week, { width }]}>
          {daysFrom(item, 7).map((day) => (
            <DayCell
              key={day}
              showsWeekday
              day={day}
              calendar={calendar}
              isDisabled={day > calendar.todayKey}
              onPress={onSelectDay}
            />
          ))}
        </View>
      )}
    />
  );
}

const styles = StyleSheet.create({
  strip: { height: HEIGHT },
  week: { height: HEIGHT, flexDirection: 'row', gap: 4, paddingHorizontal: 2 },
});
