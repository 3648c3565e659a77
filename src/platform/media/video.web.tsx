/*
 * Plays a video in the browser through a `<video>` element, behind the same props and handle as on
 * a phone. The element itself holds the playback state; its events and a timer pass that on, and
 * nothing is copied into React state. A load first goes through the simulated hindrance, then sets
 * the source and waits for the element's answer, while `unload` aborts it through `latestLoad`.
 */
import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { pass, simulate, unhindered, type Hindrance } from '../phone.web';
import type { VideoProps } from './video';

declare global {
  interface SimulatedPhone {
    /** Delays loads or makes them fail. Tests read a player's state from its `<video>` element. */
    video: Hindrance;
  }
}

/**
 * A copy, so that changing these fields leaves the shared `unhindered` as it is.
 */
const loading = simulate('video', { ...unhindered });

const POSITION_INTERVAL_MS = 500;

async function load(
  video: HTMLVideoElement,
  url: string,
  startSeconds: number,
  unloaded: AbortSignal,
): Promise<void> {
  video.pause();
  video.src = url;
  // Before the metadata has arrived, the browser keeps this as the position to start from.
  video.currentTime = startSeconds;
  // Whichever of the three events comes first, this removes all the listeners, which would
  // otherwise pile up on the element with each load.
  const listening = new AbortController();
  const { signal } = listening;
  await new Promise((resolve, reject) => {
    unloaded.addEventListener('abort', reject, { signal });
    video.addEventListener('canplay', resolve, { signal });
    video.addEventListener('error', () => reject(new Error('The video cannot be played')), { signal });
  }).finally(() => listening.abort());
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
  const element = useRef<HTMLVideoElement>(null);
  const latestLoad = useRef<AbortController>(null);
  // Without an element `paused` is undefined, which must not count as playing.
  const isPlaying = () => element.current?.paused === false;
  const positionSeconds = () => element.current?.currentTime ?? 0;

  // The timer is set only once, but this calls the `onPosition` of the latest render.
  const reportPosition = useEffectEvent(() => isPlaying() && onPosition?.(positionSeconds()));
  useEffect(() => {
    const timer = setInterval(() => reportPosition(), POSITION_INTERVAL_MS);
    return () => clearInterval(timer);
  }, []);

  useImperativeHandle(ref, () => ({
    async load(url, startSeconds = 0) {
      // Created before the simulated delay, so an `unload` during it stops the load before a
      // source is set.
      const { signal } = (latestLoad.current = new AbortController());
      await pass(loading);
      signal.throwIfAborted();
      if (element.current) await load(element.current, url, startSeconds, signal);
    },
    unload() {
      latestLoad.current?.abort();
      element.current?.removeAttribute('src');
      // Removing the attribute alone doesn't let go of the video; the element must also be told to
      // load again.
      element.current?.load();
    },
    play() {
      // Rejects if the browser blocks sound before the first touch, or if paused before playback starts.
      element.current?.play().catch(() => onPlayingChange?.(isPlaying()));
    },
    pause: () => element.current?.pause(),
    isPlaying,
    positionSeconds,
  }));

  return (
    <View style={[style, { pointerEvents: hasControls ? 'auto' : 'none' }]}>
      <video
        ref={element}
        style={{ position: 'absolute', width: '100%', height: '100%', objectFit: fit }}
        muted={isMuted}
        loop={loops}
        controls={hasControls}
        preload="auto"
        playsInline
        disablePictureInPicture
        onLoadedData={() => onFirstFrame?.()}
        onPlay={() => onPlayingChange?.(true)}
        onPause={() => onPlayingChange?.(false)}
        // Setting a new source cancels a `pause` event that is still queued.
        onEmptied={() => onPlayingChange?.(isPlaying())}
      />
    </View>
  );
}
