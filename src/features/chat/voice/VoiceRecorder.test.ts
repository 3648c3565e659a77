import { digest } from 'expo-crypto';
import { ApiException } from '@/core/api/request/errors';
import { uploadPickedMaterial } from '@/core/api/upload/material';
import * as uploads from '@/core/api/upload/uploads';
import { wait } from '@/core/commands/wait';
import { audioSession } from '@/platform/media/audioSession';
import { microphone } from '@/platform/media/recording/microphone';
import { readWaveform } from '@/platform/media/waveform';
import { VoiceRecorder } from './VoiceRecorder';

jest.mock('expo-crypto', () => ({ randomUUID: () => 'take', digest: jest.fn(), CryptoDigestAlgorithm: {} }));
jest.mock('@/core/analytics/analytics', () => ({ analytics: { track: jest.fn() } }));
jest.mock('@/core/api/upload/material', () => ({
  uploadPickedMaterial: jest.fn(async () => ({ chatMaterialData: { materialId: '7', sourceUrl: 'whole' } })),
}));
jest.mock('@/core/api/upload/uploads', () => ({
  initiateVoiceUploadSession: jest.fn(async () => ({ sessionId: 's1' })),
  uploadVoiceSessionChunk: jest.fn(async () => undefined),
  finalizeVoiceUploadSession: jest.fn(async () => ({ chatVoiceData: { sourceUrl: 'joined' } })),
  abortVoiceUploadSession: jest.fn(async () => undefined),
}));
/**
 * Holds the tags that keep the screen on at the moment. Jest lifts the mock factories above this
 * line and lets them use an outer variable only if its name begins with "mock".
 */
const mockScreen = new Set<string>();
jest.mock('@/platform/device/keepAwake', () => ({
  keepAwake: {
    // Adds the tag and returns the function that releases it.
    hold: (tag: string) => (mockScreen.add(tag), () => mockScreen.delete(tag)),
  },
}));
jest.mock('@/platform/media/audioSession');
jest.mock('@/platform/media/recording/microphone');
jest.mock('@/platform/media/waveform', () => ({ readWaveform: jest.fn(async () => [0.1]) }));

const server = jest.mocked(uploads);
const device = jest.mocked(microphone);
const posted = () => server.uploadVoiceSessionChunk.mock.calls.map(([, chunk]) => chunk);
/**
 * Where each posted chunk lies in the recording. A chunk that is sent again is listed again.
 */
const places = () => posted().map(({ sequence, startMs, durationMs }) => [sequence, startMs, durationMs]);

beforeEach(() => {
  // Clears the calls but not the implementations, so a `Once` answer that a test leaves unused
  // would reach the next test.
  jest.clearAllMocks();
  // These bytes are "0aff" in hex; the 10 shows that a single digit gets its leading zero.
  jest.mocked(digest).mockResolvedValue(Uint8Array.of(10, 255).buffer);
});

/** The stand-in microphone's file is one second long. */
async function record(...durationsMs: number[]) {
  const recorder = new VoiceRecorder();
  await recorder.start('1');
  await speak(...durationsMs);
  return recorder;
}

async function speak(...durationsMs: number[]) {
  for (const durationMs of durationsMs) {
    // 32 bytes for each millisecond, so a buffer of 1000 ms has the 32,000 bytes that the first
    // test expects.
    const pcm = new Uint8Array(durationMs * 32).fill(255);
    device.start.mock.lastCall?.[0]({ pcm, durationMs, rms: 0.1, elapsedMs: 0 });
    // Gives the upload that this buffer set off a turn before the next buffer comes.
    await wait();
  }
}

test('a refused chunk is told until it has arrived, before the later ones, and the rest follows at the end', async () => {
  server.uploadVoiceSessionChunk.mockRejectedValueOnce(new ApiException(503, 'BUSY', 'Busy.'));
  const recorder = await record(500, 500);
  expect(recorder.store.getState()).toMatchObject({ mode: 'recording', error: 'Busy.' });
  await speak(1000, 50, 50);
  expect(recorder.store.getState()).toMatchObject({ mode: 'recording', error: null });

  const draft = await recorder.stopForSend();
  expect(await draft?.finalize()).toEqual({ sourceUrl: 'joined' });
  // The refused chunk goes out twice with the same number and place. The 1000 and 50 ms spoken
  // next form one chunk, and the last 50 ms wait for the end: 1000 + 1050 + 50 = 2100.
  expect(places()).toEqual([
    [0, 0, 1000],
    [0, 0, 1000],
    [1, 1000, 1050],
    [2, 2050, 50],
  ]);
  expect(posted()[0]).toMatchObject({ checksum: '0aff', pcmBase64: btoa('\xff'.repeat(32_000)) });
});

