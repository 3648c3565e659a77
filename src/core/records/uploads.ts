/** Uploads: the server hands out storage addresses, and the bytes go straight to the storage. */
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

/** A presigned URL for one file, with the headers that its signature covers. */
export interface UploadTarget {
  uploadUrl: Url;
  requiredHeaders: Record<string, string>;
  objectKey: string;
}

export interface UploadPart {
  partNumber: number; // from 1
  uploadUrl: Url;
}

/** A running multipart upload. */
export interface UploadRef {
  agentId: Id;
  uploadId: string;
  objectKey: string;
}

/** The server decides by the size whether a file goes up at once or in parts. */
export type UploadPlan =
  | ({ uploadMode: 'single_part' } & UploadTarget)
  | {
      uploadMode: 'multipart';
      objectKey: string;
      uploadId: string;
      partSizeBytes: number;
      parts: UploadPart[]; // in upload order
    };

/** An uploaded chat file. Messages contain it as `ChatMaterialData`, with other field names. */
export interface Material {
  id: Id;
  type: string;
  content: Url;
  metadata: FileInfo & MediaSize & { previewImageUrl: Url | null; storageRef: string | null };
}

/** A piece of a voice message, sent while the rest is still being recorded. */
export interface VoiceUploadChunk {
  sequence: number;
  startMs: number;
  durationMs: number;
  pcmBase64: string;
  checksum: string; // SHA-256 of the PCM bytes, lower-case hexadecimal
}
