/*
 * Lets a duration be chosen on two scrolling columns, days and hours, whose chosen rows stand in a
 * band across the middle. When a column comes to rest, the index of its row is the new number, and
 * it goes to the parent with the other column's number unchanged. The parent owns the value: when
 * it changes from outside, the column scrolls to the matching row, unless it is being moved.
 */
import { useEffect, useRef } from 'react';
import {
  ScrollView,
  StyleSheet,
  Text,
  View,
  type AccessibilityActionEvent,
  type ScrollViewInstance,
} from 'react-native';
import { clamp } from '@/core/format/numbers';
import { useScrollRest } from '@/platform/scrolling/scrollRest';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, inkBlackAlpha } from '@/ui/tokens';
import { HAIRLINE_COLOR, look } from '../../task/look';
import { MAX_DAYS, type Duration } from '../draftRules';

/**
 * Layout, snapping and reading must agree on this height: row 3 rests at an offset of 3 * 38 =
 * 114, and an offset of 114 is read as row 3.
 */
const ROW_HEIGHT = 38;
/** Two rows show above the chosen one, and two below. */
const MARGIN = 2 * ROW_HEIGHT;
const STEPS = [{ name: 'increment' }, { name: 'decrement' }];

interface DurationWheelProps extends Duration {
  /** What the duration is for, for screen readers. */
  label: string;
  dayUnit: string;
  hourUnit: string;
  onChange: (duration: Duration) => void;
}

/**
 * The counts include zero: days run from 0 to `MAX_DAYS`, hours from 0 to 23, as 24 hours are one
 * more day.
 */
export function DurationWheel({ label, days, hours, dayUnit, hourUnit, onChange }: DurationWheelProps) {
  return (
    <View style={styles.wheel}>
      <View style={styles.band} />
      <WheelColumn
        label={label}
        count={MAX_DAYS + 1}
        value={days}
        unit={dayUnit}
        onChange={(chosen) => onChange({ days: chosen, hours })}
      />
      <WheelColumn
        label={label}
        count={24}
        value={hours}
        unit={hourUnit}
        onChange={(chosen) => onChange({ days, hours: chosen })}
      />
    </View>
  );
}

interface WheelColumnProps {
  label: string;
  count: number;
  value: number;
  unit: string;
  onChange: (index: number) => void;
}

function WheelColumn({ label, count, value, unit, onChange }: WheelColumnProps) {
  const face = useTextFace();
  const scroller = useRef<ScrollViewInstance>(null);
  // A ref, as nothing drawn depends on it and the effect below needs its current state.
  const isMoving = useRef(false);
  // A scroll that ends on the row it started from is no change and isn't reported.
  const choose = (index: number) => {
    if (index !== value) onChange(index);
  };
  const rest = useScrollRest({
    axis: 'y',
    step: ROW_HEIGHT,
    count,
    onMove: () => {
      isMoving.current = true;
    },
    // The flag is cleared before the choice is reported, so the effect that follows the new value
    // finds the column at rest and may align it.
    onRest: (index) => {
      isMoving.current = false;
      choose(index);
    },
  });

  const scrollToRow = (index: number) =>
    scroller.current?.scrollTo({ y: index * ROW_HEIGHT, animated: false });
  // Follows a value set from outside or by a screen reader's step. During a scroll it would pull
  // the column away from under the finger.
  useEffect(() => {
    if (!isMoving.current) scrollToRow(value);
  }, [value]);

  // At either end the clamp gives back the current value, and `choose` drops it: 23 + 1 of 24
  // hours stays 23.
  const step = ({ nativeEvent }: AccessibilityActionEvent) =>
    choose(clamp(value + (nativeEvent.actionName === 'increment' ? 1 : -1), 0, count - 1));

  return (
    <View
      accessible
      role="slider"
      aria-label={`${label} (${unit})`}
      aria-valuetext={`${value}${unit}`}
      accessibilityActions={STEPS}
      onAccessibilityAction={step}
      style={look.fill}
    >
      <ScrollView
        {...rest}
        ref={scroller}
        nestedScrollEnabled
        // Android cuts `snapToInterval` to whole pixels, which add up from row to row.
        snapToOffsets={Array.from({ length: count }, (_, index) => index * ROW_HEIGHT)}
        decelerationRate="fast"
        showsVerticalScrollIndicator={false}
        // A phone can't scroll to a row before the rows are laid out.
        onContentSizeChange={() => scrollToRow(value)}
        contentContainerStyle={styles.rows}
      >
        {Array.from({ length: count }, (_, index) => (
          <Text
            key={index}
            allowFontScaling={false}
            style={[styles.row, face(index === value ? '600' : '400'), index === value && styles.chosen]}
          >
            {`${index}${unit}`}
          </Text>
        ))}
      </ScrollView>
    </View>
  );
}

/**
 * The wheel is 38 + 2 * 76 = 190 high, which is five rows. The padding of `rows` lets the first
 * and the last row reach the band. The rows' fixed height and unscaled text keep them on the
 * offsets computed above.
 */
const styles = StyleSheet.create({
  wheel: { height: ROW_HEIGHT + 2 * MARGIN, flexDirection: 'row' },
  band: {
    position: 'absolute',
    top: MARGIN,
    left: 0,
    right: 0,
    height: ROW_HEIGHT,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: HAIRLINE_COLOR,
    backgroundColor: inkBlackAlpha(0.03),
    pointerEvents: 'none',
  },
  rows: { paddingVertical: MARGIN },
  row: {
    height: ROW_HEIGHT,
    lineHeight: ROW_HEIGHT,
    fontSize: 17,
    textAlign: 'center',
    color: inkBlackAlpha(0.32),
  },
  chosen: { color: Colors.text },
});
