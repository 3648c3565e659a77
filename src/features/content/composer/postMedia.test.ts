/*
 * Checks how photos and videos are picked and how the files of one post are uploaded, with the
 * picker, the file system and the network replaced by mocks. The mocked server carries the file
 * name through as upload address, object key and final address, so a result shows which file it
 * belongs to. In the upload tests a sent file stays open in a map until the test ends or fails it
 * by name, which gives the test control over who finishes first. A timer turn between those steps
 * lets both upload loops reach their next file.
 */
import { uploadLocalFileToPresignedUrl } from '@/core/api/upload/presigned';
import { initiateUserPostMediaUpload } from '@/core/api/upload/uploads';
import { signInAs } from '@/core/session/testSession';
import type { MediaDraft } from '@/core/stores/postDraftStore';
import { pickers, type PickedMedia } from '@/platform/files/pickers';
import { pickPostImages, pickPostVideo, uploadAllPostMedia } from './postMedia';

jest.spyOn(console, 'info').mockImplementation();
jest.mock('@/platform/files/pickers', () => ({ pickers: { pickMedia: jest.fn() } }));
// A file is 2048 bytes long, and "b" alone has a kept copy. That is why "b" shows up as "kept/b"
// among the files sent, while its result is still "b.jpg".
jest.mock('@/platform/files/files', () => ({
  files: { sizeOf: () => 2048, findKept: (_: string, uri: string) => (uri === 'b' ? 'kept/b' : null) },
}));
jest.mock('@/core/api/upload/uploads', () => ({
  initiateUserPostMediaUpload: jest.fn(async ({ fileName }) => ({
    uploadUrl: fileName,
    objectKey: fileName,
  })),
  completeUserPostMediaUpload: async ({ objectKey }: { objectKey: string }) => ({ url: objectKey }),
}));
// The size lookup stays real and reads from the mocked files above. The sending alone is replaced.
jest.mock('@/core/api/upload/presigned', () => ({
  ...jest.requireActual('@/core/api/upload/presigned'),
  uploadLocalFileToPresignedUrl: jest.fn(),
}));

const pickMedia = jest.mocked(pickers.pickMedia);
const picked = (uri: string): PickedMedia => ({
  uri,
  fileName: null,
  mimeType: null,
  width: 4,
  height: 3,
  durationMs: 65_400,
});

// The mocked picker returns three photos although two were asked for, so the cut to the limit is
// the code's own. The ids join address and position, and a photo has no length even though the
// picker reports 65,400 ms.
test('no more photos come back than there is room for, and without room no picker opens', async () => {
  pickMedia.mockResolvedValue(['a', 'b', 'c'].map(picked));
  expect(await pickPostImages(0)).toEqual([]);
  expect(pickMedia).not.toHaveBeenCalled();
  expect(await pickPostImages(2)).toMatchObject([
    { id: 'a#0', mimeType: 'image/jpeg', durationSeconds: null, sizeBytes: 2048 },
    { id: 'b#1' },
  ]);
});

test('a video tells its length in seconds', async () => {
  // The second, empty answer stands for a cancelled picker and has to give null.
  pickMedia.mockResolvedValueOnce([picked('film')]).mockResolvedValueOnce([]);
  expect(await pickPostVideo()).toMatchObject({ id: 'film#0', mimeType: 'video/mp4', durationSeconds: 65.4 });
  expect(await pickPostVideo()).toBeNull();
});

