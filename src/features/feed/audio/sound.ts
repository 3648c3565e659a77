import { createStore } from 'zustand';
import { prepareSound } from '@/core/media/playback';
import {
  createAudioPlayer,
  pauseOnLeaving,
  type AudioPlayer,
  type AudioStatus,
} from '@/platform/media/audioPlayer';

interface SoundState {
  status: 'idle' | 'playing' | 'paused' | 'error';
  /** From 0 to 1. */
  progress: number;
}

const AT_START: SoundState = { status: 'idle', progress: 0 };

/** Plays one file. It holds a player of the system only from the first press to the end of the sound. */
export function createSound() {
  const state = createStore<SoundState>(() => AT_START);
  let held: { player: AudioPlayer; unsubscribe: () => void } | null = null;
  /** True from a press on, also while the audio session is still being switched. */
  let isWanted = false;

  const stop = (next = AT_START) => {
    isWanted = false;
    held?.unsubscribe();
    held?.player.pause();
    held?.player.remove();
    held?.player.release();
    held = null;
    state.setState(next);
  };
  const fail = () => stop({ status: 'error', progress: 0 });

  const follow = ({ error, didJustFinish, isBuffering, currentTime, duration }: AudioStatus) => {
    if (error) return fail();
    if (didJustFinish) return stop();
    const { status } = state.getState();
    // Asked, not read from the report: the one that says the file has loaded denies a playing that has begun.
    const playing = held?.player.playing === true;
    // The system pauses too: for a call, or when the headphones are pulled.
    const hasPaused = status === 'playing' && !playing && !isBuffering;
    if (hasPaused) isWanted = false;
    state.setState({
      status: playing ? 'playing' : hasPaused ? 'paused' : status,
      progress: duration > 0 ? currentTime / duration : 0,
    });
  };

  const pause = () => {
    isWanted = false;
    held?.player.pause();
    if (state.getState().status === 'playing') state.setState({ status: 'paused' });
  };

  const open = (uri: string) => {
    const player = createAudioPlayer(uri, { updateInterval: 200 });
    const listening = player.addListener('playbackStatusUpdate', follow);
    const endPausing = pauseOnLeaving({ pause });
    return { player, unsubscribe: () => (listening.remove(), endPausing()) };
  };

  return {
    state,
    isWanted: () => isWanted,
    async play(uri: string) {
      isWanted = true;
      await prepareSound();
      if (!isWanted) return;
      try {
        (held ??= open(uri)).player.play();
      } catch {
        fail();
      }
    },
    pause,
    stop: () => stop(),
  };
}
