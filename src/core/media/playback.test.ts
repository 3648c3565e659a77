/*
 * Drives the media hook through app phases sent by hand and checks what it calls. The mocked app
 * state collects the hook's listeners, which `go` then calls, and the mocked keep-awake collects
 * the tags being held, so the size of `mockTags` tells how many holds are open. Both sets are
 * shared by the tests and empty again when the testing library unmounts the hooks after each test.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { AppPhase } from '@/platform/app/appState';
import { audioSession } from '@/platform/media/audioSession';
import {
  PLAYBACK_AUDIO_MODE,
  useMediaPlaybackLifecycle,
  type MediaLifecycle,
  type VideoLifecycle,
} from './playback';

/**
 * Jest hoists `jest.mock` above these lines and lets a factory refer to outer variables only if
 * their names start with `mock`.
 */
const mockListeners = new Set<(phase: AppPhase) => void>();
const mockTags = new Set<string>();
jest.mock('@/platform/app/appState', () => ({
  appState: {
    subscribe: (listener: (phase: AppPhase) => void) => {
      mockListeners.add(listener);
      return () => mockListeners.delete(listener);
    },
  },
}));
jest.mock('@/platform/media/audioSession', () => ({ audioSession: { setMode: jest.fn(async () => {}) } }));
jest.mock('@/platform/device/keepAwake', () => ({
  keepAwake: {
    hold: (tag: string) => (mockTags.add(tag), () => mockTags.delete(tag)),
  },
}));

const mount = (initialProps: MediaLifecycle) =>
  renderHook((media: MediaLifecycle) => useMediaPlaybackLifecycle(media), { initialProps });
const go = (...phases: AppPhase[]) => {
  // The copy keeps the loop stable if a listener subscribes or unsubscribes while it runs.
  for (const phase of phases) for (const listener of [...mockListeners]) listener(phase);
};

/** A video that the hook pauses and resumes, and a recorder that drops its recording when told. */
function media() {
  const calls: string[] = [];
  const video: VideoLifecycle & { playing: boolean } = {
    kind: 'video',
    // Reads the original object, so copies made with a spread share one `playing` state.
    isPlaying: () => video.playing,
    playing: true,
    onPauseForInactive: () => {
      video.playing = false;
      calls.push('pause');
    },
    onResumeFromInactive: () => {
      video.playing = true;
      calls.push('resume');
    },
  };
  const recording: MediaLifecycle = {
    kind: 'voice-recording',
    onInactive: () => void calls.push('cancel'),
  };
  return { calls, video, recording };
}

it('pauses a playing video once and resumes it on return', async () => {
  const { calls, video } = media();
  await mount(video);
  // 'inactive' already pauses the video, so 'background' finds it stopped and doesn't pause it
  // again.
  go('inactive', 'background', 'active');
  expect(calls).toEqual(['pause', 'resume']);

  video.playing = false; // the user pauses it
  go('background', 'active');
  expect(calls).toEqual(['pause', 'resume']);
});

it('leaves media alone that is not live, and forgets a pause it did not end', async () => {
  const { calls, video } = media();
  const { rerender } = await mount(video);
  go('background');
  await rerender({ ...video, active: false });
  // The video isn't live on this return, so it isn't resumed, but the pause is still forgotten.
  // Otherwise the last 'active' below would add a 'resume'.
  go('active');
  await rerender({ ...video, active: true });
  go('background', 'active');
  expect(calls).toEqual(['pause']);
});

it('tells a recording once for each absence, also when it ended during the last, and not for a glance elsewhere', async () => {
  const { calls, recording } = media();
  const { rerender } = await mount(recording);
  go('inactive', 'active');
  expect(calls).toEqual([]);
  go('inactive', 'background');
  await rerender({ ...recording, active: false });
  // This return must reset the hook's flag even though the recording is over, or the next absence
  // would go unreported.
  go('active');
  await rerender(recording);
  go('background');
  expect(calls).toEqual(['cancel', 'cancel']);
});

it('keeps the screen on for each recording of its own', async () => {
  const { recording } = media();
  const first = await mount(recording);
  const second = await mount(recording);
  // Equal props still give two tags, as each contains its hook's `useId`; ending one recording
  // therefore can't release the other's hold.
  expect(mockTags.size).toBe(2);
  await first.rerender({ ...recording, active: false });
  expect(mockTags.size).toBe(1);
  await second.unmount();
  await act(async () => {});
  expect(mockTags.size).toBe(0);
});

it('keeps the screen on while a sound plays, also one that must not touch the audio mode', async () => {
  // For audio, `active` governs only the audio mode, while `isPlaying` alone keeps the screen on.
  const { rerender } = await mount({ kind: 'audio', active: false, isPlaying: true });
  expect(mockTags.size).toBe(1);
  await rerender({ kind: 'audio', active: false, isPlaying: false });
  expect(mockTags.size).toBe(0);
});

it('switches to playback whenever audio becomes live', async () => {
  const { rerender } = await mount({ kind: 'audio', active: false, isPlaying: false });
  // This file doesn't reset the mock between tests, so no earlier test may mount live audio.
  expect(audioSession.setMode).not.toHaveBeenCalled();
  await rerender({ kind: 'audio', isPlaying: false });
  expect(audioSession.setMode).toHaveBeenCalledWith(PLAYBACK_AUDIO_MODE);
});
