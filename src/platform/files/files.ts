import { randomUUID } from 'expo-crypto';
import { Directory, File, FileMode, Paths } from 'expo-file-system';
import { Platform } from 'react-native';

/** Files on this phone by their URIs. Unless they are to be kept, the app writes them into folders of its cache. */
export interface LocalFiles {
  /** In bytes; 0 if the file doesn't exist. */
  sizeOf(uri: string): number;
  /** URI of a file in a cache folder; null if it doesn't exist. */
  findCached(folder: string, name: string): string | null;
  /** Writes a file into a cache folder, replacing one of the same name, and returns its URI. */
  writeCached(folder: string, name: string, bytes: Uint8Array): Promise<string>;
  /** Downloads into a cache folder, replacing a file of the same name. Fails for any status but 2xx. */
  downloadCached(url: string, folder: string, name: string): Promise<string>;
  /** Copies a range of bytes into a new file, which the caller removes after use. */
  copyRange(uri: string, offset: number, length: number): Promise<string>;
  remove(uri: string): void;
  /** Deletes what picking, recording and playing left in the cache, once it is a week old. Never fails. */
  removeLeftovers(): void;
  /** Copies files into a folder that the system doesn't empty, and removes all others from it. */
  keepOnly(folder: string, uris: readonly string[]): Promise<void>;
  /** URI of a file's kept copy, which moves with each update of the app on iOS; else of the file, or null if it is gone. */
  findKept(folder: string, uri: string): string | null;
}

/** Folders of the cache whose files are of no use once the app has ended. The first two are the pickers' own. */
const PASSING = ['ImagePicker', 'DocumentPicker', 'recordings', 'ranges', 'artifact-waveforms'];
/** On Android, a view that was saved or shared as a picture leaves a file beside these folders. */
const CAPTURE_PREFIX = 'ReactNative-snapshot-image';
const WEEK_MS = 7 * 24 * 60 * 60 * 1000;

function openFolder(place: Directory, folder: string): Directory {
  const directory = new Directory(place, folder);
  directory.create({ intermediates: true, idempotent: true });
  return directory;
}

// Async, so that callers can catch it if a full phone can't make the folder.
const putCached = async (folder: string, name: string, fill: (file: File) => Promise<unknown>) =>
  put(openFolder(Paths.cache, folder), name, fill);

/** Fills a temporary file and renames it at the end, so that a crash leaves no incomplete file. */
async function put(
  directory: Directory,
  name: string,
  fill: (file: File) => Promise<unknown>,
): Promise<string> {
  const file = new File(directory, `${randomUUID()}.part`);
  try {
    await fill(file);
    await file.move(new File(directory, name), { overwrite: true });
  } catch (error) {
    if (file.exists) file.delete();
    throw error;
  }
  return new File(directory, name).uri;
}

/** Android's plain download gives up after 10 s of silence, and blocks the one thread that serves all Expo modules. */
const download = (url: string, file: File): Promise<unknown> =>
  Platform.OS === 'android'
    ? File.createDownloadTask(url, file).downloadAsync()
    : File.downloadFileAsync(url, file);

function attempt<T>(action: () => T): T | undefined {
  try {
    return action();
  } catch {
    return undefined;
  }
}

export const files: LocalFiles = {
  sizeOf: (uri) => new File(uri).size,
  findCached(folder, name) {
    const file = new File(Paths.cache, folder, name);
    return file.exists ? file.uri : null;
  },
  writeCached: (folder, name, bytes) => putCached(folder, name, (file) => file.write(bytes)),
  downloadCached: (url, folder, name) => putCached(folder, name, (file) => download(url, file)),
  copyRange(uri, offset, length) {
    return putCached('ranges', randomUUID(), async (file) => {
      const source = new File(uri).open(FileMode.ReadOnly);
      try {
        source.offset = offset;
        const bytes = await source.readBytes(length);
        if (bytes.length !== length) throw new Error('The file has become shorter');
        await file.write(bytes);
      } finally {
        source.close();
      }
    });
  },
  remove(uri) {
    const file = new File(uri);
    if (file.exists) file.delete();
  },
  removeLeftovers() {
    const limit = Date.now() - WEEK_MS;
    const listOf = (folder: string) => attempt(() => new Directory(Paths.cache, folder).list()) ?? [];
    const captures = listOf('').filter(({ name }) => name.startsWith(CAPTURE_PREFIX));
    for (const file of [...captures, ...PASSING.flatMap(listOf)])
      attempt(() => file instanceof File && (file.modificationTime ?? limit) < limit && file.delete());
  },
  async keepOnly(folder, uris) {
    const directory = openFolder(Paths.document, folder);
    const names = uris.map((uri) => Paths.basename(uri));
    for (const file of directory.list()) if (!names.includes(file.name)) file.delete();
    for (const uri of uris) {
      const name = Paths.basename(uri);
      const source = new File(uri);
      if (source.exists && !new File(directory, name).exists)
        await put(directory, name, (file) => source.copy(file));
    }
  },
  findKept(folder, uri) {
    const places = [new File(Paths.document, folder, Paths.basename(uri)), new File(uri)];
    return places.find((file) => file.exists)?.uri ?? null;
  },
};
