import { useEventListener } from 'expo';
import { useVideoPlayer, VideoView, type VideoPlayer as NativePlayer, type VideoSource } from 'expo-video';
import { useEffect, useImperativeHandle, useRef, type Ref } from 'react';
import { Platform, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { holdAudioSession } from './audioPlayer';
import { audioSession, type AudioSessionMode } from './audioSession';
import { microphone } from './recording/microphone';
import { usePlaying } from './usePlaying';

export interface VideoPlayer {
  /**
   * Loads or reloads a video and leaves it paused at `startSeconds`. Resolves when it can be played, and
   * rejects if it can't.
   */
  load(url: string, startSeconds?: number): Promise<void>;
  /** Lets go of the video, which would load on while it is paused. A load under way rejects. */
  unload(): void;
  play(): void;
  pause(): void;
  /** False in Android's full screen, for which the app leaves the foreground and which needs no pause. */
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
  // A feed holds several players at once, so each keeps little in memory.
  player.bufferOptions = {
    preferredForwardBufferDuration: 5,
    minBufferForPlayback: 1,
    maxBufferBytes: 5 * 1024 * 1024,
    prioritizeTimeOverSizeThreshold: true,
  };
}

/** On Android also a player that is paused or empty would report its position and keep the screen on. */
function followMotion(player: NativePlayer, isMoving: boolean) {
  player.timeUpdateEventInterval = isMoving ? 0.5 : 0;
  player.keepScreenOnWhilePlaying = isMoving;
}

/**
 * Each chime halves the volume of a video on Android, for good. Raised while that is under way, it would swing for
 * ever, so it must have been low before. Returns whether it is low.
 */
function restoreVolume(player: NativePlayer, wasLow: boolean): boolean {
  const isLow = player.volume < 1;
  if (isLow && wasLow) player.volume = 1;
  return isLow;
}

const BESIDE_OTHERS: AudioSessionMode = {
  playsInSilentMode: true,
  interruptionMode: 'mixWithOthers',
  allowsRecording: false,
  shouldPlayInBackground: false,
  shouldRouteThroughEarpiece: false,
};

/** The last sound to end switches an iPhone's audio session off, and would stop the videos with it. */
function keepAudioSession(isMuted: boolean) {
  if (Platform.OS !== 'ios') return undefined;
  // After a chime the session would lower other apps' sound for as long as it is held. The change ends a recording.
  const mixes = isMuted && !microphone.isRecording();
  const ready = mixes ? audioSession.setMode(BESIDE_OTHERS).catch(() => undefined) : Promise.resolve();
  const holding = ready.then(holdAudioSession);
  // The next video may be about to start.
  return () => void setTimeout(() => void holding.then((release) => release()), 2000);
}

/**
 * The cache fetches over HTTP and cannot read a local file. On an iPhone it collects in memory what it fetches,
 * which is too much for a long film.
 */
const canCache = (url: string, isLong: boolean) =>
  /^https?:/i.test(url) && !(isLong && Platform.OS === 'ios');

function configure(player: NativePlayer, isMuted: boolean, loops: boolean) {
  player.muted = isMuted;
  player.audioMixingMode = isMuted ? 'mixWithOthers' : 'duckOthers';
  player.loop = loops;
}

/** `replaceAsync` resolves before the video has loaded, so only the status tells whether that worked. */
async function load(
  player: NativePlayer,
  source: VideoSource,
  startSeconds: number,
  signal: AbortSignal,
): Promise<void> {
  let subscription: { remove(): void } | undefined;
  // A player that was playing would start the new video by itself.
  player.pause();
  try {
    await new Promise<void>((resolve, reject) => {
      let isReplaced = false;
      signal.addEventListener('abort', () => reject(new Error('The video was unloaded')));
      subscription = player.addListener('statusChange', ({ status, error }) => {
        if (status === 'error') reject(new Error(error?.message ?? 'The video cannot be played'));
        else if (status === 'readyToPlay' && isReplaced) resolve();
      });
      player
        .replaceAsync(source)
        .then(() => {
          if (signal.aborted) return;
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
  const { isPlaying, isMoving, setPlaying } = usePlaying(player, onPlayingChange);
  // For an iPhone's player the end is a wait for data that never come.
  useEventListener(player, 'playToEnd', () => loops || setPlaying(false));
  useEffect(() => followMotion(player, isMoving), [player, isMoving]);
  useEffect(() => (isPlaying ? keepAudioSession(isMuted) : undefined), [isPlaying, isMuted]);

  const wasLow = useRef(false);
  useEventListener(player, 'timeUpdate', ({ currentTime }) => {
    // One more update may arrive after the player has stopped.
    if (player.playing) onPosition?.(currentTime);
    wasLow.current = restoreVolume(player, wasLow.current);
  });

  const isFullScreen = useRef(false);
  const loading = useRef<AbortController>(null);
  useImperativeHandle(ref, () => ({
    load(uri, startSeconds = 0) {
      const { signal } = (loading.current = new AbortController());
      return load(player, { uri, useCaching: canCache(uri, hasControls) }, startSeconds, signal);
    },
    unload() {
      loading.current?.abort();
      player.replaceAsync(null).catch(() => undefined);
    },
    play() {
      player.play();
      setPlaying(true);
    },
    pause() {
      player.pause();
      setPlaying(false);
    },
    isPlaying: () => isPlaying && !isFullScreen.current,
    positionSeconds: () => player.currentTime,
  }));

  return (
    <View style={[style, { pointerEvents: hasControls ? 'auto' : 'none' }]}>
      <VideoView
        player={player}
        style={StyleSheet.absoluteFill}
        contentFit={fit}
        nativeControls={hasControls}
        fullscreenOptions={{ enable: hasControls }}
        onFullscreenEnter={() => (isFullScreen.current = Platform.OS === 'android')}
        onFullscreenExit={() => (isFullScreen.current = false)}
        // Android's default surface ignores rounded corners and shows through overlapping views.
        surfaceType="textureView"
        onFirstFrameRender={onFirstFrame}
      />
    </View>
  );
}
