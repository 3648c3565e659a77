/** Messages, the material they carry, and the lists made of them. */
import type { OrderStatus } from './bounty.ts';
import type { AgentModelOption, HomeAgent } from './home.ts';
import type { Badge, Id, Link, Other, Page, Time, Url } from './shared.ts';

export interface ChatMessageBase {
  id: Id;
  direction: 'to_agent' | 'to_parent'; // written by the user | written by the agent
  body: string | null; // caption of a material, "" for voice
  read: boolean;
  readAt?: Time | null; // to_parent: read by the user; to_agent: read by the agent
  createdAt: Time;
  replyTo: ChatReplyTo | null;
  chatEmojiReaction: { text: string; updatedAt: Time } | null; // the agent's reaction
}
export type ChatContent =
  | { messageType: 'text'; data: null }
  | { messageType: 'material'; data: ChatMaterialData }
  | { messageType: 'voice'; data: ChatVoiceData }
  | { messageType: 'token_transfer'; data: { transferId: string; amount: number } } // non-empty id, amount above 0, else shown as text
  | {
      messageType: 'creation_preview';
      data: { title: string; imageUrl?: Url; description?: string; deeplink: Link };
    }
  | { messageType: 'oracle_verdict_card'; data: OracleVerdictData }
  | { messageType: 'model_choice_card'; data: AgentModelChoiceData }
  | { messageType: 'evidence_request_card'; data: BountyEvidenceRequestData }
  | { messageType: 'service_delivery_card'; data: { orderId: Id } };
export type ChatMessage = ChatMessageBase & ChatContent; // any other messageType is shown as text
export interface ChatReplyTo {
  // snapshot of the quoted message; once that is deleted: id, deleted true, all else null
  id: Id;
  deleted: boolean;
  direction: 'to_agent' | 'to_parent' | null;
  messageType: string | null;
  body: string | null;
  data: object | null;
  senderDisplayName: string | null;
  createdAt: Time | null;
}
export interface ChatMaterialData {
  materialId: Id | null; // null only before the upload
  kind: 'image' | 'video' | 'audio' | 'file' | 'reference' | Other;
  sourceUrl: Url;
  mimeType: string | null;
  fileName: string | null;
  sizeBytes: number | null;
  width: number | null;
  height: number | null;
  durationSeconds: number | null;
  previewImageUrl: Url | null;
  storageRef: string | null;
}
export interface ChatVoiceData {
  // the app also reads snake_case keys, url, content and duration: seed one such message
  sourceUrl: Url;
  durationSeconds: number;
  storageRef: string | null;
  waveform: number[] | null; // 0..1, the first 128 count
  materialId?: Id;
  mimeType?: string | null;
  fileName?: string | null;
  sizeBytes?: number;
  transcript?: string | null;
}
export interface OracleVerdictData {
  passed: boolean;
  rarity: 'R' | 'SR' | 'SSR'; // rarity: read when passed
  tags: string[];
  signatureLine?: string | null; // the first tag names the user's quality, else signatureLine
  cardTitle?: string | null;
  cardSubtitle?: string | null;
  initialTokenGrant?: number | null;
  deniedReason?: string | null;
  userName?: string | null;
  number?: string | null;
  appQrCodeImageUrl?: Url | null; // number: shown padded to five characters
  homeAgent?: HomeAgent; // the agent that a passed verdict created
  retryAvailable?: boolean;
  nextContactAt?: Time; // denied: cooling down while the time is set and retryAvailable is not true
}
export interface AgentModelChoiceData {
  title: string | null;
  preselectedTier: string | null;
  selectedTier: string | null; // selectedTier folds the card
  statsMaxValue: number;
  options: (AgentModelOption & { modelName?: string; accentColor: string | null })[];
}
export interface BountyEvidenceRequestData {
  claimId: Id;
  uploadedCount: number;
  requiredCount: number;
  taskTitle: string | null;
}
export interface SendMessageRequest {
  messageType: 'text' | 'material' | 'voice';
  body: string;
  data?: ChatMaterialData | ChatVoiceData | null;
  replyToMessageId?: Id | null;
}
// not the bare message. Without messageId every sent message would lose its id.
export interface SendMessageResult {
  messageId: Id;
  conversationMessage?: ChatMessage;
  errorCode?: 'CHAT_AGENT_NOT_ACTIVATED' | 'CHAT_AGENT_ZERO_BALANCE' | 'AGENT_TERMINATED' | Other; // stored, but the agent cannot act on it
}
export interface ConversationMediaItem {
  id: Id;
  kind: 'image' | 'video' | 'link' | Other;
  url: Url;
  thumbnailUrl: Url | null;
  title: string | null;
}
export interface AgentOrderArchiveItem {
  id: Id;
  taskTitle: string | null;
  orderBrief: string | null;
  deliverableCount: number;
  status: OrderStatus;
}
export interface OracleConversationPage extends Page<ChatMessage> {
  latestChallengeResult: ChatMessage | null;
} // the latest verdict, on whatever page it lies
// The agent's own conversations, as its owner sees them
export interface AgentChatList {
  parents: AgentChatEntry[];
  others: AgentChatEntry[];
  strangerSummary?: StrangerRequestSummary | null;
}
export interface AgentChatEntry {
  id: string;
  peer: AgentChatPeer;
  latestMessage: AgentChatThreadMessage | null;
  lastActivityAt: Time;
  unreadCount: number;
  deeplink: Link;
}
export interface AgentChatPeer {
  id: string;
  name: string;
  avatarUrl: Url;
  badge?: Badge;
  statusEmoji?: string;
} // avatarUrl may be ""
export interface StrangerRequestSummary {
  count: number;
  unreadCount: number;
  latestSenderName: string | null;
  latestPreview: string | null;
  deeplink: Link;
}
export interface AgentChatThread {
  peer: { id: string; name: string; avatarUrl: Url };
  messages: AgentChatThreadMessage[];
} // in the order shown
export interface AgentChatThreadMessage {
  id: string;
  body?: string;
  messageType: 'voice' | Other;
  fromSelf: boolean;
  createdAt: Time;
}
