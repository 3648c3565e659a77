import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, Text, View } from 'react-native';
import { PillButton } from '@/ui/buttons/PillButton';
import { Colors, Spacing, Typography } from '@/ui/tokens';
import { statusLineOf } from './playerRules';
import { SeekBar } from './SeekBar';
import { useAudioPlayback } from './useAudioPlayback';

export function AudioPlayerView({ mediaUrl }: { mediaUrl: string }) {
  const { status, position, seek, restart, togglePlaying } = useAudioPlayback(mediaUrl);
  return (
    <View style={styles.page}>
      <LinearGradient aria-hidden colors={[Colors.brand, Colors.brandDark]} style={styles.tile}>
        <Text allowFontScaling={false} style={styles.note}>
          ♪
        </Text>
      </LinearGradient>
      <View style={styles.words}>
        <Text role="heading" style={styles.label}>
          Audio Preview
        </Text>
        <Text style={styles.status}>{statusLineOf(status)}</Text>
      </View>
      <SeekBar position={position} duration={status.duration} onSeek={seek} />
      <View style={styles.buttons}>
        <PillButton label="Restart" tone="glass" onPress={restart} style={styles.button} />
        <PillButton
          label={status.playing ? 'Pause' : 'Play'}
          tone="white"
          onPress={togglePlaying}
          style={styles.button}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: Spacing.xxl, padding: Spacing.xxxl },
  tile: { width: 180, height: 180, alignItems: 'center', justifyContent: 'center', borderRadius: 32 },
  note: { fontSize: 84, lineHeight: 104, color: '#FFFFFF' },
  words: { alignItems: 'center', gap: Spacing.xs },
  label: { ...Typography.CardTitle, color: '#FFFFFF' },
  status: { ...Typography.Body, color: 'rgba(255, 255, 255, 0.72)' },
  buttons: { flexDirection: 'row', gap: Spacing.md },
  button: { minWidth: 120 },
});
