import * as Sharing from 'expo-sharing';
import { Share } from 'react-native';
import { modalsGone } from '../screens/modalExit';

export interface SharedText {
  title?: string;
  message: string;
}
export interface ShareFileOptions {
  mimeType?: string;
  /** Apple's name of the file type, such as "public.png". */
  UTI?: string;
  dialogTitle?: string;
}

/** An iPhone ends an app in whose share sheet the user has twice begun to save a text as a file, and cancelled. */
const SAVE_TO_FILES = 'com.apple.DocumentManagerUICore.SaveToFiles';

/** Opens the system's share sheet; resolves when it is closed. */
export async function shareText({ title, message }: SharedText): Promise<void> {
  await modalsGone();
  await Share.share({ title, message }, { excludedActivityTypes: [SAVE_TO_FILES] });
}

export const canShareFiles = (): Promise<boolean> => Sharing.isAvailableAsync();

export async function shareFile(uri: string, options: ShareFileOptions): Promise<void> {
  await modalsGone();
  await Sharing.shareAsync(uri, options);
}
