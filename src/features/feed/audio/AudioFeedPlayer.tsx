/*
 * Draws the sound of a feed card and makes the cards take turns. The waveform player reports each
 * change of status to `follow`, which records it here and claims or gives up the shared active
 * card. The claim comes back to the other cards through the store as a pause from outside.
 * Visibility pauses a card in the same way, except for one that was started out of view.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { formatDuration } from '@/core/format/time';
import type { Id, Url } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import { AudioWorkIcon } from '@/ui/icons/line';
import { RemoteImage } from '@/ui/surfaces/RemoteImage';
import { Colors, quietInk, Radius, Spacing, Typography } from '@/ui/tokens';
import type { FeedCardProps } from '../card/feedCard';
import { AudioWaveformPlayer, type AudioPlayerStatus } from '../shared/media/AudioWaveformPlayer';
import { useAudioFeedStore } from './audioFeedStore';

/**
 * Idle and paused share a text, since a tap starts the sound in both. `as const` keeps the keys as
 * literal types.
 */
const STATUS_KEYS = {
  loading: 'audioPlayer.loading',
  playing: 'audioPlayer.nowPlaying',
  error: 'audioPlayer.error',
  idle: 'audioPlayer.tapToListen',
  paused: 'audioPlayer.tapToListen',
} as const;

/**
 * Draws nothing for an item whose address is missing or only blanks, so the player below can count
 * on having one.
 */
export function AudioFeedCardBody({ item, isInViewport }: FeedCardProps) {
  const audioUrl = item.audioUrl?.trim();
  if (!audioUrl) return null;
  return (
    <AudioFeedPlayer
      contentId={item.id}
      audioUrl={audioUrl}
      coverUrl={item.thumbnailUrl}
      durationSeconds={item.durationSeconds}
      isInViewport={isInViewport}
    />
  );
}

interface AudioFeedPlayerProps {
  contentId: Id;
  audioUrl: Url;
  coverUrl?: Url | null;
  durationSeconds?: number | null;
  isInViewport?: boolean;
}

/** A post's sound. It pauses when it leaves the view, and when another card starts. */
function AudioFeedPlayer(props: AudioFeedPlayerProps) {
  const { contentId, audioUrl, coverUrl, durationSeconds, isInViewport = true } = props;
  const { t } = useTranslation('world');
  // Starts as 'loading' and then changes only through the player's reports.
  const [status, setStatus] = useState<AudioPlayerStatus>('loading');
  // Selects a boolean, not the id, so a card renders again only when its own answer changes. With
  // no active card the answer is false, and no card is held back.
  const isOtherActive = useAudioFeedStore(
    ({ activeCardId }) => activeCardId !== null && activeCardId !== contentId,
  );

  // A card can be started while most of it is off the screen. It then plays, and must still yield to the next one.
  const [startedOutOfView, setStartedOutOfView] = useState(false);
  // Set during the render, so React renders again before it shows the result; the condition stops
  // that from looping. Once the card has been in view the exception is over, and leaving the view
  // pauses it as usual.
  if (startedOutOfView && isInViewport) setStartedOutOfView(false);

  // Gives up the claim when the card unmounts or gets another content, since the player may not
  // report a stop by then.
  useEffect(() => () => useAudioFeedStore.getState().clearActive(contentId), [contentId]);

  const follow = (next: AudioPlayerStatus) => {
    const { setActive, clearActive } = useAudioFeedStore.getState();
    setStatus(next);
    // A card started off the screen gets true, which keeps `externalPaused` false despite the
    // viewport. A later report of 'paused' or 'error' sets it back.
    setStartedOutOfView(next === 'playing' && !isInViewport);
    // If A plays and B starts, B becomes active and A is paused. A then reports 'paused', but its
    // clearing leaves B's claim alone because the ids differ.
    if (next === 'playing') setActive(contentId);
    else clearActive(contentId);
  };

  return (
    <View style={styles.row}>
      <View style={styles.cover}>
        {coverUrl ? (
          <RemoteImage url={coverUrl} cachePolicy="disk" transition={120} style={StyleSheet.absoluteFill} />
        ) : (
          <AudioWorkIcon size={26} color={Colors.brand} />
        )}
      </View>
      <View style={styles.fill}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={[styles.text, styles.fill, status === 'error' && styles.failure]}>
            {t(STATUS_KEYS[status])}
          </Text>
          <Text style={[styles.text, styles.duration]}>{formatDuration(durationSeconds)}</Text>
        </View>
        <AudioWaveformPlayer
          variant="embedded"
          mediaUrl={audioUrl}
          externalPaused={isOtherActive || (!isInViewport && !startedOutOfView)}
          onStateChange={follow}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.md,
    paddingHorizontal: Spacing.md,
    paddingVertical: Spacing.sm,
    borderWidth: 1,
    borderColor: Colors.borderLight,
    borderRadius: Radius.card,
    backgroundColor: Colors.cardBackground,
  },
  cover: {
    width: 64,
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.image,
    overflow: 'hidden',
    backgroundColor: Colors.brandLight,
  },
  fill: { flex: 1 },
  line: { flexDirection: 'row', gap: Spacing.sm },
  text: { ...Typography.Caption, color: quietInk },
  failure: { color: Colors.error },
  duration: { fontVariant: ['tabular-nums'] },
});
