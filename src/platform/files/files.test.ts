/*
 * Checks which files the weekly cleanup deletes and which it spares. Files are written through the
 * code under test, the clock is moved forward, and one file is made to refuse deletion before the
 * cleanup runs.
 */
import { getDocumentAsync } from 'expo-document-picker';
import { File, Paths } from 'expo-file-system';
import { files } from './files';
import { pickers } from './pickers';

// Each temporary file gets this same name, which works because the writes are awaited one after
// the other.
jest.mock('expo-crypto', () => ({ randomUUID: () => 'copy' }));
jest.mock('expo-document-picker', () => ({ getDocumentAsync: jest.fn() }));

const WEEK_MS = 7 * 24 * 60 * 60 * 1000;
const write = (folder: string, name: string) => files.writeCached(folder, name, new Uint8Array(1));
const isThere = (uri: string) => new File(uri).exists;

test('what the app left behind is deleted after a week, even if one file resists', async () => {
  const saved = await write('downloaded-videos', 'video.mp4');
  const stuck = await write('ImagePicker', 'stuck.jpg');
  // Lies outside the cache and must survive; only the copy that `pickDocument` makes of it may go.
  const original = new File(Paths.document, 'plan.pdf');
  await original.write('plan');
  jest.mocked(getDocumentAsync).mockResolvedValue({
    canceled: false,
    assets: [{ uri: original.uri, name: 'plan.pdf', lastModified: 0 }],
  });
  const document = await pickers.pickDocument();
  // Sits beside the snapshot in the cache's top folder, but lacks its prefix, so it stays.
  const asset = await write('', 'ExponentAsset-1.ttf');
  const old = [
    await write('', 'ReactNative-snapshot-image1.png'),
    await write('ImagePicker', 'photo.jpg'),
    document?.uri ?? '',
    await write('recordings', 'hello.wav'),
    await write('artifact-waveforms', 'hum.mp3'),
  ];
  expect(old.map(isThere)).toEqual(old.map(() => true));
  const fresh = await write('recordings', 'again.wav');

  // Puts the limit exactly at the time of `fresh`, which stays because only files older than the
  // limit go.
  jest.spyOn(Date, 'now').mockReturnValue((new File(fresh).modificationTime ?? 0) + WEEK_MS);
  const remove = File.prototype.delete;
  jest.spyOn(File.prototype, 'delete').mockImplementation(function (this: File) {
    if (this.uri === stuck) throw new Error('In use');
    remove.call(this);
  });
  files.removeLeftovers();
  expect(old.map(isThere)).toEqual(old.map(() => false));
  const kept = [saved, stuck, fresh, original.uri, asset];
  expect(kept.map(isThere)).toEqual(kept.map(() => true));
});
