import { useIsFocused } from 'expo-router';
import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { prepareSound, useMediaPlaybackLifecycle } from '@/core/media/playback';
import { appState } from '@/platform/app/appState';
import { Video, type VideoPlayer } from '@/platform/media/video';

/** A video with the system's own controls. One that cannot be loaded leaves the page black. */
export function VideoPlayerView({ mediaUrl }: { mediaUrl: string }) {
  const player = useRef<VideoPlayer>(null);
  const isLoading = useRef(true);
  const { bottom } = useSafeAreaInsets();

  // Under another page nothing could stop it.
  const isFocused = useIsFocused();
  const isShown = useRef(isFocused);
  useEffect(() => {
    isShown.current = isFocused;
    if (!isFocused) player.current?.pause();
  }, [isFocused]);
  const play = () => {
    if (isShown.current) player.current?.play();
  };

  useEffect(() => {
    let isCurrent = true;
    const start = async () => {
      await prepareSound();
      if (isCurrent) await player.current?.load(mediaUrl);
      isLoading.current = false;
      if (isCurrent && appState.current() === 'active') play();
    };
    start().catch(() => undefined);
    return () => {
      isCurrent = false;
    };
  }, [mediaUrl]);

  useMediaPlaybackLifecycle({
    kind: 'video',
    // One that is still loading counts, so that it starts on return.
    isPlaying: () => isLoading.current || player.current?.isPlaying() === true,
    onPauseForInactive: () => player.current?.pause(),
    onResumeFromInactive: () => void prepareSound().then(play),
  });

  return <Video ref={player} isMuted={false} hasControls style={[styles.video, { marginBottom: bottom }]} />;
}

const styles = StyleSheet.create({ video: { flex: 1 } });
