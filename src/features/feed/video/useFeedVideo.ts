import { useEffect, useEffectEvent, useRef, type RefObject } from 'react';
import { useCommand } from '@/core/commands/commands';
import { prepareSound, useMediaPlaybackLifecycle } from '@/core/media/playback';
import { appState } from '@/platform/app/appState';
import type { VideoPlayer } from '@/platform/media/video';
import type { FeedCardProps } from '../card/feedCard';
import { useVideoFeedStore } from '../shared/media/videoFeedStore';
import { usePlayTelemetry } from './usePlayTelemetry';

const videos = () => useVideoFeedStore.getState();

/** One stay of a card in view. */
interface Stay {
  isLoaded: boolean;
}

/** Plays a card's video while it is in view and the app is on the screen, from where it was last left. */
export function useFeedVideo(card: FeedCardProps, player: RefObject<VideoPlayer | null>) {
  const { item, isInViewport = false } = card;
  const { id, videoUrl } = item;
  const isMuted = useVideoFeedStore(({ items }) => items[id]?.isMuted ?? true);
  const telemetry = usePlayTelemetry(card);
  const stay = useRef<Stay | null>(null);

  const savePosition = () => {
    // A player that hasn't loaded stands at 0, which is not where the user left the video.
    if (stay.current?.isLoaded && player.current)
      videos().savePosition(id, player.current.positionSeconds() * 1000);
  };
  const pause = () => {
    player.current?.pause();
    savePosition();
    videos().setPlaying(id, false);
  };
  const play = async (during: Stay | null) => {
    if (!videos().getOrInit(id).isMuted) await prepareSound();
    if (!during?.isLoaded || during !== stay.current || appState.current() !== 'active') return;
    player.current?.play();
    telemetry.started(videos().getOrInit(id).positionMs);
    videos().setPlaying(id, true);
  };

  const enter = useEffectEvent(async (url: string) => {
    const during: Stay = { isLoaded: false };
    stay.current = during;
    await player.current?.load(url, videos().getOrInit(id).positionMs / 1000);
    during.isLoaded = true;
    await play(during);
  });
  const leave = useEffectEvent(() => {
    pause();
    stay.current = null;
    // If only its address has changed, the next load replaces it.
    if (!isInViewport) player.current?.unload();
  });
  useEffect(() => {
    if (!isInViewport || !videoUrl) return undefined;
    // A video that fails leaves its cover; the next stay in view tries again.
    enter(videoUrl).catch(() => undefined);
    return () => leave();
  }, [isInViewport, videoUrl]);

  useMediaPlaybackLifecycle({
    kind: 'video',
    // One that is still loading counts, so that it starts on return.
    isPlaying: () => stay.current !== null,
    onPauseForInactive: pause,
    onResumeFromInactive: () => void play(stay.current),
  });

  return {
    isMuted,
    savePosition,
    toggleMute: useCommand(async () => {
      if (isMuted) await prepareSound();
      videos().toggleMute(id);
    }),
    followPosition(seconds: number) {
      if (!stay.current?.isLoaded) return;
      videos().savePosition(id, seconds * 1000);
      telemetry.reached(seconds * 1000);
    },
  };
}
