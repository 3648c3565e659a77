import { isHttpUrl } from '@/core/format/httpUrl';
import { files } from '@/platform/files/files';
import { photoLibrary } from '@/platform/files/photoLibrary';

export type SaveToAlbumResult<Reason> = { ok: true } | { ok: false; reason: Reason };

/** Adds a local picture to the phone's photo library. Rejects only if the permission can't be requested. */
export async function saveImageToAlbum(localUri: string): Promise<SaveToAlbumResult<'permission' | 'save'>> {
  if (!(await photoLibrary.requestWriteAccess())) return { ok: false, reason: 'permission' };
  return save(localUri);
}

/** Adds a video from the web to the phone's photo library. */
export async function saveVideoToAlbum(
  url: string,
): Promise<SaveToAlbumResult<'download' | 'permission' | 'save'>> {
  if (!isHttpUrl(url)) return { ok: false, reason: 'download' };
  if (!(await photoLibrary.requestWriteAccess())) return { ok: false, reason: 'permission' };
  let localUri: string;
  try {
    localUri = await files.downloadCached(url, 'downloaded-videos', fileNameOf(url));
  } catch {
    return { ok: false, reason: 'download' };
  }
  return save(localUri);
}

async function save(localUri: string): Promise<SaveToAlbumResult<'save'>> {
  try {
    await photoLibrary.save(localUri);
    return { ok: true };
  } catch {
    return { ok: false, reason: 'save' };
  }
}

/** The URL is untrusted: a name that could lead out of the folder, or hide the file, is replaced. */
function fileNameOf(url: string): string {
  const name = new URL(url).pathname.split('/').at(-1)?.trim() ?? '';
  return /^[\w-][\w.-]*\.[a-z0-9]{2,5}$/i.test(name) ? name : 'video.mp4';
}
