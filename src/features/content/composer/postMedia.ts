import { getLocalFileSize, uploadLocalFileToPresignedUrl } from '@/core/api/upload/presigned';
import { completeUserPostMediaUpload, initiateUserPostMediaUpload } from '@/core/api/upload/uploads';
import type { UserPostMedia } from '@/core/records/contents';
import { sameUserCheck } from '@/core/session/identity';
import { createKeptValues } from '@/core/session/keptState';
import { findDraftFile, type MediaDraft } from '@/core/stores/postDraftStore';
import { pickers, type PickedMedia } from '@/platform/files/pickers';

/** Where a line breaks every minute, nine files never arrive in one try. So the next one, if it comes soon, sends the rest. */
const arrivals = createKeptValues<{ stored: UserPostMedia; at: number }>();
const ARRIVAL_LIFE_MS = 10 * 60_000;

/** For files of which the picker tells nothing. */
const UNNAMED = {
  image: { fileName: 'post.jpg', mimeType: 'image/jpeg' },
  video: { fileName: 'post.mp4', mimeType: 'video/mp4' },
} as const;

function toMediaDraft(kind: MediaDraft['kind'], picked: PickedMedia, position: number): MediaDraft {
  const { uri, width, height, durationMs, fileName, mimeType } = picked;
  return {
    id: `${uri}#${position}`,
    kind,
    uri,
    width,
    height,
    durationSeconds: kind === 'video' && durationMs !== null ? durationMs / 1000 : null,
    fileName,
    mimeType: mimeType ?? UNNAMED[kind].mimeType,
    sizeBytes: uri ? getLocalFileSize(uri) : null,
  };
}

/** Empty when the user cancels. */
export async function pickPostImages(selectionLimit: number): Promise<MediaDraft[]> {
  if (selectionLimit <= 0) return [];
  const picked = await pickers.pickMedia({ kind: 'image', limit: selectionLimit, quality: 0.9 });
  return picked.slice(0, selectionLimit).map((image, position) => toMediaDraft('image', image, position));
}

export async function pickPostVideo(): Promise<MediaDraft | null> {
  const [video] = await pickers.pickMedia({ kind: 'video', quality: 1, allowsEditing: true });
  return video ? toMediaDraft('video', video, 0) : null;
}

/** Announces the file, sends it and confirms it. The measures of the result are the server's. */
export async function uploadPostMedia(
  media: MediaDraft,
  onProgress?: (percent: number) => void,
  signal?: AbortSignal,
): Promise<UserPostMedia> {
  const { kind, width, height, durationSeconds } = media;
  // The system may have emptied the cache since the file was picked.
  const uri = findDraftFile(media.uri) ?? media.uri;
  const file = {
    fileName: media.fileName ?? UNNAMED[kind].fileName,
    mimeType: media.mimeType ?? UNNAMED[kind].mimeType,
    sizeBytes: media.sizeBytes ?? getLocalFileSize(uri),
  };
  const checkUser = sameUserCheck();
  const { uploadUrl, requiredHeaders, objectKey } = await initiateUserPostMediaUpload(file);
  await uploadLocalFileToPresignedUrl({
    fileUri: uri,
    uploadUrl,
    headers: requiredHeaders,
    onProgress,
    signal,
  });
  checkUser();
  const stored = await completeUserPostMediaUpload({ objectKey, ...file, width, height, durationSeconds });
  return {
    kind,
    url: stored.url,
    thumbnailUrl: null,
    width: stored.width,
    height: stored.height,
    durationSeconds: stored.durationSeconds,
  };
}

/**
 * Uploads two files at a time. On a slow line, more would run into their timeouts while they wait for each other, and
 * the addresses of the last would expire.
 */
export async function uploadAllPostMedia(all: readonly MediaDraft[]): Promise<UserPostMedia[]> {
  const checkUser = sameUserCheck();
  const uploaded: UserPostMedia[] = [];
  const rest = all.entries();
  const cancellation = new AbortController();
  const uploadRest = async () => {
    // Both loops take from the same iterator.
    for (const [place, media] of rest) {
      checkUser();
      const kept = arrivals.keptFor(media.id);
      let arrival = kept.get();
      if (!arrival || Date.now() - arrival.at > ARRIVAL_LIFE_MS) {
        const stored = await uploadPostMedia(media, undefined, cancellation.signal);
        kept.set((arrival = { stored, at: Date.now() }));
      }
      uploaded[place] = arrival.stored;
    }
  };
  try {
    await Promise.all([uploadRest(), uploadRest()]);
  } finally {
    // If one has failed, the other would only slow down the next try.
    cancellation.abort();
  }
  // No two posts share a file: with one of them the server may delete it.
  for (const { id } of all) arrivals.keptFor(id).set(undefined);
  return uploaded;
}
