import { explainedFailure } from '@/core/api/request/errors';
import { refreshMaterialUploadParts } from '@/core/api/upload/uploads';
import type { UploadPart, UploadPlan } from '@/core/records/uploads';
import i18n from '@/i18n/i18n';
import { files } from '@/platform/files/files';
import { getPresignedUploadErrorDetails, uploadLocalFileToPresignedUrl } from './presigned';

/** How often the expired URL of one part may be renewed before the upload fails. */
const MOST_RENEWALS = 3;

type MultipartPlan = Extract<UploadPlan, { uploadMode: 'multipart' }>;

interface MultipartUpload {
  agentId: string;
  plan: MultipartPlan;
  fileUri: string;
  sizeBytes: number;
  /** Throws once the user has signed out. */
  checkUser: () => void;
  /** Called after each part with the number of bytes stored so far. */
  onStored: (bytes: number) => void;
}
export interface StoredPart {
  partNumber: number;
  etag: string;
}

/** Uploads one part at a time, so that only one temporary copy exists. */
export async function uploadInParts(upload: MultipartUpload): Promise<StoredPart[]> {
  const { plan, fileUri, sizeBytes, onStored } = upload;
  const stored: StoredPart[] = [];
  let storedBytes = 0;
  for (const part of plan.parts) {
    const offset = (part.partNumber - 1) * plan.partSizeBytes;
    const length = Math.min(plan.partSizeBytes, sizeBytes - offset);
    const partUri = await files.copyRange(fileUri, offset, length);
    try {
      stored.push({ partNumber: part.partNumber, etag: await storePart(upload, part, partUri) });
    } finally {
      files.remove(partUri);
    }
    storedBytes += length;
    onStored(storedBytes);
  }
  return stored;
}

/** Returns the part's ETag. If the part's URL has expired, only this one is renewed. */
async function storePart(
  { agentId, plan, checkUser }: MultipartUpload,
  part: UploadPart,
  partUri: string,
): Promise<string> {
  const { uploadId, objectKey } = plan;
  let uploadUrl: string | undefined = part.uploadUrl;
  for (let renewals = 0; uploadUrl; renewals += 1) {
    const answer = await putPart(partUri, uploadUrl);
    checkUser();
    if (answer !== 'expired') return answer;
    if (renewals === MOST_RENEWALS) break;
    const { parts } = await refreshMaterialUploadParts({
      agentId,
      uploadId,
      objectKey,
      partNumbers: [part.partNumber],
    });
    uploadUrl = parts?.[0]?.uploadUrl;
  }
  throw explainedFailure(i18n.t('chat:chat.materialUpload.errors.refreshPartUrlFailed'));
}

async function putPart(fileUri: string, uploadUrl: string): Promise<string | 'expired'> {
  try {
    const { headers } = await uploadLocalFileToPresignedUrl({ fileUri, uploadUrl });
    const etag = Object.entries(headers).find(([name]) => name.toLowerCase() === 'etag')?.[1];
    if (!etag) throw explainedFailure(i18n.t('chat:chat.materialUpload.errors.multipartEtagMissing'));
    return etag;
  } catch (error) {
    const refusal = getPresignedUploadErrorDetails(error);
    if (!refusal) throw error;
    if (refusal.status === 403) return 'expired';
    throw explainedFailure(
      i18n.t('chat:chat.materialUpload.errors.multipartUploadFailed', { status: refusal.status }),
    );
  }
}
