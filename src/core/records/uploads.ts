/** Presigned, multipart and voice uploads. */
import type { Id, Url } from './shared.ts';

export interface FileInfo {
  fileName: string;
  mimeType: string;
  sizeBytes: number;
}
export interface MediaSize {
  width: number | null;
  height: number | null;
  durationSeconds: number | null;
}
export interface UploadTarget {
  uploadUrl: Url;
  requiredHeaders: Record<string, string>;
  objectKey: string;
}
export interface UploadPart {
  partNumber: number;
  uploadUrl: Url;
} // from 1, in upload order
export interface UploadRef {
  agentId: Id;
  uploadId: string;
  objectKey: string;
}
export type UploadPlan =
  | ({ uploadMode: 'single_part' } & UploadTarget)
  | {
      uploadMode: 'multipart';
      objectKey: string;
      uploadId: string;
      partSizeBytes: number;
      parts: UploadPart[];
    };
export interface Material {
  id: Id;
  type: string;
  content: Url;
  metadata: FileInfo & MediaSize & { previewImageUrl: Url | null; storageRef: string | null };
}
export interface VoiceUploadChunk {
  sequence: number;
  startMs: number;
  durationMs: number;
  pcmBase64: string;
  checksum: string;
} // SHA-256 of the PCM bytes, lower-case hex
