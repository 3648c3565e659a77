import { useIsFocused } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { prepareSound, useMediaPlaybackLifecycle } from '@/core/media/playback';
import { useAudioPlayer, useAudioPlayerStatus } from '@/platform/media/audioPlayer';
import { hasReached, type PendingSeek } from './playerRules';

const REPORT_INTERVAL_MS = 250;
const END_TOLERANCE_SECONDS = 0.05;

/** Plays one file from the moment it is mounted. */
export function useAudioPlayback(mediaUrl: string) {
  const player = useAudioPlayer(mediaUrl, REPORT_INTERVAL_MS);
  const status = useAudioPlayerStatus(player);
  const [pendingSeek, setPendingSeek] = useState<PendingSeek | null>(null);
  if (pendingSeek && hasReached(pendingSeek, status.currentTime)) setPendingSeek(null);
  useMediaPlaybackLifecycle({ kind: 'audio', isPlaying: status.playing });

  // The player is released with the view, and throws when it is used after that.
  const isMounted = useRef(true);
  useEffect(() => {
    isMounted.current = true;
    void prepareSound().then(() => isMounted.current && player.play());
    return () => {
      isMounted.current = false;
    };
  }, [player]);

  // Under another page nothing could stop it, not even if it starts late.
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused) player.pause();
  }, [isFocused, status.playing, player]);

  async function seek(seconds: number) {
    const request = { seconds, isDone: false };
    setPendingSeek(request);
    const outcome = await player.seekTo(seconds).then(
      () => ({ seconds, isDone: true }),
      () => null,
    );
    setPendingSeek((latest) => (latest === request ? outcome : latest));
  }

  async function play(fromStart: boolean) {
    if (fromStart) setPendingSeek({ seconds: 0, isDone: false });
    await prepareSound();
    if (fromStart && isMounted.current) await seek(0);
    if (isMounted.current) player.play();
  }

  const position = pendingSeek?.seconds ?? status.currentTime;
  // A player that stands at the end would not start by itself.
  const hasEnded = status.duration > 0 && position >= status.duration - END_TOLERANCE_SECONDS;
  return {
    status,
    position,
    seek: (seconds: number) => void seek(seconds),
    restart: () => void play(true),
    togglePlaying: () => (status.playing ? player.pause() : void play(hasEnded)),
  };
}
