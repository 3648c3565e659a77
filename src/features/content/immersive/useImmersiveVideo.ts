import { useEffect, useEffectEvent, useRef, type RefObject } from 'react';
import { prepareSound, useMediaPlaybackLifecycle } from '@/core/media/playback';
import type { Id, Url } from '@/core/records/shared';
import { useVideoFeedStore } from '@/features/feed/shared/media/videoFeedStore';
import { appState } from '@/platform/app/appState';
import type { VideoPlayer } from '@/platform/media/video';

const videos = () => useVideoFeedStore.getState();

interface ImmersiveVideoOptions {
  contentId: Id;
  videoUrl: Url;
  /** Another page lies over the viewer. */
  isCovered: boolean;
}

/** Goes on where the feed's card stood, with sound, and leaves its own place for the card. */
export function useImmersiveVideo(
  { contentId, videoUrl, isCovered }: ImmersiveVideoOptions,
  player: RefObject<VideoPlayer | null>,
) {
  const isMuted = useVideoFeedStore(({ items }) => items[contentId]?.isMuted ?? true);
  const isLoaded = useRef(false);
  const isPausedByUser = useRef(false);
  const isShown = useRef(false);

  async function play() {
    await prepareSound();
    if (!isLoaded.current || !isShown.current || isPausedByUser.current || appState.current() !== 'active')
      return;
    player.current?.play();
    videos().setPlaying(contentId, true);
  }
  function pause() {
    player.current?.pause();
    videos().setPlaying(contentId, false);
  }
  const resume = useEffectEvent(play);
  const halt = useEffectEvent(pause);

  // A video on a page above may have taken the sound, and the viewer has no button to get it back.
  useEffect(() => {
    if (!isCovered && videos().getOrInit(contentId).isMuted) videos().toggleMute(contentId);
  }, [contentId, isCovered]);

  useEffect(() => {
    let isCurrent = true;
    const start = () => {
      if (!isCurrent) return;
      isLoaded.current = true;
      void resume();
    };
    // A video that cannot be loaded leaves its poster.
    player.current
      ?.load(videoUrl, videos().getOrInit(contentId).positionMs / 1000)
      .then(start, () => undefined);
    return () => {
      isCurrent = false;
      isLoaded.current = false;
      videos().setPlaying(contentId, false);
    };
  }, [contentId, videoUrl, player]);

  useEffect(() => {
    isShown.current = !isCovered;
    if (isCovered) halt();
    else if (isLoaded.current) void resume();
  }, [isCovered]);

  useMediaPlaybackLifecycle({
    kind: 'video',
    // One that is still loading counts, so that it starts on return.
    isPlaying: () => !isPausedByUser.current,
    onPauseForInactive: pause,
    onResumeFromInactive: () => void play(),
  });

  return {
    isMuted,
    togglePlaying() {
      isPausedByUser.current = player.current?.isPlaying() ?? false;
      if (isPausedByUser.current) player.current?.pause();
      else void play();
    },
    savePosition(seconds: number) {
      if (isLoaded.current) videos().savePosition(contentId, seconds * 1000);
    },
  };
}
