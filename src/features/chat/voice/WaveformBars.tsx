import { StyleSheet, View } from 'react-native';

/** Values from 0 to 1, spread over the free width of a row; null is a slot that has no value yet. */
export function WaveformBars({ bars, color }: { bars: readonly (number | null)[]; color: string }) {
  return (
    <View testID="voice-waveform" style={styles.row}>
      {bars.map((value, index) => (
        <View
          key={index}
          style={[
            styles.bar,
            { backgroundColor: color },
            value === null ? styles.empty : { height: 4 + 26 * value },
          ]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flex: 1, height: 32, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  bar: { width: 2, borderRadius: 1, opacity: 0.88 },
  empty: { height: 3, opacity: 0.18 },
});
