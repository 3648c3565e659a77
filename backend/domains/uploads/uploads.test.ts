/*
 * Walks files and recordings through the upload routes to the media address and compares what
 * comes back with what was sent. A file is planned, put to the presigned address and then
 * completed, in one piece or in parts. A recording is sent as numbered chunks and finalized into a
 * WAV file. The server's storage controls lower the size for multipart uploads and make one part
 * fail.
 */
import assert from 'node:assert/strict';
import { createHash } from 'node:crypto';
import { test } from 'node:test';
import { isRecord } from '../../http/json.ts';
import { Person, type Answer } from '../../testing/clients.ts';
import { testServer } from '../../testing/server.ts';

const server = await testServer();
const ada = await Person.signedIn(server.url, 'ada@example.test');

/**
 * 33 bytes; the ranges and the number of parts below depend on this length.
 */
const bytes = Buffer.from('0123456789abcdefghij-and-the-rest');
/**
 * The name has a path step, a space and capitals; the resulting address must still begin below
 * /media/uploads/.
 */
const file = { fileName: '../my notes.TXT', mimeType: 'text/plain', sizeBytes: bytes.length };
const material = { ...file, agentId: '1', kind: 'file', width: null, height: null, durationSeconds: null };

const put = (url: unknown, body: Uint8Array<ArrayBuffer>, headers: HeadersInit = {}) =>
  fetch(String(url), { method: 'PUT', headers, body });

const headersOf = (plan: Answer): HeadersInit => {
  const headers = plan.at('data.requiredHeaders');
  assert(isRecord(headers));
  return Object.fromEntries(Object.entries(headers).map(([name, value]) => [name, String(value)]));
};

test('a presigned address takes exactly the announced upload, and the media origin gives it back', async () => {
  const plan = await ada.call('POST uploads/materials/initiate', { ...file, agentId: '1', kind: 'file' });
  const { uploadUrl, objectKey } = {
    uploadUrl: plan.at('data.uploadUrl'),
    objectKey: plan.at('data.objectKey'),
  };
  const complete = () =>
    ada.call('POST uploads/materials/complete', {
      ...material,
      uploadMode: 'single_part',
      objectKey,
      previewImageUrl: null,
    });

  // Each attempt breaks one thing: the required headers are left out, the content type differs,
  // the address names another object, or its expiry is altered.
  for (const [url, headers] of [
    [uploadUrl, {}],
    [uploadUrl, { ...headersOf(plan), 'Content-Type': 'text/html' }],
    [String(uploadUrl).replace(String(objectKey), 'uploads/other.txt'), headersOf(plan)],
    [String(uploadUrl).replace(/expires=\d/, 'expires=9'), headersOf(plan)],
  ] as const) {
    const refused = await put(url, bytes, headers);
    assert.equal(refused.status, 403);
    assert.match(await refused.text(), /<Code>AccessDenied<\/Code>/);
  }
  // After four refused puts nothing is stored, so completing must fail as well.
  assert.equal((await complete()).status, 400);

  const stored = await put(uploadUrl, bytes, headersOf(plan));
  assert.equal(stored.status, 200);
  // The ETag is the MD5 of the content in hex, inside double quotes.
  assert.equal(stored.headers.get('etag'), `"${createHash('md5').update(bytes).digest('hex')}"`);
  const completed = await complete();
  const content = String(completed.at('data.material.content'));
  assert(content.startsWith(`${server.url}/media/uploads/`));
  assert.equal(completed.at('data.material.metadata.storageRef'), objectKey);

  // Both ends of a range count, so 0-9 is ten bytes. A negative number takes that many from the
  // end, 30- leaves the last three of 33, and a start at 99 lies behind the end and gets 416.
  for (const [range, status, text] of [
    [undefined, 200, bytes.toString()],
    ['bytes=0-9', 206, '0123456789'],
    ['bytes=-4', 206, 'rest'],
    ['bytes=30-', 206, 'est'],
    ['bytes=99-', 416, ''],
  ] as const) {
    const part = await fetch(content, { headers: range ? { Range: range } : {} });
    assert.deepEqual([part.status, await part.text()], [status, text]);
  }
});

