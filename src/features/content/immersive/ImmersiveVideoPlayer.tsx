import { Image } from 'expo-image';
import { useIsFocused } from 'expo-router';
import { useRef, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import type { Id, Url } from '@/core/records/shared';
import { useFocusedRoute } from '@/navigation/routeParams';
import { APP_ROUTES } from '@/navigation/routes';
import { Video, type VideoPlayer } from '@/platform/media/video';
import { FrostedPlayMark } from '../player/FrostedPlayMark';
import { useImmersiveVideo } from './useImmersiveVideo';

const POSTER_FADE_MS = 150;
/** Sheets that leave the video in view. */
const SEE_THROUGH_ROUTES: readonly string[] = [APP_ROUTES.commentSheet, APP_ROUTES.tokenTransfer];

interface ImmersiveVideoPlayerProps {
  contentId: Id;
  videoUrl: Url;
  thumbnailUrl: Url | null;
}

/** A looping video that fills its parent. A tap pauses it, and the next one goes on. */
export function ImmersiveVideoPlayer({ contentId, videoUrl, thumbnailUrl }: ImmersiveVideoPlayerProps) {
  const player = useRef<VideoPlayer>(null);
  const isFocused = useIsFocused();
  const { path } = useFocusedRoute();
  // Once covered it stays so until it has the focus again: a sheet over another page uncovers nothing.
  const [isCovered, setIsCovered] = useState(false);
  const isCoveredNow = !isFocused && (isCovered || !SEE_THROUGH_ROUTES.includes(path));
  if (isCovered !== isCoveredNow) setIsCovered(isCoveredNow);
  const video = useImmersiveVideo({ contentId, videoUrl, isCovered }, player);
  const [isPlaying, setIsPlaying] = useState(true);

  const [hasPoster, setHasPoster] = useState(true);
  const posterOpacity = useSharedValue(1);
  const posterLook = useAnimatedStyle(() => ({ opacity: posterOpacity.get() }));
  const removePoster = () => setHasPoster(false);
  const fadePoster = () =>
    posterOpacity.set(
      withTiming(0, { duration: POSTER_FADE_MS }, () => {
        scheduleOnRN(removePoster);
      }),
    );

  return (
    <Pressable
      role="button"
      aria-label={isPlaying ? 'Pause video' : 'Play video'}
      onPress={video.togglePlaying}
      style={StyleSheet.absoluteFill}
    >
      <Video
        ref={player}
        loops
        isMuted={video.isMuted}
        onFirstFrame={fadePoster}
        onPlayingChange={setIsPlaying}
        onPosition={video.savePosition}
        style={StyleSheet.absoluteFill}
      />
      {thumbnailUrl && hasPoster ? (
        <Animated.View testID="video-poster" style={[StyleSheet.absoluteFill, styles.poster, posterLook]}>
          <Image
            accessibilityLabel=""
            source={thumbnailUrl}
            contentFit="contain"
            cachePolicy="disk"
            style={StyleSheet.absoluteFill}
          />
        </Animated.View>
      ) : null}
      {isPlaying ? null : <FrostedPlayMark />}
    </Pressable>
  );
}

const styles = StyleSheet.create({ poster: { pointerEvents: 'none' } });
