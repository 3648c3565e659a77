/*
 * Checks the name under which a video is downloaded and the reason given for each step that can
 * fail. The platform mocks succeed by default, and a failure is set for one call only, so the next
 * case starts from success again.
 */
import { files } from '@/platform/files/files';
import { photoLibrary } from '@/platform/files/photoLibrary';
import { saveVideoToAlbum } from './saveToAlbum';

jest.mock('@/platform/files/files', () => ({
  files: { downloadCached: jest.fn(async () => 'file:///video') },
}));
jest.mock('@/platform/files/photoLibrary', () => ({
  photoLibrary: { requestWriteAccess: jest.fn(async () => true), save: jest.fn() },
}));

const download = jest.mocked(files.downloadCached);
// Clears the recorded calls but keeps the implementations from the factories above.
beforeEach(() => jest.clearAllMocks());

// The name is the last path segment, still percent-encoded: `%2F` doesn't split it, and a space
// becomes `%20`. The pattern refuses the percent sign, so both become 'video.mp4'.
test.each([
  ['https://media.example/a/clip-1.final.mp4?token=x', 'clip-1.final.mp4'],
  ['HTTPS://media.example/CLIP.WebM', 'CLIP.WebM'],
  ['https://media.example/stream', 'video.mp4'],
  ['https://media.example/', 'video.mp4'],
  ['https://media.example/.hidden.mp4', 'video.mp4'],
  ['https://media.example/a%2F..%2F..%2Fprefs.json', 'video.mp4'],
  ['https://media.example/my clip.mp4', 'video.mp4'],
])('%s is stored as %s', async (url, name) => {
  await expect(saveVideoToAlbum(url)).resolves.toEqual({ ok: true });
  expect(download).toHaveBeenCalledWith(url, 'downloaded-videos', name);
});

it('says what went wrong', async () => {
  await expect(saveVideoToAlbum('ftp://media.example/a.mp4')).resolves.toEqual({
    ok: false,
    reason: 'download',
  });
  // Must come before the cases below, which do ask for access.
  expect(photoLibrary.requestWriteAccess).not.toHaveBeenCalled();

  jest.mocked(photoLibrary.requestWriteAccess).mockResolvedValueOnce(false);
  await expect(saveVideoToAlbum('https://a/b.mp4')).resolves.toEqual({ ok: false, reason: 'permission' });

  download.mockRejectedValueOnce(new Error('404'));
  await expect(saveVideoToAlbum('https://a/b.mp4')).resolves.toEqual({ ok: false, reason: 'download' });

  jest.mocked(photoLibrary.save).mockRejectedValueOnce(new Error('full'));
  await expect(saveVideoToAlbum('https://a/b.mp4')).resolves.toEqual({ ok: false, reason: 'save' });
});