test('a large file goes up in parts; a refused part is sent again to a fresh address', async () => {
  // Ten bytes are now enough for a multipart plan, and part 2 will be refused with 403.
  server.controls.storage({ multipartFromBytes: 10 });
  server.controls.storage({ partNumber: 2, status: 403 });
  const plan = await ada.call('POST uploads/materials/initiate', { ...file, agentId: '1', kind: 'file' });
  const upload = { agentId: '1', uploadId: plan.at('data.uploadId'), objectKey: plan.at('data.objectKey') };
  const size = Number(plan.at('data.partSizeBytes'));

  const parts: { partNumber: number; etag: string | null }[] = [];
  // Part numbers start at 1 while the plan's list starts at 0. The last piece may be shorter, as
  // subarray stops at the end of the bytes.
  for (let at = 0; at * size < bytes.length; at++) {
    const partNumber = at + 1;
    const piece = bytes.subarray(at * size, (at + 1) * size);
    let stored = await put(plan.at(`data.parts.${at}.uploadUrl`), piece);
    assert.equal(stored.status, partNumber === 2 ? 403 : 200);
    if (stored.status === 403) {
      const fresh = await ada.call('POST uploads/materials/refresh-parts', {
        ...upload,
        partNumbers: [partNumber],
      });
      // The retry replaces the refused answer, so the ETag listed for part 2 comes from the put
      // that succeeded.
      stored = await put(fresh.at('data.parts.0.uploadUrl'), piece);
    }
    parts.push({ partNumber, etag: stored.headers.get('etag') });
  }
  assert.equal(parts.length, 4);

  const complete = (listed: object[]) =>
    ada.call('POST uploads/materials/complete', {
      ...material,
      ...upload,
      uploadMode: 'multipart',
      parts: listed,
    });
  // A missing last part and a reversed order are both refused, and neither ends the upload: the
  // full list still completes it afterwards.
  assert.equal((await complete(parts.slice(0, 3))).status, 400);
  assert.equal((await complete(parts.toReversed())).status, 400);
  const completed = await complete(parts);
  assert.equal(await (await fetch(String(completed.at('data.material.content')))).text(), bytes.toString());
});

test('a recording arrives in checked pieces and becomes one WAV file', async () => {
  const begun = await ada.call('POST uploads/voice-sessions/initiate', { agentId: '1' });
  const session = `uploads/voice-sessions/${begun.at('data.sessionId')}`;
  const send = (sequence: number, pcm: Buffer, checksum = createHash('sha256').update(pcm).digest('hex')) =>
    ada.call(`POST ${session}/chunks`, {
      sequence,
      startMs: 0,
      durationMs: 1,
      pcmBase64: pcm.toString('base64'),
      checksum,
    });

  // Sequence 0 is sent twice and the later bytes replace the earlier, so 9, 9 must not appear in
  // the result.
  assert.equal((await send(0, Buffer.from([9, 9]))).status, 200);
  assert.equal((await send(0, Buffer.from([1, 2]))).status, 200);
  // Sequence 2 before 1 leaves a gap. A chunk with a wrong checksum isn't kept either, and the
  // same number can be sent again.
  assert.equal((await send(2, Buffer.from([5, 6]))).status, 400);
  assert.equal((await send(1, Buffer.from([3, 4]), 'wrong')).status, 400);
  assert.equal((await send(1, Buffer.from([3, 4]))).status, 200);
  const finished = await ada.call(`POST ${session}/finalize`, { durationSeconds: 1, waveform: [0.5] });
  const sound = await fetch(String(finished.at('data.chatVoiceData.sourceUrl')));
  const wav = Buffer.from(await sound.arrayBuffer());
  // A WAV file starts with RIFF, has its sample rate at byte 24 and here its samples from byte 44:
  // the two accepted chunks in order.
  assert.deepEqual(
    [wav.subarray(0, 4).toString(), wav.readUInt32LE(24), [...wav.subarray(44)]],
    ['RIFF', 16000, [1, 2, 3, 4]],
  );
  // Finalizing closes the session, so a second attempt finds none.
  assert.equal((await ada.call(`POST ${session}/finalize`, {})).status, 404);
});
