import { useIsFocused } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { useStore } from 'zustand';
import { getData } from '@/core/api/loadState';
import { useLoad } from '@/core/lists/useLoad';
import { useMediaPlaybackLifecycle } from '@/core/media/playback';
import { playsOriginal, toFileUri } from '@/platform/media/fileUri';
import { readWaveform } from '@/platform/media/waveform';
import { prepareAudioPathForWaveform } from './audioFile';
import { createSound } from './sound';

export type AudioPlayerStatus = 'loading' | 'idle' | 'playing' | 'paused' | 'error';

/** More than any phone has room for, so that a new width needs no new reading. */
const MEASURED_BARS = 240;

/** A sound with its waveform. It pauses with its screen, and goes on when the screen is back. */
export function useWaveformPlayer(mediaUrl: string, externalPaused: boolean) {
  const isFocused = useIsFocused();
  const [sound] = useState(createSound);
  const playback = useStore(sound.state);
  useMediaPlaybackLifecycle({ kind: 'audio', isPlaying: playback.status === 'playing' });

  const { result } = useLoad({
    key: mediaUrl,
    async load({ signal }) {
      const path = await prepareAudioPathForWaveform(mediaUrl).catch((error: unknown) => {
        // A full phone has no room for the copy.
        if (playsOriginal()) return null;
        throw error;
      });
      const levels = path === null || signal.aborted ? [] : await readWaveform(path, MEASURED_BARS, signal);
      return { uri: toFileUri(path === null || playsOriginal() ? mediaUrl : path), levels };
    },
  });
  const file = getData(result);
  const uri = file?.uri;

  const resumes = useRef(false);
  useEffect(
    () => () => {
      resumes.current = false;
      sound.stop();
    },
    [sound, uri],
  );

  // Before the pause from outside: a feed sets that too when it loses the focus, and then the sound is to come back.
  useEffect(() => {
    if (!isFocused) {
      resumes.current = sound.isWanted();
      sound.pause();
    } else if (resumes.current && uri) {
      resumes.current = false;
      void sound.play(uri);
    }
  }, [sound, uri, isFocused]);

  useEffect(() => {
    if (externalPaused) sound.pause();
  }, [sound, externalPaused]);

  const status: AudioPlayerStatus = result.kind === 'success' ? playback.status : result.kind;
  return {
    status,
    levels: file?.levels ?? [],
    progress: playback.progress,
    toggle() {
      if (status === 'playing') sound.pause();
      else if (uri) void sound.play(uri);
    },
  };
}
