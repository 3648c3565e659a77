/*
 * Brings texts, files and voice recordings into one shape that the outbox can send without knowing
 * their kind. `content` is shown at once from what the phone has, and `upload`, where there is
 * one, later gives the content that replaces it before the message is posted.
 */
import {
  buildLocalChatMaterialData,
  uploadPickedMaterial,
  type PickedMaterialFile,
} from '@/core/api/upload/material';
import type { ChatContent, SendMessageRequest } from '@/core/records/chat';
import type { Id } from '@/core/records/shared';
import i18n from '@/i18n/i18n';
import type { VoiceDraft } from '../shared/chatTimelineViewModel';

export type OwnMessageType = SendMessageRequest['messageType'];
export type OwnContent = Extract<ChatContent, { messageType: OwnMessageType }>;

/** What the user sends. */
export interface Outgoing {
  body: string;
  /** What the message shows from the start. */
  content: OwnContent;
  /** Gives the content that the server takes, where that needs an upload first. */
  upload?: () => Promise<OwnContent>;
  /** Shown for a failure that says nothing itself. */
  failureFallback: string;
}

/**
 * Needs no upload, so it is posted as it stands.
 */
export const outgoingText = (body: string): Outgoing => ({
  body,
  content: { messageType: 'text', data: null },
  failureFallback: 'Failed to send message.',
});

/**
 * A function, so that the text is looked up in the language of the moment and not when the module
 * loads.
 */
export const uploadFailedText = (): string => i18n.t('chat:chat.materialUpload.errors.uploadFailed');

export const outgoingMaterial = (agentId: Id, file: PickedMaterialFile, caption: string): Outgoing => ({
  body: caption,
  content: { messageType: 'material', data: buildLocalChatMaterialData(file) },
  // Runs within an attempt: if it throws, the send fails and a retry uploads again, but once it
  // has succeeded the outbox drops it.
  upload: async () => {
    const { chatMaterialData } = await uploadPickedMaterial({ agentId, file, onPreviewState: () => {} });
    return { messageType: 'material', data: chatMaterialData };
  },
  failureFallback: uploadFailedText(),
});

/**
 * Plays from the local recording until `finalize` gives the data to post.
 */
export const outgoingVoice = (recording: VoiceDraft): Outgoing => ({
  body: '',
  content: {
    messageType: 'voice',
    data: {
      sourceUrl: recording.localUri,
      mimeType: 'audio/wav',
      fileName: 'voice-message.wav',
      sizeBytes: recording.sizeBytes,
      durationSeconds: recording.durationSeconds,
      waveform: recording.waveform,
      storageRef: null,
    },
  },
  upload: async () => ({ messageType: 'voice', data: await recording.finalize() }),
  failureFallback: i18n.t('chat:chat.voice.errors.sendFailed'),
});
