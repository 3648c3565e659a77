/*
 * Takes a picture from the library to the server in four steps: pick and check it, ask for an
 * upload address, send the bytes there, and report completion. The same file details go into the
 * first and the last request. Between the steps it stops if the user has changed or the caller has
 * aborted.
 */
import { explainedFailure } from '@/core/api/request/errors';
import { completeAvatarUpload, initiateAvatarUpload } from '@/core/api/upload/uploads';
import { sameUserCheck } from '@/core/session/identity';
import { pickers } from '@/platform/files/pickers';
import { getLocalFileSize, uploadLocalFileToPresignedUrl } from './presigned';

export interface AvatarUploadOptions {
  signal?: AbortSignal;
  /** Of the whole upload, in percent. */
  onProgress?: (percent: number) => void;
  /** Called with the chosen picture if it is valid, before the upload. */
  onPicked?: (picture: { uri: string }) => void;
  /**
   * A picture of exactly this size is still accepted. Without it there is no limit.
   */
  maxSizeBytes?: number;
  /** Error texts for a rejected picture. */
  messages?: { invalidImage?: string; tooLarge?: string };
}

/** Lets the user choose a picture and uploads it. Null if they cancel. The caller saves the `avatarUrl`. */
export async function pickAndUploadAvatarFromLibrary({
  signal,
  onProgress,
  onPicked,
  maxSizeBytes = Infinity,
  messages,
}: AvatarUploadOptions = {}) {
  const checkUser = sameUserCheck();
  // Repeated after each wait, because the user or the signal may have changed meanwhile.
  const checkStillWanted = () => {
    checkUser();
    if (signal?.aborted) throw new Error('Upload cancelled');
  };

  checkStillWanted();
  onProgress?.(0);
  const [picture] = await pickers.pickMedia({ kind: 'image', quality: 0.9 });
  checkStillWanted();
  if (!picture) return null;

  const { uri, width, height } = picture;
  const file = {
    fileName: picture.fileName ?? 'avatar.jpg',
    mimeType: picture.mimeType ?? 'image/jpeg',
    sizeBytes: uri ? getLocalFileSize(uri) : 0,
  };
  // A picture without a `uri` got size 0 above, so it is refused here as well.
  if (file.sizeBytes <= 0 || !file.mimeType.toLowerCase().startsWith('image/')) {
    throw explainedFailure(messages?.invalidImage ?? 'Selected file is not a valid image.');
  }
  if (file.sizeBytes > maxSizeBytes)
    throw explainedFailure(messages?.tooLarge ?? 'Selected image is too large.');
  onPicked?.({ uri });

  const { uploadUrl, requiredHeaders, objectKey } = await initiateAvatarUpload(file);
  checkStillWanted();
  onProgress?.(10);
  await uploadLocalFileToPresignedUrl({
    fileUri: uri,
    uploadUrl,
    headers: requiredHeaders,
    signal,
    // Fits the transfer between 10 and 95: at 40 percent it reports 10 + 34 = 44. The rest is kept
    // for the completion request.
    onProgress: (percent) => onProgress?.(Math.min(95, 10 + Math.round(percent * 0.85))),
  });
  checkStillWanted();
  const stored = await completeAvatarUpload({ objectKey, ...file, width, height });
  checkStillWanted();
  onProgress?.(100);
  return stored;
}
