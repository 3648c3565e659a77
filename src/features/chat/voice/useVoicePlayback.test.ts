import { act, renderHook } from '@testing-library/react-native';
import { useAudioPlayer } from '@/platform/media/audioPlayer';
import { useVoicePlayback } from './useVoicePlayback';

const data = {
  sourceUrl: 'https://media.test/hum.wav',
  durationSeconds: 3,
  waveform: null,
  storageRef: null,
};

test('a message that could not be loaded is loaded again at the next press, once', async () => {
  const player = jest.mocked(useAudioPlayer('', 0));
  const { result } = await renderHook(() => useVoicePlayback('1', data));
  const press = () => act(async () => result.current.toggle());
  const report = player.addListener.mock.lastCall?.[1] as (status: { error: string | null }) => void;

  await press();
  expect(player.replace).not.toHaveBeenCalled();
  report({ error: 'No connection' });
  report({ error: null });
  await press();
  await press();
  expect(player.replace.mock.calls).toEqual([[data.sourceUrl]]);
  expect(player.play).toHaveBeenCalledTimes(3);
});
