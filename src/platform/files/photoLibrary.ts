import { Asset, requestPermissionsAsync } from 'expo-media-library';
import { Platform } from 'react-native';

export interface PhotoLibrary {
  /** Requests permission to add pictures and videos, not to read any. True if it is granted. */
  requestWriteAccess(): Promise<boolean>;
  save(fileUri: string): Promise<void>;
}

/** From Android 11 on, apps add to the library without a permission. Up to 12, the package would ask for one. */
const isOpenToAll = Platform.OS === 'android' && Platform.Version >= 30;

export const photoLibrary: PhotoLibrary = {
  requestWriteAccess: async () => isOpenToAll || (await requestPermissionsAsync(true)).granted,
  async save(fileUri) {
    await Asset.create(fileUri);
  },
};
