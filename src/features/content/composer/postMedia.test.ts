import { pickers, type PickedMedia } from '@/platform/files/pickers';
import { pickPostImages, pickPostVideo } from './postMedia';

jest.mock('@/platform/files/pickers', () => ({ pickers: { pickMedia: jest.fn() } }));
jest.mock('@/platform/files/files', () => ({ files: { sizeOf: () => 2048 } }));

const pickMedia = jest.mocked(pickers.pickMedia);
const picked = (uri: string): PickedMedia => ({
  uri,
  fileName: null,
  mimeType: null,
  width: 4,
  height: 3,
  durationMs: 65_400,
});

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
  pickMedia.mockResolvedValueOnce([picked('film')]).mockResolvedValueOnce([]);
  expect(await pickPostVideo()).toMatchObject({ id: 'film#0', mimeType: 'video/mp4', durationSeconds: 65.4 });
  expect(await pickPostVideo()).toBeNull();
});
