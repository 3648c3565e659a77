/*
 * Checks that a photo picked on Android loses the content of its notes but no other byte, and gets
 * a JPEG's name and type.
 */
import { File, Paths } from 'expo-file-system';
import { launchImageLibraryAsync } from 'expo-image-picker';
import { pickers } from './pickers';

// The rest of the package stays real, since the pickers also read an enum from it.
jest.mock('expo-image-picker', () => ({
  ...jest.requireActual('expo-image-picker'),
  launchImageLibraryAsync: jest.fn(),
}));

const START = [0xff, 0xd8, 0xff, 0xe0, 0, 4, 1, 1];
const NOTES = [...Buffer.from('Exif\0\0GPS 52.5, 13.4')];
/**
 * The second 0xe1 comes after 0xda, where the pixels begin, so it must stay untouched.
 */
const REST = [0xff, 0xdb, 0, 3, 7, 0xff, 0xda, 0, 2, 0xff, 0xe1, 0, 9, 8, 8, 0xff, 0xd9];

test.each([
  ["a camera's notes", [...START, 0xff, 0xe1, 0, NOTES.length + 2], NOTES, NOTES.map(() => 0)],
  ['no notes', START, [], []],
])(
  'on Android a picked photo with %s is handed over without them, and called a JPEG',
  async (_, head, notes, left) => {
    const photo = new File(Paths.cache, 'photo.jpeg');
    await photo.write(Uint8Array.from([...head, ...notes, ...REST]));
    const asset = { uri: photo.uri, width: 4, height: 3, fileName: 'IMG_1.heic', mimeType: 'image/heic' };
    jest.mocked(launchImageLibraryAsync).mockResolvedValue({ canceled: false, assets: [asset] });
    expect(await pickers.pickMedia({ kind: 'image', quality: 0.9 })).toMatchObject([
      { ...asset, fileName: 'IMG_1.jpg', mimeType: 'image/jpeg' },
    ]);
    // Notes are overwritten with zeros, not cut out, so the file keeps its length.
    expect([...(await photo.bytes())]).toEqual([...head, ...left, ...REST]);
  },
);
