/*
 * Shows a running recording with its latest bars and its time, between a button to cancel and one
 * to send. It keeps no recording state of its own: everything comes in through the props, and both
 * presses go back to the owner.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, Text, View, type HostInstance } from 'react-native';
import { formatDuration } from '@/core/format/time';
import { leadCursorTo } from '@/platform/screens/screenReader';
import { PaperPlaneIcon, TrashIcon } from '@/ui/icons/line';
import { InkBlack, Spacing, Typography, WarmParchment } from '@/ui/tokens';
import { BarButton, barFrame } from '../composer/BarButton';
import { buildTrailingVoiceWaveformBars } from './waveform';
import { WaveformBars } from './WaveformBars';

const BAR_COUNT = 28;

interface RecordingBarProps {
  /**
   * Rounded down for the timer, so 1999 still shows one second.
   */
  durationMs: number;
  waveform: readonly number[];
  /**
   * Disables both buttons, so a stop under way can be neither cancelled nor sent again from here.
   */
  stopping: boolean;
  onCancel: () => void;
  onSend: () => void;
}

/** Takes the place of the composer's bar while a recording runs. */
export function ChatVoiceRecordingBar({
  durationMs,
  waveform,
  stopping,
  onCancel,
  onSend,
}: RecordingBarProps) {
  // The microphone under the cursor has gone; otherwise the cursor would come upon "Cancel".
  const sendButton = useRef<HostInstance>(null);
  // Runs once, after mounting, when the ref is already set. With the changing duration as a
  // dependency it would pull the cursor back again and again.
  useEffect(() => leadCursorTo(sendButton.current), []);

  return (
    <View testID="chat-voice-recording-bar" style={[barFrame, styles.bar]}>
      <BarButton label="Cancel voice recording" disabled={stopping} onPress={onCancel}>
        <TrashIcon size={16} color={InkBlack} />
      </BarButton>
      <WaveformBars bars={buildTrailingVoiceWaveformBars(waveform, BAR_COUNT)} color={InkBlack} />
      <Text role="timer" style={styles.timer}>
        {formatDuration(Math.floor(durationMs / 1000)) ?? '0:00'}
      </Text>
      <BarButton ref={sendButton} label="Send voice message" isFilled disabled={stopping} onPress={onSend}>
        <PaperPlaneIcon size={16} color={WarmParchment} />
      </BarButton>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { alignItems: 'center', gap: Spacing.md },
  timer: { ...Typography.Body, color: InkBlack, fontVariant: ['tabular-nums'] },
});
