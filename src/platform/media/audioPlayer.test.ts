/*
 * Runs the real `useAudioPlayer` against a mocked audio library and mocked app phases. It needs
 * Android as the platform, since `pauseOnLeaving` subscribes nowhere else.
 */
import { renderHook } from '@testing-library/react-native';
import type { AppPhase } from '../app/appState';
import { useAudioPlayer } from './audioPlayer';

/**
 * Jest lifts `jest.mock` above the imports and lets its factories use outer variables only if
 * their names begin with "mock".
 */
const mockListeners = new Set<(phase: AppPhase) => void>();
const mockPause = jest.fn();
jest.unmock('@/platform/media/audioPlayer');
jest.mock('expo-audio', () => ({ useAudioPlayer: () => ({ pause: mockPause }) }));
jest.mock('../app/appState', () => ({
  appState: {
    subscribe: (listener: (phase: AppPhase) => void) => {
      mockListeners.add(listener);
      return () => mockListeners.delete(listener);
    },
  },
}));

test('a sound is paused as the app leaves, and its player left alone once it is released', async () => {
  const { unmount } = await renderHook(() => useAudioPlayer('https://media.test/hum.wav', 180));
  const leave = () => mockListeners.forEach((listener) => listener('background'));
  leave();
  expect(mockPause).toHaveBeenCalledTimes(1);
  await unmount();
  // Unmounting has removed the listener, so this second leave reaches nobody and the count stays
  // at 1.
  leave();
  expect(mockPause).toHaveBeenCalledTimes(1);
});
