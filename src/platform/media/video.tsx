import { useEventListener } from 'expo';
import { useVideoPlayer, VideoView, type VideoPlayer as NativePlayer } from 'expo-video';
import { useEffect, useImperativeHandle, type Ref } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

export interface VideoPlayer {
  /**
   * Loads or reloads a video and leaves it paused at `startSeconds`. Resolves when it can be played, and
   * rejects if it can't.
   */
  load(url: string, startSeconds?: number): Promise<void>;
  play(): void;
  pause(): void;
  isPlaying(): boolean;
  positionSeconds(): number;
}

export interface VideoProps {
  /** The player lives as long as the view, and starts without a video. */
  ref: Ref<VideoPlayer>;
  /** A muted video leaves other apps' sound alone; an audible one lowers it. */
  isMuted: boolean;
  loops?: boolean;
  /** The system's own controls, with full screen. Without them touches pass through. */
  hasControls?: boolean;
  /** "contain" by default. */
  fit?: 'contain' | 'cover';
  style?: StyleProp<ViewStyle>;
  /** Once for each load. */
  onFirstFrame?: () => void;
  onPlayingChange?: (isPlaying: boolean) => void;
  /** Twice a second, while it plays. */
  onPosition?: (seconds: number) => void;
}

function setUp(player: NativePlayer) {
  player.allowsExternalPlayback = true;
  player.keepScreenOnWhilePlaying = true;
  // A feed holds several players at once, so each keeps little in memory.
  player.bufferOptions = {
    preferredForwardBufferDuration: 5,
    minBufferForPlayback: 1,
    maxBufferBytes: 5 * 1024 * 1024,
    prioritizeTimeOverSizeThreshold: true,
  };
}

/** Android reports positions even for a player that is paused or empty, unless the interval is 0. */
function reportPositions(player: NativePlayer, isPlaying: boolean) {
  player.timeUpdateEventInterval = isPlaying ? 0.5 : 0;
}

function configure(player: NativePlayer, isMuted: boolean, loops: boolean) {
  player.muted = isMuted;
  player.audioMixingMode = isMuted ? 'mixWithOthers' : 'duckOthers';
  player.loop = loops;
}

/** `replaceAsync` resolves before the video has loaded, so only the status tells whether that worked. */
async function load(player: NativePlayer, url: string, startSeconds: number): Promise<void> {
  let subscription: { remove(): void } | undefined;
  // A player that was playing would start the new video by itself.
  player.pause();
  try {
    await new Promise<void>((resolve, reject) => {
      let isReplaced = false;
      subscription = player.addListener('statusChange', ({ status, error }) => {
        if (status === 'error') reject(new Error(error?.message ?? 'The video cannot be played'));
        else if (status === 'readyToPlay' && isReplaced) resolve();
      });
      player
        // The cache fetches over HTTP and cannot read a local file.
        .replaceAsync({ uri: url, useCaching: /^https?:/i.test(url) })
        .then(() => {
          isReplaced = true;
          if (startSeconds > 0) player.currentTime = startSeconds;
          if (player.status === 'readyToPlay') resolve();
        })
        .catch(reject);
    });
  } finally {
    subscription?.remove();
  }
}

export function Video({
  ref,
  isMuted,
  loops = false,
  hasControls = false,
  fit = 'contain',
  style,
  onFirstFrame,
  onPlayingChange,
  onPosition,
}: VideoProps) {
  const player = useVideoPlayer(null, setUp);
  useEffect(() => configure(player, isMuted, loops), [player, isMuted, loops]);
  useEventListener(player, 'playingChange', ({ isPlaying }) => {
    reportPositions(player, isPlaying);
    onPlayingChange?.(isPlaying);
  });
  useEventListener(player, 'timeUpdate', ({ currentTime }) => {
    // One more update may arrive after the player has stopped.
    if (player.playing) onPosition?.(currentTime);
  });
  useImperativeHandle(
    ref,
    () => ({
      load: (url, startSeconds = 0) => load(player, url, startSeconds),
      play: () => player.play(),
      pause: () => player.pause(),
      isPlaying: () => player.playing,
      positionSeconds: () => player.currentTime,
    }),
    [player],
  );

  return (
    <View style={[style, { pointerEvents: hasControls ? 'auto' : 'none' }]}>
      <VideoView
        player={player}
        style={StyleSheet.absoluteFill}
        contentFit={fit}
        nativeControls={hasControls}
        fullscreenOptions={{ enable: hasControls }}
        // Android's default surface ignores rounded corners and shows through overlapping views.
        surfaceType="textureView"
        onFirstFrameRender={onFirstFrame}
      />
    </View>
  );
}
