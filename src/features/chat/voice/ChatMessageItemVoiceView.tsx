/*
 * Shows a voice message as a row with a play mark, its waveform and its length, where a press
 * starts or pauses the sound. The exported component only gives the player its key; the player
 * takes its state from the playback hook.
 */
import { Pressable, StyleSheet, Text } from 'react-native';
import { formatDuration } from '@/core/format/time';
import type { ChatVoiceData } from '@/core/records/chat';
import type { Id } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import { showAlert } from '@/platform/screens/alert';
import { PlayMark } from '@/ui/icons/PlayMark';
import { InkBlack, Spacing, Typography } from '@/ui/tokens';
import type { Side } from '../messages/messageContent';
import { SIDE_COLORS } from '../messages/sideColors';
import { LONG_PRESS_MS } from '../messages/useMessageMenuAnchor';
import { useVoicePlayback } from './useVoicePlayback';
import { buildMessageBars } from './waveform';
import { WaveformBars } from './WaveformBars';

/**
 * The same for a short and a long recording, since the row's width is fixed.
 */
const BAR_COUNT = 24;

interface VoiceViewProps {
  id: Id;
  data: ChatVoiceData;
  side: Side;
  onLongPress: () => void;
}

/**
 * Another id or source url makes React mount a new player, so the hook never carries its state
 * over from one recording to the next.
 */
export const ChatMessageItemVoiceView = (props: VoiceViewProps) => (
  <VoicePlayer key={`${props.id}:${props.data.sourceUrl}`} {...props} />
);

function VoicePlayer({ id, data, side, onLongPress }: VoiceViewProps) {
  const { t } = useTranslation('chat');
  // Runs without a source url too, as a hook can't be skipped; the press then shows an alert and
  // never reaches `toggle`.
  const { isPlaying, lengthSeconds, toggle } = useVoicePlayback(id, data);
  const { text, quiet } = SIDE_COLORS[side];
  // The label puts the transcript after this. A missing or blank one is filtered out, so no stray
  // full stop follows.
  const action = t(isPlaying ? 'chat.voice.pausePlayback' : 'chat.voice.playPlayback');
  return (
    <Pressable
      role="button"
      aria-label={[action, data.transcript?.trim()].filter(Boolean).join('. ')}
      onPress={() => (data.sourceUrl ? toggle() : showAlert(t('chat.voice.playbackUnavailable')))}
      onLongPress={onLongPress}
      delayLongPress={LONG_PRESS_MS}
      style={styles.row}
    >
      <PlayMark
        size={32}
        color={text}
        markColor={side === 'user' ? InkBlack : undefined}
        isPlaying={isPlaying}
      />
      <WaveformBars bars={buildMessageBars(data.waveform, BAR_COUNT)} color={text} />
      <Text maxFontSizeMultiplier={1.3} style={[styles.length, { color: quiet }]}>
        {formatDuration(lengthSeconds) ?? '0:00'}
      </Text>
    </Pressable>
  );
}

/**
 * Digits of equal width keep the length from shifting when its number changes.
 */
const styles = StyleSheet.create({
  row: { width: 188, minHeight: 40, flexDirection: 'row', alignItems: 'center', gap: Spacing.sm },
  length: { ...Typography.Caption, fontVariant: ['tabular-nums'] },
});
