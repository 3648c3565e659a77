import { useEvent, useEventListener } from 'expo';
import type { VideoPlayer } from 'expo-video';
import { useEffect, useEffectEvent, useState } from 'react';

/** A video that loops stands still for a moment before it starts over. */
const PAUSE_COUNTS_AFTER_MS = 300;

/**
 * Whether a video plays for its viewer, as one does that waits for data or starts over. What the app wants is set
 * at once; the system may pause it, too.
 */
export function usePlaying(player: VideoPlayer, onChange?: (isPlaying: boolean) => void) {
  const [isPlaying, setPlaying] = useState(false);
  const [isMoving, setMoving] = useState(false);
  const isWaiting = useEvent(player, 'statusChange')?.status === 'loading';
  useEventListener(player, 'playingChange', (now) => {
    setMoving(now.isPlaying);
    if (now.isPlaying) setPlaying(true);
  });
  // A film that fails before it has started reports no stop.
  useEventListener(player, 'statusChange', ({ status }) => status === 'error' && setMoving(false));

  const isStill = isPlaying && !isMoving && !isWaiting;
  useEffect(() => {
    if (!isStill) return undefined;
    const timer = setTimeout(() => setPlaying(false), PAUSE_COUNTS_AFTER_MS);
    return () => clearTimeout(timer);
  }, [isStill]);

  const tell = useEffectEvent((now: boolean) => onChange?.(now));
  useEffect(() => {
    if (!isPlaying) return undefined;
    tell(true);
    return () => tell(false);
  }, [isPlaying]);

  return {
    isPlaying,
    isMoving,
    setPlaying(now: boolean) {
      setPlaying(now);
      // A start may take longer, such as with wireless headphones, and is no pause. A failed player never starts.
      setMoving(now && player.status === 'readyToPlay');
    },
  };
}
