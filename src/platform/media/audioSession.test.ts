/*
 * Checks when `setMode` passes a mode on to the library and when it skips it. The steps build on
 * each other, because the module remembers the last mode between calls.
 */
import { setAudioModeAsync } from 'expo-audio';
import { audioSession } from './audioSession';

jest.unmock('@/platform/media/audioSession');
jest.mock('expo-audio', () => ({ setAudioModeAsync: jest.fn(async () => undefined) }));

test('Android is told a mode only once it differs, as each time switches the loudspeaker on', async () => {
  const playback = {
    playsInSilentMode: true,
    interruptionMode: 'duckOthers',
    allowsRecording: false,
    shouldPlayInBackground: false,
    shouldRouteThroughEarpiece: false,
  } as const;
  const told = jest.mocked(setAudioModeAsync);
  // A mode is remembered only after the library has accepted it. The rejected one is therefore
  // sent again by the next call, which makes two calls in all.
  told.mockRejectedValueOnce(new Error('Not now'));
  await expect(audioSession.setMode(playback)).rejects.toThrow('Not now');
  await audioSession.setMode(playback);
  // The comparison leaves `allowsRecording` out, so neither this call nor the next one gets
  // through.
  await audioSession.setMode({ ...playback, allowsRecording: true });
  await audioSession.setMode(playback);
  expect(told).toHaveBeenCalledTimes(2);
  await audioSession.setMode({ ...playback, interruptionMode: 'mixWithOthers' });
  expect(told).toHaveBeenCalledTimes(3);
});
