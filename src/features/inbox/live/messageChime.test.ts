/*
 * Checks the chime at two levels: the bytes of the generated sound, and when the alert really
 * creates a player. The file cache is replaced by a small object the tests can fill or make fail.
 * The time of the last attempt lives in the tested module and carries over between tests.
 */
import { createAudioPlayer } from '@/platform/media/audioPlayer';
import { audioSession } from '@/platform/media/audioSession';
import { microphone } from '@/platform/media/recording/microphone';
import { createSystemLikeMessageChimeWav } from './chimeSound';
import { playMessageEntryAlert } from './messageChime';

/**
 * Jest lifts `jest.mock` above the imports and lets its factory use only outside variables whose
 * names begin with `mock`, so the prefix must stay.
 */
const mockCache = { isFull: false, file: null as string | null, writes: 0 };
jest.mock('@/platform/files/files', () => ({
  files: {
    findCached: () => mockCache.file,
    async writeCached(folder: string, name: string) {
      mockCache.writes += 1;
      if (mockCache.isFull) throw new Error('The phone is full');
      return (mockCache.file = `file:///${folder}/${name}`);
    },
  },
}));

it('is two tones with a pause between them', () => {
  const bytes = createSystemLikeMessageChimeWav();
  expect(bytes).toHaveLength(24_740);
  const file = new DataView(bytes.buffer);
  // Both sizes follow from the length: 24,740 less the first 8 bytes is 24,732, and less the 44
  // byte header it is 24,696, or 12,348 samples of 2 bytes.
  expect([file.getUint32(4, true), file.getUint32(40, true)]).toEqual([24_732, 24_696]);

  const loudest = (from: number, to: number) => {
    const samples = new Int16Array(bytes.buffer, 44).subarray(from * 22_050, to * 22_050);
    return samples.reduce((peak, sample) => Math.max(peak, Math.abs(sample)), 0);
  };
  // The first tone ends at 0.2 s and the second runs from 0.24 to 0.48 s, so both windows must be
  // pure zeros.
  expect([loudest(0.201, 0.24), loudest(0.481, 0.56)]).toEqual([0, 0]);
  expect(loudest(0, 0.05)).toBeGreaterThan(7000);
  expect(loudest(0.24, 0.3)).toBeGreaterThan(7000);
});

it('is silent while a voice message is being recorded', async () => {
  jest.mocked(microphone.isRecording).mockReturnValueOnce(true);
  await playMessageEntryAlert();
  expect(audioSession.setMode).not.toHaveBeenCalled();
  expect(createAudioPlayer).not.toHaveBeenCalled();
});

it('plays at most once in 2.5 seconds, and again after the file could not be written', async () => {
  jest.useFakeTimers();
  const played = async (afterMs: number) => {
    jest.advanceTimersByTime(afterMs);
    await playMessageEntryAlert();
    return jest.mocked(createAudioPlayer).mock.calls.length;
  };
  // The failed attempt starts the pause too: 2,499 ms later is still too early, and 1 ms more
  // plays.
  mockCache.isFull = true;
  expect(await played(0)).toBe(0);
  mockCache.isFull = false;
  expect(await played(2499)).toBe(0);
  expect(await played(1)).toBe(1);
  expect(await played(1000)).toBe(1);
  expect(await played(1500)).toBe(2);
  // One write failed and one succeeded; the second chime found the file in the cache.
  expect(mockCache.writes).toBe(2);

  jest.advanceTimersByTime(1200);
  for (const { value: player } of jest.mocked(createAudioPlayer).mock.results) {
    expect(player.remove).toHaveBeenCalledTimes(1);
    expect(player.release).toHaveBeenCalledTimes(1);
  }
  jest.useRealTimers();
});
