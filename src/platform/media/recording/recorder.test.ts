/*
 * Drives the recorder with a microphone that the tests work by hand, and checks the PCM conversion
 * on its own. A `start` that gets as far as opening leaves an entry in `inputs`, through which a
 * test opens or fails that input and delivers samples. What the recorder passes on collects in
 * `buffers`, while the WAV bytes reach a mocked `writeCached`, so both can be compared.
 */
import { files } from '../../files/files';
import { fromPcm16, toPcm16 } from './pcm';
import { createRecorder, type OpenInput, type RecordedBuffer } from './recorder';

jest.mock('../../files/files', () => ({ files: { writeCached: jest.fn(async () => 'file:///voice.wav') } }));

/** A recorder whose microphone opens or fails when the test says so. */
function setUp() {
  const close = jest.fn();
  const inputs: { hear: Parameters<OpenInput>[0]; open(): void; fail(error: Error): void }[] = [];
  // The input is recorded while `start` is being called, so `inputs[0]` is there before anything
  // is awaited.
  const recorder = createRecorder(
    (hear) => new Promise((resolve, fail) => inputs.push({ hear, open: () => resolve(close), fail })),
  );
  const buffers: RecordedBuffer[] = [];
  return { recorder, inputs, close, buffers, start: () => recorder.start((buffer) => buffers.push(buffer)) };
}

test('samples become 16 bits, clipped, and come back unchanged', () => {
  // The range is lopsided: 1 gives 32767 but -1 gives -32768. 2 is clipped to 32767, and NaN
  // becomes silence.
  const pcm = toPcm16(Float32Array.of(1, -1, 2, -0.5, NaN, 0.25));
  expect([...new Int16Array(pcm.buffer)]).toEqual([32767, -32768, 32767, -16384, 0, 8192]);
  expect(toPcm16(fromPcm16(pcm.buffer))).toEqual(pcm);
});

test.each([16_000, 48_000, 44_100, 8000])(
  'a device at %d Hz gives buffers and a file at 16 kHz',
  async (rate) => {
    const { recorder, inputs, close, buffers, start } = setUp();
    const started = start();
    inputs[0]?.open();
    await started;
    // A tenth of the rate is 100 ms at any rate: 4410 samples at 44.1 kHz become 1600 at 16 kHz.
    inputs[0]?.hear(new Float32Array(rate / 10).fill(0.5), rate);
    inputs[0]?.hear(new Float32Array(rate / 20).fill(-0.25), rate);

    // 150 ms at 16 kHz are 2400 samples of 2 bytes, so 4800 bytes after the 44 of the WAV header.
    expect(await recorder.stop()).toMatchObject({ durationMs: 150, sizeBytes: 44 + 4800 });
    expect(close).toHaveBeenCalledTimes(1);
    expect(buffers).toMatchObject([
      { durationMs: 100, elapsedMs: 100, rms: 0.5 },
      { durationMs: 50, elapsedMs: 150, rms: 0.25 },
    ]);
    const wav = Buffer.from(jest.mocked(files.writeCached).mock.lastCall?.[2] ?? []);
    // The header's sizes must fit the data: the one at 4 leaves out the first 8 bytes of the file,
    // and the one at 40 counts the samples' bytes alone.
    expect([4, 24, 40].map((offset) => wav.readUInt32LE(offset))).toEqual([36 + 4800, 16_000, 4800]);
    expect(wav.subarray(44)).toEqual(Buffer.concat(buffers.map(({ pcm }) => pcm)));
  },
);

test('a phone without room gives a recording without a file', async () => {
  jest.mocked(files.writeCached).mockRejectedValueOnce(new Error('No space left'));
  const { recorder, inputs, start } = setUp();
  const started = start();
  inputs[0]?.open();
  await started;
  inputs[0]?.hear(new Float32Array(1600), 16_000);
  expect(await recorder.stop()).toMatchObject({ uri: '', durationMs: 100 });
});

test('cancelled while it opens, the microphone is released and nothing is heard', async () => {
  const { recorder, inputs, close, buffers, start } = setUp();
  // `cancel` must not be awaited before the input opens, since it waits for that. It gives up the
  // recording at once, though, so the samples delivered below are dropped.
  const pending = [start(), recorder.cancel()];
  inputs[0]?.open();
  inputs[0]?.hear(new Float32Array(1600), 16_000);
  await Promise.all(pending);
  expect(close).toHaveBeenCalledTimes(1);
  expect(buffers).toEqual([]);
  expect(recorder.isRecording()).toBe(false);
});

test('a failed start frees the recorder, but not from a later recording', async () => {
  const { recorder, inputs, start } = setUp();
  const first = start();
  // The first input is still opening, but the recorder is already free for the second start.
  void recorder.cancel();
  const second = start();
  inputs[0]?.fail(new Error('Busy'));
  await expect(first).rejects.toThrow('Busy');
  // The first failure must clear only its own recording. If it cleared the second, this start
  // would be let through.
  await expect(start()).rejects.toThrow('in use');
  inputs[1]?.fail(new Error('Busy'));
  await expect(second).rejects.toThrow('Busy');
  expect(recorder.isRecording()).toBe(false);
});
