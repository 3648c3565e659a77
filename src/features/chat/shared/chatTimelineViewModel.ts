import type { FlashListRef } from '@shopify/flash-list';
import type { RefObject } from 'react';
import type { PickableMaterial } from '@/core/api/upload/material';
import type { ChatMessage, ChatVoiceData } from '@/core/records/chat';
import type { Id } from '@/core/records/shared';

export type AttachmentKind = PickableMaterial | 'transfer';

/** A recording that has stopped and is ready to be sent. */
export interface VoiceDraft {
  clientSessionId: string;
  localUri: string;
  durationSeconds: number;
  sizeBytes: number;
  waveform: number[];
  /** Uploads the rest of the recording. */
  finalize(): Promise<ChatVoiceData>;
}

/** Why the agent won't answer a sent message, and an action that helps. */
export interface ChatMessageHint {
  msg: string;
  actionLabel?: string;
  onActionClicked?: () => void;
  testID?: string;
}

/** Everything that the conversation surface and the composer need. */
export interface ChatTimelineViewModel {
  /** Oldest first. */
  messages: readonly ChatMessage[];
  failedMessageIds: ReadonlySet<Id>;
  messageHint?: ChatMessageHint | null;

  /** The first page has arrived or failed. */
  hasInitialFetchResolved: boolean;
  /** The error of the first page, while there are no messages. */
  loadError: string | null;
  /** Fetches the newest page again. Unsent messages stay. */
  reload: () => Promise<void>;
  hasMore: boolean;
  loadingMore: boolean;
  loadMore: () => Promise<void>;

  listRef: RefObject<FlashListRef<ChatMessage> | null>;
  showJumpToLatest: boolean;
  scrollToLatest: (animated?: boolean) => void;
  handleNearBottomChange: (isNear: boolean) => void;

  inputText: string;
  setInputText: (text: string) => void;
  /** The phone hasn't handed over the chosen file yet. */
  isPicking: boolean;
  sendError: string | null;
  setSendError: (error: string | null) => void;
  quotedMessage: ChatMessage | null;
  setQuotedMessage: (message: ChatMessage | null) => void;
  composerChromeHeight: number;
  setComposerChromeHeight: (height: number) => void;

  sendText: () => void;
  sendVoiceDraft: (recording: VoiceDraft) => void;
  retryMessage: (id: Id) => void;
  deleteMessage?: (message: ChatMessage) => Promise<void>;
}
