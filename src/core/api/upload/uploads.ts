import type { ParentUploads } from '@/core/records/operations';
import type { UploadRef, VoiceUploadChunk } from '@/core/records/uploads';
import { loadData, sendForData } from '../request/endpoint';

/**
 * The server's part in an upload: it hands out presigned URLs, and is told when the upload is complete. The
 * files go straight to the storage.
 */
type Body<Name extends keyof ParentUploads> = ParentUploads[Name]['body'];

export const initiateMaterialUpload = (file: Body<'POST uploads/materials/initiate'>) =>
  loadData('POST uploads/materials/initiate', { body: file });

/** New URLs for parts whose URLs have expired. */
export const refreshMaterialUploadParts = (parts: Body<'POST uploads/materials/refresh-parts'>) =>
  loadData('POST uploads/materials/refresh-parts', { body: parts });

export const completeMaterialUpload = (upload: Body<'POST uploads/materials/complete'>) =>
  loadData('POST uploads/materials/complete', { body: upload });

export const abortMaterialUpload = (upload: UploadRef) =>
  sendForData('POST uploads/materials/abort', { body: upload });

/** A voice message goes up in chunks while it is being recorded. */
export const initiateVoiceUploadSession = (session: Body<'POST uploads/voice-sessions/initiate'>) =>
  loadData('POST uploads/voice-sessions/initiate', { body: session });

export const uploadVoiceSessionChunk = (sessionId: string, chunk: VoiceUploadChunk) =>
  sendForData('POST uploads/voice-sessions/{id}/chunks', { path: { id: sessionId }, body: chunk });

export const finalizeVoiceUploadSession = (
  sessionId: string,
  recording: Body<'POST uploads/voice-sessions/{id}/finalize'>,
) => loadData('POST uploads/voice-sessions/{id}/finalize', { path: { id: sessionId }, body: recording });

export const abortVoiceUploadSession = (sessionId: string) =>
  sendForData('POST uploads/voice-sessions/{id}/abort', { path: { id: sessionId }, body: {} });

/** Also for the covers of bounties. */
export const initiateAvatarUpload = (file: Body<'POST uploads/avatar/initiate'>) =>
  loadData('POST uploads/avatar/initiate', { body: file });

/** Returns the picture's URL, which the caller has to save. */
export const completeAvatarUpload = (upload: Body<'POST uploads/avatar/complete'>) =>
  loadData('POST uploads/avatar/complete', { body: upload });

export const initiateUserPostMediaUpload = (file: Body<'POST uploads/user-posts/initiate'>) =>
  loadData('POST uploads/user-posts/initiate', { body: file });

export const completeUserPostMediaUpload = (upload: Body<'POST uploads/user-posts/complete'>) =>
  loadData('POST uploads/user-posts/complete', { body: upload });
