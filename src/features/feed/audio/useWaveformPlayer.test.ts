/*
 * Checks a failed download on two platforms: one plays the original address instead, the other
 * ends in an error.
 */
import { act, renderHook } from '@testing-library/react-native';
import { Platform } from 'react-native';
import { files } from '@/platform/files/files';
import { createAudioPlayer } from '@/platform/media/audioPlayer';
import { useWaveformPlayer } from './useWaveformPlayer';

jest.mock('expo-router', () => ({ useIsFocused: () => true }));

const URL = 'https://media.test/hum.mp3';

test.each([
  ['ios', 'idle', [URL]],
  ['android', 'error', []],
] as const)('without room for its copy a sound on %s is %s', async (os, status, played) => {
  jest.replaceProperty(Platform, 'OS', os);
  jest.spyOn(files, 'downloadCached').mockRejectedValue(new Error('No space left on device'));
  // Clears the calls of the former row, which would otherwise be counted in this one.
  jest.mocked(createAudioPlayer).mockClear();
  const { result } = await renderHook(() => useWaveformPlayer(URL, false));
  expect(result.current.status).toBe(status);
  // After an error there is no uri, so the press creates no player.
  await act(async () => result.current.toggle());
  expect(jest.mocked(createAudioPlayer).mock.calls.map(([source]) => source)).toEqual(played);
});
