import { launchImageLibraryAsync } from 'expo-image-picker';
import { pickers } from './pickers';

const mockDisk = new Map<string, Uint8Array>();
jest.mock('react-native', () => ({ Platform: { OS: 'android' } }));
jest.mock('expo-crypto', () => ({}));
jest.mock('expo-document-picker', () => ({}));
jest.mock('expo-image-picker', () => ({
  ...jest.requireActual('expo-image-picker/build/ImagePicker.types'),
  launchImageLibraryAsync: jest.fn(),
}));
jest.mock('expo-file-system', () => ({
  FileMode: {},
  File: class {
    offset = 0;
    readonly bytes: Uint8Array;
    constructor(uri: string) {
      this.bytes = mockDisk.get(uri) ?? new Uint8Array();
    }
    open = () => this;
    close = () => {};
    readBytes = async (length: number) => this.bytes.slice(this.offset, (this.offset += length));
    async writeBytes(written: Uint8Array) {
      this.bytes.set(written, this.offset);
    }
  },
}));

const NOTES = [...Buffer.from('Exif\0\0GPS 52.5, 13.4')];
const REST = [0xff, 0xdb, 0, 3, 7, 0xff, 0xd9];

test.each([
  ["a camera's notes", [0xff, 0xd8, 0xff, 0xe1, 0, NOTES.length + 2], NOTES, NOTES.map(() => 0)],
  ['no notes', [0xff, 0xd8], [], []],
])('on Android a picked photo with %s is handed over without them', async (_, head, notes, left) => {
  mockDisk.set('a.jpeg', Uint8Array.from([...head, ...notes, ...REST]));
  const asset = { uri: 'a.jpeg', width: 4, height: 3 };
  jest.mocked(launchImageLibraryAsync).mockResolvedValue({ canceled: false, assets: [asset] });
  expect(await pickers.pickMedia({ kind: 'image', quality: 0.9 })).toMatchObject([asset]);
  expect([...(mockDisk.get('a.jpeg') ?? [])]).toEqual([...head, ...left, ...REST]);
});