describe('the photos of one post', () => {
  const photos = ['a', 'b', 'c', 'd', 'e'].map((uri): MediaDraft => ({
    id: uri,
    kind: 'image',
    uri,
    fileName: `${uri}.jpg`,
    width: null,
    height: null,
    durationSeconds: null,
    mimeType: null,
    sizeBytes: null,
  }));
  const answer = { status: 200, body: '', headers: {} };
  const upload = jest.mocked(uploadLocalFileToPresignedUrl);
  /** By the file that is sent. */
  let underWay: Map<string, { end: () => void; fail: () => void; signal?: AbortSignal }>;
  // A timer fires after the pending promise callbacks, so by then a loop whose upload has ended
  // has announced and begun its next file.
  const settled = () => new Promise((resolve) => setTimeout(resolve));
  beforeEach(() => {
    signInAs('ada');
    underWay = new Map();
    jest.mocked(initiateUserPostMediaUpload).mockClear();
    upload.mockImplementation(
      ({ fileUri, signal }) =>
        new Promise((resolve, reject) => {
          // Deleting tells whether the file was still open, so ending or failing it a second time
          // does nothing.
          const over = () => underWay.delete(fileUri);
          underWay.set(fileUri, {
            signal,
            end: () => over() && resolve(answer),
            fail: () => over() && reject(new Error('Upload timed out')),
          });
        }),
    );
  });

  it('go up two at a time, and stand in their order, whichever ends first', async () => {
    const all = uploadAllPostMedia(photos);
    const steps: string[][] = [];
    for (const next of ['kept/b', 'c', 'a', 'e', 'd']) {
      await settled();
      // Taken before the next file ends: "a" and "kept/b" start, the end of "kept/b" lets "c" in,
      // the end of "c" lets "d" in. At the last step "d" is alone because the shared iterator is
      // used up.
      steps.push([...underWay.keys()]);
      underWay.get(next)?.end();
    }
    expect(steps).toEqual([['a', 'kept/b'], ['a', 'c'], ['a', 'd'], ['d', 'e'], ['d']]);
    expect((await all).map(({ url }) => url)).toEqual(['a.jpg', 'b.jpg', 'c.jpg', 'd.jpg', 'e.jpg']);
  });

  it.each<[string, () => void]>([
    ['one has failed', () => underWay.get('a')?.fail()],
    [
      'another user has signed in',
      () => {
        // The file itself arrives, but the user check between sending and confirming throws, so
        // the batch fails like after a broken upload.
        signInAs('ben');
        underWay.get('a')?.end();
      },
    ],
  ])('are left alone once %s', async (_, happen) => {
    // Caught at once, as the rejection comes while the test is still waiting for other things.
    const outcome = uploadAllPostMedia(photos).catch(() => 'failed');
    await settled();
    const other = underWay.get('kept/b');
    happen();
    expect(await outcome).toBe('failed');
    expect(other?.signal?.aborted).toBe(true);
    // The mock doesn't react to the abort signal, so the second upload is ended by hand. Its loop
    // must then stop too: two files were announced, and "c" never is.
    other?.fail();
    await settled();
    expect(initiateUserPostMediaUpload).toHaveBeenCalledTimes(2);
  });

  // An arrival counts for ten minutes. After 1 minute "a" and "b" are taken from the first try,
  // after 11 all five are sent.
  it.each<[minutes: number, sent: string[]]>([
    [1, ['c', 'd', 'e']],
    [11, ['a', 'kept/b', 'c', 'd', 'e']],
  ])(
    'that had arrived before the line broke are not sent again within minutes: %i',
    async (minutes, sent) => {
      const first = uploadAllPostMedia(photos).catch(() => 'failed');
      for (const next of ['a', 'kept/b']) {
        await settled();
        underWay.get(next)?.end();
      }
      await settled();
      underWay.get('c')?.fail();
      expect(await first).toBe('failed');
      // "d" was still open when "c" failed. It is forgotten here so that it can't be mistaken for
      // a file of the second try.
      underWay.clear();
      // The argument is evaluated while the spy still passes through to the real clock, so the
      // time stands still at now plus the given minutes.
      const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + minutes * 60_000);
      upload.mockClear();
      upload.mockResolvedValue(answer);
      const all = await uploadAllPostMedia(photos);
      expect(all.map(({ url }) => url)).toEqual(['a.jpg', 'b.jpg', 'c.jpg', 'd.jpg', 'e.jpg']);
      expect(upload.mock.calls.map(([{ fileUri }]) => fileUri)).toEqual(sent);
      // Those of a post that was sent belong to it.
      await uploadAllPostMedia(photos);
      // A finished batch clears its arrivals, so the same photos go up once more in full: 3 + 5 =
      // 8 sends in the first case, 5 + 5 = 10 in the second.
      expect(upload).toHaveBeenCalledTimes(sent.length + photos.length);
      clock.mockRestore();
    },
  );
});
