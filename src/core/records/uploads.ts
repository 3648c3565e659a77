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

/** Where one file goes, with the headers that its address was signed for. */
export interface UploadTarget {
  uploadUrl: Url;
  requiredHeaders: Record<string, string>;
  objectKey: string;
}

export interface UploadPart {
  partNumber: number; // from 1
  uploadUrl: Url;
}

/** An upload in parts that is under way. */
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
      parts: UploadPart[]; // in the order in which they go up
    };

/** An uploaded chat file. Messages carry it as `ChatMaterialData`, under other names. */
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
