import { act, renderHook } from '@testing-library/react-native';
import { useAudioPlayer, useAudioPlayerStatus } from '@/platform/media/audioPlayer';
import { useVoicePlayback } from './useVoicePlayback';

let mockAbove: string | null = null;
jest.mock('expo-router', () => ({
  useIsFocused: () => mockAbove === null,
  useRootNavigationState: () => ({
    index: mockAbove ? 1 : 0,
    routes: [{ name: 'chat/[agentId]/index' }, ...(mockAbove ? [{ name: mockAbove }] : [])],
  }),
}));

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

test('a playing message gives way to another page, but not to a sheet', async () => {
  const player = jest.mocked(useAudioPlayer('', 0));
  const { result, rerender } = await renderHook(() => useVoicePlayback('1', data));
  await act(async () => result.current.toggle());
  const status = jest.mocked(useAudioPlayerStatus);
  status.mockReturnValue({ ...status('' as never), playing: true });
  for (const [route, pauses] of [
    ['token-transfer', 0],
    ['image-preview', 1],
  ] as const) {
    mockAbove = route;
    await rerender({});
    expect([route, player.pause.mock.calls.length]).toEqual([route, pauses]);
  }
});
