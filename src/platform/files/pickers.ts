import { getDocumentAsync } from 'expo-document-picker';
import {
  launchImageLibraryAsync,
  UIImagePickerPreferredAssetRepresentationMode as Representation,
} from 'expo-image-picker';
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

export const pickers: Pickers = {
  async pickMedia({ kind, limit = 1, quality, allowsEditing = false }) {
    await modalsGone();
    const { assets } = await launchImageLibraryAsync({
      mediaTypes: kind === 'image' ? 'images' : 'videos',
      allowsMultipleSelection: limit > 1,
      selectionLimit: limit,
      quality,
      allowsEditing,
      // An iPhone's HEIC photos would come as they are, with the place where they were taken.
      preferredAssetRepresentationMode: kind === 'image' ? Representation.Compatible : Representation.Current,
    });
    return (assets ?? []).map(({ uri, fileName, mimeType, width, height, duration }) => ({
      uri,
      fileName: fileName ?? null,
      mimeType: mimeType ?? null,
      width: width || null,
      height: height || null,
      durationMs: duration ?? null,
    }));
  },
  async pickDocument() {
    await modalsGone();
    const { assets } = await getDocumentAsync({ type: '*/*', multiple: false, copyToCacheDirectory: true });
    const document = assets?.[0];
    if (!document) return null;
    const { uri, name, mimeType, size } = document;
    return { uri, name: name || null, mimeType: mimeType ?? null, sizeBytes: size ?? null };
  },
};
