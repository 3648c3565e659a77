/*
 * Takes a material from the picker to a finished upload. `pickMaterial` yields a file with a known
 * size; `uploadPickedMaterial` asks the server for a plan, stores the bytes as the plan says, and
 * then reports completion to get the material back. Along the way the caller receives preview
 * states, and the check made at the start is repeated so that the work isn't continued for a
 * different user. If storing fails, the failure is tracked and a multipart upload is aborted
 * before the error goes on to the caller.
 */
import { analytics } from '@/core/analytics/analytics';
import { explainedFailure } from '@/core/api/request/errors';
import {
  abortMaterialUpload,
  completeMaterialUpload,
  initiateMaterialUpload,
} from '@/core/api/upload/uploads';
import { textOrNull, numberOrNull } from '@/core/format/untyped';
import type { ChatMaterialData } from '@/core/records/chat';
import type { Material, UploadPlan } from '@/core/records/uploads';
import { sameUserCheck } from '@/core/session/identity';
import i18n from '@/i18n/i18n';
import { measureImage } from '@/platform/files/imageSize';
import { pickers } from '@/platform/files/pickers';
import { uploadInParts, type StoredPart } from './multipart';
import {
  getLocalFileSize,
  getPresignedUploadErrorDetails,
  uploadLocalFileToPresignedUrl,
  type PresignedUploadErrorDetails,
} from './presigned';

export type PickableMaterial = 'image' | 'video' | 'file';

/** A file that was chosen for upload; never an empty one. */
export interface PickedMaterialFile {
  /**
   * Repeated in each preview state of the upload, so the caller can tell which file a state
   * belongs to.
   */
  id: string;
  uri: string;
  fileName: string;
  mimeType: string;
  /**
   * Progress is divided by this number and the length of the last part is derived from it, so it
   * has to be the real size and above 0.
   */
  sizeBytes: number;
  kind: PickableMaterial | 'audio';
}

/**
 * `progress` exists on the three running states but not on `failed`, so check the status before
 * reading it.
 */
export type MaterialUploadPreviewState = { id: string; title: string } & (
  { status: 'selected' | 'uploading' | 'sending'; progress: number } | { status: 'failed' }
);

export interface MaterialUploadResult {
  /** As the server describes it. */
  material: Material;
  /** As chat messages carry it. */
  chatMaterialData: ChatMaterialData;
  /** Its key in the file storage. */
  objectKey: string;
}

interface MaterialUpload {
  agentId: string;
  file: PickedMaterialFile;
  onPreviewState: (state: MaterialUploadPreviewState) => void;
  /**
   * Sent to the server as null when left out; it isn't measured here.
   */
  durationSeconds?: number;
}

/** Lets the user choose one file; null when they cancel. */
export async function pickMaterial(kind: PickableMaterial): Promise<PickedMaterialFile | null> {
  const file = kind === 'file' ? await pickDocument() : await pickMedia(kind);
  // A cancelled choice is null and passes through. A file without a URI or with 0 bytes is refused
  // here, before the server hears of it.
  if (file && !(file.uri && file.sizeBytes > 0)) {
    throw explainedFailure(i18n.t('chat:chat.materialUpload.errors.fileUnavailable'));
  }
  // The time keeps two picks of the same file name apart. For a cancelled choice `file &&` returns
  // the null itself.
  return file && { id: `${Date.now()}-${file.fileName}`, ...file };
}

async function pickMedia(kind: 'image' | 'video') {
  // One file is used even if the picker returns several; an empty list means the user cancelled.
  const [media] = await pickers.pickMedia({ kind, quality: 0.9 });
  if (!media) return null;
  const { uri } = media;
  // Stand in for a name or type that the picker leaves out, so both fields are filled in.
  const [fileName, mimeType] = kind === 'image' ? ['image.jpg', 'image/jpeg'] : ['video.mp4', 'video/mp4'];
  // The size is read from the local file. Without a URI it counts as 0, which makes `pickMaterial`
  // refuse the file.
  return {
    kind,
    uri,
    fileName: media.fileName ?? fileName,
    mimeType: media.mimeType ?? mimeType,
    sizeBytes: uri ? getLocalFileSize(uri) : 0,
  };
}

