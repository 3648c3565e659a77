import { randomUUID } from 'expo-crypto';
import { getDocumentAsync } from 'expo-document-picker';
import { Directory, File, FileMode, Paths } from 'expo-file-system';
import {
  launchImageLibraryAsync,
  UIImagePickerPreferredAssetRepresentationMode as Representation,
} from 'expo-image-picker';
import { Platform } from 'react-native';
import { modalsGone } from '../screens/modalExit';

export interface PickMediaOptions {
  kind: 'image' | 'video';
  /** How many may be chosen; one unless given. */
  limit?: number;
  /** Compression quality of the copy that the app receives, from 0 to 1. */
  quality: number;
  /** Lets the user cut a video before it is handed over. */
  allowsEditing?: boolean;
}
export interface PickedMedia {
  uri: string;
  fileName: string | null;
  mimeType: string | null;
  width: number | null;
  height: number | null;
  durationMs: number | null;
}
export interface PickedDocument {
  uri: string;
  name: string | null;
  mimeType: string | null;
  sizeBytes: number | null;
}

export interface Pickers {
  /** Opens the system's photo library, which needs no permission. Empty if the user cancels. */
  pickMedia(options: PickMediaOptions): Promise<PickedMedia[]>;
  /** One document of any type, copied into the app's cache. */
  pickDocument(): Promise<PickedDocument | null>;
}

const isAndroid = Platform.OS === 'android';

/** Into the folder that the picker itself would use. */
async function copyToCache(uri: string): Promise<string> {
  const folder = new Directory(Paths.cache, 'DocumentPicker');
  folder.create({ intermediates: true, idempotent: true });
  const copy = new File(folder, randomUUID());
  await new File(uri).copy(copy);
  return copy.uri;
}

/**
 * Below quality 1, Android's picker turns a photo upright, and then copies the camera's notes into the new JPEG. On
 * older phones they tell where it was taken.
 */
async function blankNotes(uri: string): Promise<void> {
  const photo = new File(uri).open(FileMode.ReadWrite);
  try {
    let at = 2;
    while (true) {
      photo.offset = at;
      const [marker, segment, high = 0, low = 0] = await photo.readBytes(4);
      // No JPEG, or the pixels begin.
      if (marker !== 0xff || segment === 0xda) return;
      const length = 256 * high + low;
      // The length counts its own two bytes.
      if (segment === 0xe1) await photo.writeBytes(new Uint8Array(length - 2));
      at += 2 + length;
    }
  } finally {
    photo.close();
  }
}

/** The picker tells the name and type of the original, such as HEIC, but hands over a JPEG of all but PNGs. */
const namedAsJpeg = (photo: PickedMedia): PickedMedia => ({
  ...photo,
  fileName: photo.fileName?.replace(/\.\w+$/, '.jpg') ?? null,
  mimeType: 'image/jpeg',
});

export const pickers: Pickers = {
  async pickMedia({ kind, limit = 1, quality, allowsEditing = false }) {
    await modalsGone();
    const { assets } = await launchImageLibraryAsync({
      mediaTypes: kind === 'image' ? 'images' : 'videos',
      allowsMultipleSelection: limit > 1,
      selectionLimit: limit,
      // They come in the order in which they were tapped, which the picker shows as numbers.
      orderedSelection: limit > 1,
      quality,
      allowsEditing,
      // An iPhone's HEIC photos would come as they are, with the place where they were taken.
      preferredAssetRepresentationMode: kind === 'image' ? Representation.Compatible : Representation.Current,
    });
    const media = (assets ?? []).map(({ uri, fileName, mimeType, width, height, duration }) => ({
      uri,
      fileName: fileName ?? null,
      mimeType: mimeType ?? null,
      width: width || null,
      height: height || null,
      durationMs: duration ?? null,
    }));
    if (!isAndroid || kind === 'video') return media;
    await Promise.all(media.map(({ uri }) => blankNotes(uri)));
    return media.map((photo) => (photo.uri.endsWith('.png') ? photo : namedAsJpeg(photo)));
  },
  async pickDocument() {
    await modalsGone();
    // Android's picker would copy on the thread that draws, and freeze the app until a large file is there.
    const { assets } = await getDocumentAsync({
      type: '*/*',
      multiple: false,
      copyToCacheDirectory: !isAndroid,
    });
    const document = assets?.[0];
    if (!document) return null;
    const { name, mimeType, size } = document;
    const uri = isAndroid ? await copyToCache(document.uri) : document.uri;
    return { uri, name: name || null, mimeType: mimeType ?? null, sizeBytes: size ?? null };
  },
};
