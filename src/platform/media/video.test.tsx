import { render } from '@testing-library/react-native';
import { createRef } from 'react';
import { Video, type VideoPlayer } from './video';

type Listener = (event: object) => void;
const mockListeners = new Map<Listener, string>();
const mockPlayer = {
  status: 'idle',
  playing: false,
  currentTime: 0,
  timeUpdateEventInterval: 0,
  pause: jest.fn(),
  async replaceAsync() {
    mockPlayer.status = 'loading';
  },
  addListener(name: string, listener: Listener) {
    mockListeners.set(listener, name);
    return { remove: () => mockListeners.delete(listener) };
  },
};
jest.mock('expo-video', () => ({ useVideoPlayer: () => mockPlayer, VideoView: () => null }));

const emit = (name: string, event: object) =>
  mockListeners.forEach((listened, listener) => listened === name && listener(event));
const settle = () => new Promise((resume) => setTimeout(resume));

test.each([
  ['readyToPlay', 'loaded'],
  ['error', 'failed'],
])('a load waits for the status %s and has then %s', async (status, outcome) => {
  const player = createRef<VideoPlayer>();
  await render(<Video ref={player} isMuted />);
  const ended = jest.fn();
  player.current?.load('https://media.test/tide.mp4', 12).then(
    () => ended('loaded'),
    () => ended('failed'),
  );
  await settle();
  expect(ended).not.toHaveBeenCalled();
  expect(mockPlayer.currentTime).toBe(12);

  emit('statusChange', { status });
  await settle();
  expect(ended.mock.calls).toEqual([[outcome]]);
});

test('a player that stands still reports no position, which would overwrite the saved one', async () => {
  const onPosition = jest.fn();
  await render(<Video ref={null} isMuted onPosition={onPosition} />);
  const clock = [mockPlayer.timeUpdateEventInterval];
  emit('timeUpdate', { currentTime: 0 });
  for (const isPlaying of [true, false]) {
    mockPlayer.playing = isPlaying;
    emit('playingChange', { isPlaying });
    clock.push(mockPlayer.timeUpdateEventInterval);
    emit('timeUpdate', { currentTime: 3 });
  }
  expect(onPosition.mock.calls).toEqual([[3]]);
  expect(clock).toEqual([0, 0.5, 0]);
});