async function pickDocument() {
  const document = await pickers.pickDocument();
  if (!document) return null;
  const { uri } = document;
  // The size given by the picker comes first, even if it is 0; the file is measured when the
  // picker gives none. `as const` keeps `kind` a literal type instead of a plain string.
  return {
    kind: 'file' as const,
    uri,
    fileName: document.name ?? 'file',
    mimeType: document.mimeType ?? 'application/octet-stream',
    sizeBytes: document.sizeBytes ?? (uri ? getLocalFileSize(uri) : 0),
  };
}

/** What a chat shows of a file before it is uploaded. */
export function buildLocalChatMaterialData(file: PickedMaterialFile): ChatMaterialData {
  const { kind, uri, mimeType, fileName, sizeBytes } = file;
  // The local URI serves as the source, and for a picture also as its preview. What the server
  // would supply, such as the id, stays null.
  return {
    materialId: null,
    kind,
    sourceUrl: uri,
    mimeType,
    fileName,
    sizeBytes,
    width: null,
    height: null,
    durationSeconds: null,
    previewImageUrl: kind === 'image' ? uri : null,
    storageRef: null,
  };
}

/** Older materials lack some of the metadata, or all of it. */
export function buildChatMaterialData(
  material: Pick<Material, 'id' | 'type' | 'content'> & { metadata?: Partial<Material['metadata']> | null },
): ChatMaterialData {
  // With an empty object in place of missing metadata, the lookups below find nothing instead of
  // throwing.
  const metadata = material.metadata ?? {};
  return {
    materialId: material.id,
    kind: material.type,
    sourceUrl: material.content,
    mimeType: textOrNull(metadata.mimeType),
    fileName: textOrNull(metadata.fileName),
    sizeBytes: numberOrNull(metadata.sizeBytes),
    width: numberOrNull(metadata.width),
    height: numberOrNull(metadata.height),
    durationSeconds: numberOrNull(metadata.durationSeconds),
    previewImageUrl: textOrNull(metadata.previewImageUrl),
    storageRef: textOrNull(metadata.storageRef),
  };
}

/** Uploads a chosen file for an agent. The server decides whether it goes up whole or in parts. */
export async function uploadPickedMaterial(upload: MaterialUpload): Promise<MaterialUploadResult> {
  const { agentId, file, onPreviewState, durationSeconds } = upload;
  const { kind, fileName, mimeType, sizeBytes } = file;
  const preview = { id: file.id, title: fileName };
  const report = (status: 'selected' | 'uploading' | 'sending', progress: number) =>
    onPreviewState({ ...preview, status, progress });

  // Created before the first await, so that later checks compare with the user who started the
  // upload.
  const checkUser = sameUserCheck();
  report('selected', 0);
  const plan = await initiateMaterialUpload({ agentId, kind, fileName, mimeType, sizeBytes });
  report('uploading', 1);
  let parts: StoredPart[] | undefined;
  try {
    parts = await storeBytes(upload, plan, checkUser, (progress) => report('uploading', progress));
  } catch (error) {
    // If the user has changed, this throws first: no abort request goes out under the new session
    // and no failed state is reported.
    checkUser();
    // Awaited before the failed state is reported, so a retry prompted by that state starts after
    // the abort request has ended.
    await cleanUp(upload, plan, error);
    onPreviewState({ ...preview, status: 'failed' });
    throw error;
  }
  report('sending', 100);

  // The dimensions are optional: if measuring fails, the upload completes with null for both.
  const size = kind === 'image' ? await measureImage(file.uri).catch(() => null) : null;
  // Storing and measuring take time, so the user is checked again right before the completion
  // request.
  checkUser();
  // `uploadId` and `parts` are added for a multipart plan alone; spreading `false` adds no keys.
  const { material } = await completeMaterialUpload({
    agentId,
    uploadMode: plan.uploadMode,
    kind,
    objectKey: plan.objectKey,
    ...(plan.uploadMode === 'multipart' && { uploadId: plan.uploadId, parts }),
    fileName,
    mimeType,
    sizeBytes,
    width: size?.width ?? null,
    height: size?.height ?? null,
    durationSeconds: durationSeconds ?? null,
    previewImageUrl: null,
  });
  // The caller sends the material next, which must not happen as another user.
  checkUser();
  return { material, chatMaterialData: buildChatMaterialData(material), objectKey: plan.objectKey };
}

