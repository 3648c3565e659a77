import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { clamp } from '@/core/format/numbers';

export const WAVEFORM_HEIGHT = 56;
const BAR_WIDTH = 3;
const BAR_STEP = BAR_WIDTH + 2;
/** Even loud music stays far below a level of 1. */
const HEIGHT_SCALE = 2.8;

/** Each bar as a stroke with round ends, as high as the loudest of the levels that it stands for. */
function barsOf(levels: readonly number[], count: number): string[] {
  return Array.from({ length: count }, (_, bar) => {
    const from = Math.floor((bar * levels.length) / count);
    const to = Math.max(from + 1, Math.floor(((bar + 1) * levels.length) / count));
    const level = Math.max(0, ...levels.slice(from, to));
    const length = clamp(level * HEIGHT_SCALE, 0.01, 1) * (WAVEFORM_HEIGHT - BAR_WIDTH);
    return `M${bar * BAR_STEP + BAR_WIDTH / 2} ${((WAVEFORM_HEIGHT - length) / 2).toFixed(1)}v${length.toFixed(1)}`;
  });
}

/** How loud a sound is from start to end; what has been played is darker. */
export function Waveform({ levels, progress }: { levels: readonly number[]; progress: number }) {
  const [width, setWidth] = useState(0);
  const bars = barsOf(levels, Math.floor(width / BAR_STEP));
  const played = Math.round(progress * bars.length);
  return (
    <View
      aria-hidden
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={StyleSheet.absoluteFill}
    >
      <Svg width={width} height={WAVEFORM_HEIGHT} strokeWidth={BAR_WIDTH} strokeLinecap="round">
        <Path d={bars.slice(0, played).join('')} stroke="#B08645" />
        <Path d={bars.slice(played).join('')} stroke="#B3A387" />
      </Svg>
    </View>
  );
}
