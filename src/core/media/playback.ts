import { useEffect, useEffectEvent, useId } from 'react';
import { appState } from '@/platform/app/appState';
import { keepAwake } from '@/platform/device/keepAwake';
import { audioSession, type AudioSessionMode } from '@/platform/media/audioSession';

export const PLAYBACK_AUDIO_MODE: AudioSessionMode = {
  playsInSilentMode: true,
  interruptionMode: 'duckOthers',
  allowsRecording: false,
  shouldPlayInBackground: false,
  shouldRouteThroughEarpiece: false,
};
export const RECORDING_AUDIO_MODE: AudioSessionMode = { ...PLAYBACK_AUDIO_MODE, allowsRecording: true };

/** Call right before playing any sound. Callers may ignore a failure and play anyway. */
export const ensurePlaybackAudioMode = (): Promise<void> => audioSession.setMode(PLAYBACK_AUDIO_MODE);

/** The same for callers that ignore failures: it never rejects. */
export const prepareSound = (): Promise<void> => ensurePlaybackAudioMode().catch(() => undefined);

/** Await this before the microphone starts, or nothing is recorded. */
export const ensureRecordingAudioMode = (): Promise<void> => audioSession.setMode(RECORDING_AUDIO_MODE);

interface MediaOptions {
  /** Whether the media is in use now; true by default. */
  active?: boolean;
}
export interface AudioLifecycle extends MediaOptions {
  kind: 'audio';
  /** Keeps the screen on, as the sound would end with it. */
  isPlaying: boolean;
}
export interface VideoLifecycle extends MediaOptions {
  kind: 'video';
  isPlaying: () => boolean;
  onPauseForInactive: () => void;
  onResumeFromInactive: () => void;
}
export interface VoiceRecordingLifecycle extends MediaOptions {
  kind: 'voice-recording';
  /** Keeps the screen on while active; true by default. */
  keepAwake?: boolean;
  /** Called once each time the app leaves the screen. A glance at an iPhone's Control Centre doesn't count. */
  onInactive: () => void;
}
export type MediaLifecycle = AudioLifecycle | VideoLifecycle | VoiceRecordingLifecycle;

const ignore = () => {};

/**
 * Shared by all players and the voice recorder: sets the audio mode, keeps the screen on, and pauses or ends
 * the media when the app leaves the foreground.
 */
export function useMediaPlaybackLifecycle(media: MediaLifecycle): void {
  const { kind, active = true } = media;
  const instance = useId();

  const playsAudio = kind === 'audio' && active;
  useEffect(() => {
    if (playsAudio) ensurePlaybackAudioMode().catch(ignore);
  }, [playsAudio]);

  const keepsAwake =
    media.kind === 'audio'
      ? media.isPlaying
      : media.kind === 'voice-recording' && active && media.keepAwake !== false;
  useEffect(() => {
    if (!keepsAwake) return undefined;
    return keepAwake.hold(`kestova-media-lifecycle:${instance}`);
  }, [keepsAwake, instance]);

  const current = useEffectEvent(() => media);
  useEffect(() => {
    if (kind === 'audio') return;
    let wasPaused = false;
    let wasTold = false;
    return appState.subscribe((phase) => {
      const now = current();
      const isActive = now.active !== false;
      if (phase !== 'active') {
        if (now.kind === 'video' && isActive && now.isPlaying()) {
          wasPaused = true;
          now.onPauseForInactive();
        } else if (now.kind === 'voice-recording' && phase === 'background' && isActive && !wasTold) {
          wasTold = true;
          now.onInactive();
        }
        return;
      }
      // Reset both on return, even if the media is no longer active: they only concern this one absence.
      const resumes = wasPaused && isActive;
      wasPaused = false;
      wasTold = false;
      if (resumes && now.kind === 'video') now.onResumeFromInactive();
    });
  }, [kind]);
}
