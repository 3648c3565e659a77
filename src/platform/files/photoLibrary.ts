import { Asset, requestPermissionsAsync } from 'expo-media-library';

export interface PhotoLibrary {
  /** Requests permission to add pictures and videos, not to read any. True if it is granted. */
  requestWriteAccess(): Promise<boolean>;
  save(fileUri: string): Promise<void>;
}

export const photoLibrary: PhotoLibrary = {
  requestWriteAccess: async () => (await requestPermissionsAsync(true)).granted,
  async save(fileUri) {
    await Asset.create(fileUri);
  },
};
