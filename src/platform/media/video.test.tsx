/*
 * Runs the native `Video` on a mock player whose events the tests emit by hand. Rendering
 * subscribes the component's listeners, `emit` calls those of one event, and the tests then look
 * at the handle, the callbacks and the player's fields. There is one mock player for the whole
 * run, so its status, position and volume carry over, and a test sets the ones it depends on.
 */
import { act, render } from '@testing-library/react-native';
import { createRef } from 'react';
import { Platform } from 'react-native';
import { holdAudioSession } from './audioPlayer';
import { audioSession } from './audioSession';
import { microphone } from './recording/microphone';
import { Video, type VideoPlayer } from './video';

type Listener = (event: object) => void;
/**
 * Keyed by the listener, so removal needs no event name. A function that listened to two events
 * would keep only the later one.
 */
const mockListeners = new Map<Listener, string>();
/**
 * Jest lets a mock factory use outer variables only if their names begin with `mock`. Replacing
 * the source sets `loading`, so a load can't succeed on a status left by an earlier test.
 */
const mockPlayer = {
  status: 'idle',
  playing: false,
  currentTime: 0,
  timeUpdateEventInterval: 0,
  volume: 1,
  play: jest.fn(),
  pause: jest.fn(),
  replaceAsync: jest.fn(async () => void (mockPlayer.status = 'loading')),
  addListener(name: string, listener: Listener) {
    mockListeners.set(listener, name);
    return { remove: () => mockListeners.delete(listener) };
  },
};
jest.mock('expo-video', () => ({ useVideoPlayer: () => mockPlayer, VideoView: () => null }));

/**
 * Waits until React has applied the updates. It leaves the player's own fields alone, so a test
 * must also set `status` or `playing` where the component reads them from the player.
 */
const emit = (name: string, event: object) =>
  act(async () => mockListeners.forEach((listened, listener) => listened === name && listener(event)));
/**
 * Lets the promise callbacks that are already due run first. It needs real timers.
 */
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
  // By now `replaceAsync` has resolved and the start position is set, yet the load must still be
  // pending.
  await settle();
  expect(ended).not.toHaveBeenCalled();
  expect(mockPlayer.currentTime).toBe(12);

  await emit('statusChange', { status });
  await settle();
  expect(ended.mock.calls).toEqual([[outcome]]);
});

test('letting go of a video ends the load under way, which then seeks no more', async () => {
  const player = createRef<VideoPlayer>();
  await render(<Video ref={player} isMuted />);
  // The test before leaves 12 here, which would hide a seek.
  mockPlayer.currentTime = 0;
  const load = player.current?.load('https://media.test/tide.mp4', 12);
  // Comes before the callback of `replaceAsync` has run, which must then see the abort and not set
  // the position to 12.
  player.current?.unload();
  await expect(load).rejects.toThrow('unloaded');
  expect(mockPlayer.replaceAsync).toHaveBeenLastCalledWith(null);
  expect(mockPlayer.currentTime).toBe(0);
});

test('a player that stands still reports no position, which would overwrite the saved one', async () => {
  const onPosition = jest.fn();
  await render(<Video ref={null} isMuted onPosition={onPosition} />);
  const clock = [mockPlayer.timeUpdateEventInterval];
  await emit('timeUpdate', { currentTime: 0 });
  // While playing, the interval is 0.5 and position 3 is reported. After the stop the interval is
  // 0 and the same update is ignored, which leaves one call in all.
  for (const isPlaying of [true, false]) {
    mockPlayer.playing = isPlaying;
    await emit('playingChange', { isPlaying });
    clock.push(mockPlayer.timeUpdateEventInterval);
    await emit('timeUpdate', { currentTime: 3 });
  }
  expect(onPosition.mock.calls).toEqual([[3]]);
  expect(clock).toEqual([0, 0.5, 0]);
});

test('a video that waits for data or starts over still plays; one that the system pauses or that ends does not', async () => {
  jest.useFakeTimers();
  const player = createRef<VideoPlayer>();
  const onPlayingChange = jest.fn();
  await render(<Video ref={player} isMuted onPlayingChange={onPlayingChange} />);
  const moves = (isPlaying: boolean) => emit('playingChange', { isPlaying });
  // Sets the status on the player as well, because `setPlaying` reads it there and not from the
  // event.
  const becomes = (status: string) => emit('statusChange', { status: (mockPlayer.status = status) });
  const pass = (ms: number) => act(async () => jest.advanceTimersByTime(ms));
  const told = () => onPlayingChange.mock.calls.flat();

  await becomes('readyToPlay');
  await act(async () => player.current?.play());
  await moves(true);
  await moves(false);
  // 200 ms is less than the 300 that count as a pause, and moving again clears the timer.
  await pass(200);
  await moves(true);
  // While the player loads, standing still doesn't count, however long it takes.
  await becomes('loading');
  await moves(false);
  await pass(5000);
  expect(player.current?.isPlaying()).toBe(true);
  expect(told()).toEqual([true]);

  await act(async () => player.current?.pause());
  expect(told()).toEqual([true, false]);
  await becomes('readyToPlay');
  await act(async () => player.current?.play());
  // No `playingChange` has come yet, but a ready player is taken to be moving from `play` on, so
  // the slow start is no pause.
  await pass(1000);
  await moves(true);
  await moves(false);
  await pass(300);
  expect(told()).toEqual([true, false, true, false]);

  // It fails before it has started, and again.
  await act(async () => player.current?.play());
  await becomes('error');
  await pass(300);
  expect(player.current?.isPlaying()).toBe(false);
  // The status is still `error`, so this start isn't taken for motion and ends after the same 300
  // ms.
  await act(async () => player.current?.play());
  await pass(300);
  expect(player.current?.isPlaying()).toBe(false);

  await moves(true);
  await becomes('loading');
  await moves(false);
  // The player still waits for data here, so no timer would end this; only `playToEnd` does.
  await emit('playToEnd', {});
  expect(player.current?.isPlaying()).toBe(false);
  jest.useRealTimers();
});

test('a volume that has stayed low is raised, but not one that is just being lowered', async () => {
  await render(<Video ref={null} isMuted />);
  mockPlayer.volume = 0.5;
  // The first update only notes that the volume is low. The second finds it low again and raises
  // it from 0.5 to 1.
  await emit('timeUpdate', { currentTime: 1 });
  expect(mockPlayer.volume).toBe(0.5);
  await emit('timeUpdate', { currentTime: 1.5 });
  expect(mockPlayer.volume).toBe(1);
});

test.each([
  ['a silent film lets other sound be', true, false, ['mixWithOthers', 'held']],
  ['a recording keeps its mode', true, true, ['held']],
  ['a film with sound keeps its mode', false, false, ['held']],
])("%s before an iPhone's audio session is held", async (_, isMuted, isRecording, steps) => {
  jest.replaceProperty(Platform, 'OS', 'ios');
  const taken: string[] = [];
  jest.mocked(microphone.isRecording).mockReturnValue(isRecording);
  jest.mocked(audioSession.setMode).mockImplementation(async ({ interruptionMode }) => {
    // The delay would let a session that is held too early come first in `taken`.
    await settle();
    taken.push(interruptionMode);
  });
  jest.mocked(holdAudioSession).mockImplementation(() => (taken.push('held'), () => undefined));
  const player = createRef<VideoPlayer>();
  await render(<Video ref={player} isMuted={isMuted} />);
  await act(async () => player.current?.play());
  await act(settle);
  expect(taken).toEqual(steps);
});