async function storeBytes(
  { agentId, file }: MaterialUpload,
  plan: UploadPlan,
  checkUser: () => void,
  onProgress: (progress: number) => void,
): Promise<StoredPart[] | undefined> {
  if (plan.uploadMode === 'multipart') {
    return uploadInParts({
      agentId,
      plan,
      fileUri: file.uri,
      sizeBytes: file.sizeBytes,
      checkUser,
      // 100 % is reported with the status `sending`.
      onStored: (bytes) => onProgress(Math.min(99, Math.round((bytes / file.sizeBytes) * 100))),
    });
  }

  // The whole upload shows 10 before any byte is sent; the transfer then fills the range up to 95.
  onProgress(10);
  let fallback: ReturnType<typeof describeFailure> | undefined;
  await uploadLocalFileToPresignedUrl({
    fileUri: file.uri,
    uploadUrl: plan.uploadUrl,
    headers: plan.requiredHeaders,
    // 40 % of the transfer shows as 10 + 34 = 44, and 100 % as 95.
    onProgress: (percent) => onProgress(Math.min(95, 10 + Math.round(percent * 0.85))),
    onPlainUploadFallback: (details) => {
      // Kept beyond this callback, so that a later success is tracked with the details of the
      // first, failed attempt.
      fallback = describeFailure(agentId, file, plan, details);
      analytics.track('material_upload_xhr_fallback_started', fallback);
    },
  });
  // Reached when the upload got through. If the second attempt fails too, the error skips this
  // line and `cleanUp` tracks it.
  if (fallback) analytics.track('material_upload_xhr_fallback_succeeded', fallback);
  return undefined;
}

/**
 * The fields shared by the fallback and failure events. `details` is null when the storage gave no
 * answer, and then status, code and method are null too.
 */
const describeFailure = (
  agentId: string,
  { kind, mimeType, sizeBytes }: PickedMaterialFile,
  { uploadMode }: UploadPlan,
  details: PresignedUploadErrorDetails | null,
) => ({
  agentId,
  kind,
  mimeType,
  sizeBytes,
  uploadMode,
  status: details?.status ?? null,
  r2Code: details?.r2Code ?? null,
  uploadMethod: details?.method ?? null,
});

/** Reports why the upload failed, and lets the server delete the parts that arrived. */
async function cleanUp({ agentId, file }: MaterialUpload, plan: UploadPlan, error: unknown): Promise<void> {
  // `putPart` replaces the storage's refusals with errors meant for users, so for those the three
  // details are null and the message tells what happened.
  const failure = {
    ...describeFailure(agentId, file, plan, getPresignedUploadErrorDetails(error)),
    error: error instanceof Error ? error.message : String(error),
  };
  analytics.track('material_upload_put_failed', failure);
  console.warn('[upload] material upload failed', failure);
  if (plan.uploadMode === 'multipart') {
    const { uploadId, objectKey } = plan;
    // A failed abort is ignored, so that the caller gets the error of the upload itself.
    await abortMaterialUpload({ agentId, uploadId, objectKey }).catch(() => undefined);
  }
}
