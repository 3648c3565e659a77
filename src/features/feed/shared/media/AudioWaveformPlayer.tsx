/*
 * Draws a play button and, beside it, the waveform, a loading sign or an error text, depending on
 * the status. `useWaveformPlayer` runs the playback: it takes the URL and the outside pause, and
 * returns the status, levels, progress and toggle. The component keeps no state and reports the
 * status to the parent.
 */
import { useEffect, useEffectEvent } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { PlayMark } from '@/ui/icons/PlayMark';
import { LoadingView } from '@/ui/states/LoadingView';
import { Colors, quietInk, Radius, Spacing, Typography } from '@/ui/tokens';
import { useWaveformPlayer, type AudioPlayerStatus } from '../../audio/useWaveformPlayer';
import { Waveform, WAVEFORM_HEIGHT } from '../../audio/Waveform';

export type { AudioPlayerStatus };

interface AudioWaveformPlayerProps {
  /** A remote URL or a local file. */
  mediaUrl: string;
  /** A panel of its own, or a bare row within something else. */
  variant?: 'standalone' | 'embedded';
  /** Pauses when it turns true. Turning false doesn't resume. */
  externalPaused?: boolean;
  onStateChange?: (status: AudioPlayerStatus) => void;
}

/** A sound as its waveform, with one button to play and pause it. */
export function AudioWaveformPlayer(props: AudioWaveformPlayerProps) {
  const { mediaUrl, variant = 'standalone', externalPaused = false, onStateChange } = props;
  const { status, levels, progress, toggle } = useWaveformPlayer(mediaUrl, externalPaused);
  const isPlaying = status === 'playing';
  // True for every status but these two, so a paused sound keeps its waveform and a working
  // button.
  const isReady = status !== 'loading' && status !== 'error';

  // An effect event calls the latest `onStateChange` without being a dependency of the effect. A
  // parent that passes a new function on each render is therefore not told the same status again.
  const tell = useEffectEvent((now: AudioPlayerStatus) => onStateChange?.(now));
  // Also runs after mounting, so the parent hears the first status too.
  useEffect(() => tell(status), [status]);

  return (
    <View style={[styles.row, variant === 'standalone' && styles.panel]}>
      <Pressable
        role="button"
        aria-label={isPlaying ? 'Pause audio' : 'Play audio'}
        disabled={!isReady}
        hitSlop={8}
        onPress={toggle}
        style={!isReady && styles.disabled}
      >
        <PlayMark size={34} color={Colors.text} isPlaying={isPlaying} />
      </Pressable>
      <View style={styles.frame}>
        {isReady ? <Waveform levels={levels} progress={progress} /> : null}
        {status === 'loading' ? <LoadingView /> : null}
        {status === 'error' ? <Text style={styles.failure}>Waveform unavailable</Text> : null}
      </View>
    </View>
  );
}

/**
 * `frame` has the waveform's height in every state, so the row doesn't jump when loading ends.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.sm },
  panel: {
    height: 82,
    gap: Spacing.md,
    paddingHorizontal: Spacing.md,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.card,
    backgroundColor: Colors.cardBackground,
  },
  disabled: { opacity: 0.45 },
  frame: { flex: 1, height: WAVEFORM_HEIGHT, justifyContent: 'center' },
  failure: { ...Typography.Caption, color: quietInk, textAlign: 'center' },
});