test('on a slow line longer chunks follow, and the screen stays on until all have arrived', async () => {
  // Replaced as soon as the promise below is made; until it is called, the first chunk has no
  // answer.
  let arrive = () => {};
  server.uploadVoiceSessionChunk.mockReturnValueOnce(new Promise((resolve) => (arrive = () => resolve({}))));
  const draft = await (await record(1000, 3000, 2000, 4000)).stopForSend();
  const sent = draft?.finalize();
  await wait();
  expect([...mockScreen]).toEqual([draft?.clientSessionId]);
  expect(places()).toEqual([[0, 0, 1000]]);

  arrive();
  expect(await sent).toEqual({ sourceUrl: 'joined' });
  // While the first chunk hung, 3000, 2000 and 4000 ms came in. The first two go out together,
  // from 1000 to 6000, and the last one up to 10000.
  expect(places().slice(1)).toEqual([
    [1, 1000, 5000],
    [2, 6000, 4000],
  ]);
  await wait();
  expect(mockScreen.size).toBe(0);
});

// Each row's function runs inside its own test, so the refused digest isn't used up by the other
// row. In the first row only 500 ms of the file's 1000 were heard, so the chunks can't stand for
// it.
test.each([
  ['a buffer never arrived', () => record(500)],
  ['a chunk could not be encoded', () => (jest.mocked(digest).mockRejectedValueOnce('no'), record(1000))],
])('the whole file goes out when %s', async (_, make) => {
  const draft = await (await make()).stopForSend();
  expect(await draft?.finalize()).toMatchObject({ sourceUrl: 'whole', durationSeconds: 1 });
  expect(server.finalizeVoiceUploadSession).not.toHaveBeenCalled();
});

test('on a full phone the session has to do, and can be completed later', async () => {
  server.finalizeVoiceUploadSession.mockRejectedValueOnce(new ApiException(503, 'BUSY', 'Busy.'));
  device.stop.mockImplementationOnce(async () => ({ ...(await microphone.stop()), uri: '' }));
  const draft = await (await record(1000)).stopForSend();
  // A failed finalize leaves the draft usable, and the same call is made again.
  await expect(draft?.finalize()).rejects.toThrow('Busy.');
  expect(await draft?.finalize()).toEqual({ sourceUrl: 'joined' });
  expect(uploadPickedMaterial).not.toHaveBeenCalled();
});

test('a stop that is given up half-way still sends, without the session', async () => {
  const recorder = await record(1000);
  // All three start before any of them goes on. The first stop sets the mode to "stopping" at
  // once, so the second finds nothing to stop. The abort then gives up the session but not the
  // microphone, which the first stop has already taken over, so its file still becomes a draft.
  const [draft, second] = await Promise.all([
    recorder.stopForSend(),
    recorder.stopForSend(),
    recorder.abort(),
  ]);
  await draft?.finalize();
  expect(second).toBeNull();
  expect(server.abortVoiceUploadSession).toHaveBeenCalledWith('s1');
  expect(uploadPickedMaterial).toHaveBeenCalledTimes(1);
});

test('a file whose bars cannot be read goes with the live ones', async () => {
  jest.mocked(readWaveform).mockRejectedValueOnce(new Error('Unreadable'));
  const draft = await (await record(1000)).stopForSend();
  // One bar for each of the 48 that are sent, worked out from the single buffer heard.
  expect(draft?.waveform).toHaveLength(48);
  expect(draft?.waveform.at(-1)).toBeGreaterThan(0);
});

test('a microphone that fails to stop leaves no draft, and says so', async () => {
  device.stop.mockRejectedValueOnce('stuck');
  const recorder = await record(1000);
  expect(await recorder.stopForSend()).toBeNull();
  // The error outlasts the clean-up that follows it, because ending a take a second time changes
  // nothing.
  expect(recorder.store.getState()).toMatchObject({ mode: 'idle', error: 'Failed to stop recording.' });
});

test('a second press during the start does nothing', async () => {
  const recorder = new VoiceRecorder();
  // The first call sets its take before it waits for anything, and the second one sees it.
  await Promise.all([recorder.start('1'), recorder.start('1')]);
  expect(device.start).toHaveBeenCalledTimes(1);
});

test('leaving while the audio mode is being set opens no microphone, and restores the mode', async () => {
  const recorder = new VoiceRecorder();
  // Leaves in the middle of the start. The mode is still "idle" then, so the take is dropped, and
  // the start finds it gone when it goes on.
  const setMode = jest.mocked(audioSession.setMode).mockImplementationOnce(async () => recorder.leave());
  await recorder.start('1');
  expect(device.start).not.toHaveBeenCalled();
  expect(setMode.mock.lastCall?.[0].allowsRecording).toBe(false);
});
