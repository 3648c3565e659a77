/*
 * Replaces the share sheet with a record of what was shared. Each share first awaits `pass` and is
 * noted only afterwards, so one that is rejected there leaves no entry.
 */
import { pass, simulate, unhindered, type Hindrance } from '../phone.web';
import type { SharedText, ShareFileOptions } from './share';

declare global {
  interface SimulatedPhone {
    share: Hindrance & {
      texts: SharedText[];
      files: ({ uri: string } & ShareFileOptions)[];
      takesFiles: boolean;
    };
  }
}

const sheet = simulate('share', { ...unhindered, texts: [], files: [], takesFiles: true });

export async function shareText(text: SharedText): Promise<void> {
  await pass(sheet);
  sheet.texts.push(text);
}

/**
 * Read anew at each call, so a change of `takesFiles` counts from the next question on.
 * `shareFile` itself doesn't look at it.
 */
export const canShareFiles = async (): Promise<boolean> => sheet.takesFiles;

export async function shareFile(uri: string, options: ShareFileOptions): Promise<void> {
  await pass(sheet);
  sheet.files.push({ uri, ...options });
}
