/*
 * Runs the real microphone module on a fake stream and mostly on fake timers, to check its
 * restarts after silence, its closing and its hold on the audio session. All tests share
 * `mockStream`, so its call counts carry over unless they are cleared.
 */
import { holdAudioSession } from '../audioPlayer';
import { microphone } from './microphone';

type Listener = (buffer: { data: ArrayBuffer; sampleRate: number }) => void;
const mockStream = {
  hear: (() => {}) as Listener,
  // Keeps the listener of the input opened last, so that a test can send buffers through `hear`.
  addListener(_: string, listener: Listener) {
    mockStream.hear = listener;
    return { remove: () => {} };
  },
  start: jest.fn(async () => {}),
  stop: jest.fn(),
  release: jest.fn(),
};
jest.unmock('@/platform/media/recording/microphone');
jest.mock('expo-audio', () => ({ AudioModule: { AudioStream: jest.fn(() => mockStream) } }));
jest.mock('../../files/files', () => ({ files: { writeCached: async () => 'file:///voice.wav' } }));

test('a microphone that falls silent is started until it hears again, and closed only when that is over', async () => {
  jest.useFakeTimers();
  const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);
  // 1,600 samples at 16,000 a second are 100 ms of sound.
  const hear = () => mockStream.hear({ data: new Int16Array(1600).buffer, sampleRate: 16_000 });
  await microphone.start(() => {});
  await pass(1900);
  // Sound after 1,900 ms restarts the wait of 2,000 ms, so the next 1,900 ms pass without a
  // restart.
  hear();
  await pass(1900);
  expect(mockStream.start).toHaveBeenCalledTimes(1);

  // The wait ends 100 ms into the next step and the restart fails. That begins another wait, which
  // ends at 2,100 ms with the third start.
  mockStream.start.mockRejectedValueOnce(new Error('A call has it'));
  await pass(2100);
  expect(mockStream.start).toHaveBeenCalledTimes(3);
  hear();

  let finishStart = () => {};
  // Holds the fourth start open, so that `stop` comes in the middle of it.
  mockStream.start.mockReturnValueOnce(new Promise<void>((resolve) => (finishStart = resolve)));
  await pass(2000);
  const stopped = microphone.stop();
  await pass(0);
  expect(mockStream.release).not.toHaveBeenCalled();
  finishStart();
  // Two buffers of 100 ms were heard.
  expect(await stopped).toMatchObject({ durationMs: 200 });
  // Closing awaits the restart, including the timer set after it, and then clears that timer.
  // Otherwise a fifth start would follow here.
  await pass(10_000);
  expect(mockStream.start).toHaveBeenCalledTimes(4);
  jest.useRealTimers();
});

test('a microphone that was silent for as long as an answered call stays off', async () => {
  jest.useFakeTimers();
  await microphone.start(() => {});
  mockStream.start.mockClear().mockRejectedValue(new Error('A call has it'));
  // One attempt every 2,000 ms makes 20 in 40 seconds, which uses up `MAX_RESTARTS`.
  await jest.advanceTimersByTimeAsync(40_000);
  expect(mockStream.start).toHaveBeenCalledTimes(20);
  // From here a start would succeed, so the zero below shows that none is tried.
  mockStream.start.mockReset().mockResolvedValue();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(mockStream.start).not.toHaveBeenCalled();
  expect(await microphone.stop()).toMatchObject({ durationMs: 0 });
  jest.useRealTimers();
});

test('the audio session is held once the microphone has started, and never if it fails to', async () => {
  const release = jest.fn();
  const hold = jest.mocked(holdAudioSession).mockClear().mockReturnValue(release);
  mockStream.start.mockRejectedValueOnce(new Error('A call has it'));
  await expect(microphone.start(() => {})).rejects.toThrow('A call has it');
  expect(hold).not.toHaveBeenCalled();

  // Runs at the very moment the stream starts. If the session were already held, the failed
  // expectation would reject `start` and fail the test.
  mockStream.start.mockImplementationOnce(async () => expect(hold).not.toHaveBeenCalled());
  await microphone.start(() => {});
  expect(hold).toHaveBeenCalledTimes(1);
  expect(release).not.toHaveBeenCalled();
  await microphone.cancel();
  expect(release).toHaveBeenCalledTimes(1);
});
