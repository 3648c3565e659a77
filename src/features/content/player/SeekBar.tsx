import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View, type GestureResponderEvent } from 'react-native';
import { clamp } from '@/core/format/numbers';
import { Colors, Typography } from '@/ui/tokens';
import { formatPlayerTime, fractionOf } from './playerRules';

const THUMB_SIZE = 16;
const SCREEN_READER_STEP_SECONDS = 5;

interface SeekBarProps {
  position: number;
  duration: number;
  onSeek: (seconds: number) => void;
}

/** The times and the track under them. While a finger is on it, it shows where that is. */
export function SeekBar({ position, duration, onSeek }: SeekBarProps) {
  const [width, setWidth] = useState(0);
  const [draggedSeconds, setDraggedSeconds] = useState<number | null>(null);
  const drag = useRef<{ trackLeft: number; seconds: number } | null>(null);
  const frame = useRef<number | null>(null);
  const canSeek = width > 0 && Number.isFinite(duration) && duration > 0;
  const secondsAt = (x: number) => duration * (fractionOf(x, width) ?? 0);

  useEffect(
    () => () => {
      if (frame.current !== null) cancelAnimationFrame(frame.current);
    },
    [],
  );

  const start = ({ nativeEvent: { pageX, locationX } }: GestureResponderEvent) => {
    // Once the finger has left the track, Android measures `locationX` within other views.
    drag.current = { trackLeft: pageX - locationX, seconds: secondsAt(locationX) };
    setDraggedSeconds(drag.current.seconds);
  };
  const move = ({ nativeEvent }: GestureResponderEvent) => {
    if (!drag.current) return;
    drag.current.seconds = secondsAt(nativeEvent.pageX - drag.current.trackLeft);
    if (frame.current !== null) return;
    frame.current = requestAnimationFrame(() => {
      frame.current = null;
      setDraggedSeconds(drag.current?.seconds ?? null);
    });
  };
  const end = () => {
    if (drag.current) onSeek(drag.current.seconds);
    drag.current = null;
    setDraggedSeconds(null);
  };
  const step = (direction: number) => {
    if (canSeek) onSeek(clamp(position + direction * SCREEN_READER_STEP_SECONDS, 0, duration));
  };

  const shown = draggedSeconds ?? position;
  const fraction = fractionOf(shown, duration) ?? 0;
  return (
    <View style={styles.bar}>
      <View style={styles.times}>
        <Text style={styles.time}>{formatPlayerTime(shown)}</Text>
        <Text style={styles.time}>{formatPlayerTime(duration)}</Text>
      </View>
      <View
        accessible
        role="slider"
        aria-label="Seek audio"
        aria-valuemin={0}
        aria-valuemax={100}
        aria-valuenow={Math.round(fraction * 100)}
        aria-valuetext={formatPlayerTime(shown)}
        accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
        onAccessibilityAction={({ nativeEvent }) => step(nativeEvent.actionName === 'increment' ? 1 : -1)}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        onStartShouldSetResponder={() => canSeek}
        onResponderGrant={start}
        onResponderMove={move}
        onResponderRelease={end}
        onResponderTerminate={end}
        style={styles.touchArea}
      >
        <View style={styles.track}>
          <View style={[styles.fill, { width: fraction * width }]} />
        </View>
        <View style={[styles.thumb, { left: fraction * width - THUMB_SIZE / 2 }]} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { alignSelf: 'stretch', userSelect: 'none' },
  times: { flexDirection: 'row', justifyContent: 'space-between' },
  time: { ...Typography.Caption, color: 'rgba(255, 255, 255, 0.72)', fontVariant: ['tabular-nums'] },
  touchArea: { height: 36, justifyContent: 'center', pointerEvents: 'box-only' },
  track: { height: 4, borderRadius: 2, overflow: 'hidden', backgroundColor: 'rgba(255, 255, 255, 0.2)' },
  fill: { height: '100%', backgroundColor: Colors.brand },
  thumb: {
    position: 'absolute',
    width: THUMB_SIZE,
    height: THUMB_SIZE,
    borderRadius: THUMB_SIZE / 2,
    backgroundColor: '#FFFFFF',
  },
});
