/** Messages, the material they carry, and the lists made of them. */
import type { OrderStatus } from './bounty.ts';
import type { AgentModelOption, HomeAgent } from './home.ts';
import type { Badge, Id, Link, Other, Page, Time, Url } from './shared.ts';

export interface ChatMessageBase {
  id: Id;
  direction: 'to_agent' | 'to_parent'; // from the user to the agent, or from the agent to the user
  body: string | null; // the caption of a file; "" for a voice message
  read: boolean; // by the recipient
  readAt?: Time | null;
  createdAt: Time;
  replyTo: ChatReplyTo | null;
  chatEmojiReaction: { text: string; updatedAt: Time } | null; // the agent's reaction
}

/** What a message carries, by its type. The app shows any other type as text. */
export type ChatContent =
  | { messageType: 'text'; data: null }
  | { messageType: 'material'; data: ChatMaterialData }
  | { messageType: 'voice'; data: ChatVoiceData }
  | { messageType: 'token_transfer'; data: { transferId: string; amount: number } }
  | {
      messageType: 'creation_preview';
      data: { title: string; imageUrl?: Url; description?: string; deeplink: Link };
    }
  | { messageType: 'oracle_verdict_card'; data: OracleVerdictData }
  | { messageType: 'model_choice_card'; data: AgentModelChoiceData }
  | { messageType: 'evidence_request_card'; data: BountyEvidenceRequestData }
  | { messageType: 'service_delivery_card'; data: { orderId: Id } };

export type ChatMessage = ChatMessageBase & ChatContent;

/** A copy of the quoted message. If that was deleted, only its id is left and all else is null. */
export interface ChatReplyTo {
  id: Id;
  deleted: boolean;
  direction: 'to_agent' | 'to_parent' | null;
  messageType: string | null;
  body: string | null;
  data: object | null;
  senderDisplayName: string | null;
  createdAt: Time | null;
}

/** A file in a message. */
export interface ChatMaterialData {
  materialId: Id | null; // null until it has been uploaded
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

/** Some messages have these fields in snake case, or as `url`, `content` and `duration`; all are read. */
export interface ChatVoiceData {
  sourceUrl: Url;
  durationSeconds: number;
  storageRef: string | null;
  waveform: number[] | null; // each 0 to 1; the first 128 are shown
  materialId?: Id;
  mimeType?: string | null;
  fileName?: string | null;
  sizeBytes?: number;
  transcript?: string | null;
}

/** Whether the Oracle grants the user an agent. */
export interface OracleVerdictData {
  passed: boolean;
  rarity: 'R' | 'SR' | 'SSR'; // meaningless on a denial
  tags: string[]; // the first one names the user's quality
  signatureLine?: string | null; // names the quality if there is no tag
  cardTitle?: string | null;
  cardSubtitle?: string | null;
  initialTokenGrant?: number | null;
  deniedReason?: string | null;
  userName?: string | null;
  number?: string | null; // of the card; shown with five characters at least
  appQrCodeImageUrl?: Url | null;
  homeAgent?: HomeAgent; // the agent that was granted
  retryAvailable?: boolean;
  nextContactAt?: Time; // after a denial the user has to wait until then, unless `retryAvailable` is true
}

/** An agent lets its owner choose the language model it thinks with. */
export interface AgentModelChoiceData {
  title: string | null;
  preselectedTier: string | null;
  selectedTier: string | null; // once this is set, the card is folded
  statsMaxValue: number;
  options: (AgentModelOption & { modelName?: string; accentColor: string | null })[];
}

/** An agent needs pictures from its owner as evidence for a bounty. */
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

export interface SendMessageResult {
  messageId: Id;
  conversationMessage?: ChatMessage;
  /** The message is stored, but the agent can't answer it. */
  errorCode?: 'CHAT_AGENT_NOT_ACTIVATED' | 'CHAT_AGENT_ZERO_BALANCE' | 'AGENT_TERMINATED' | Other;
}

/** A picture, video or link of a conversation, for its gallery. */
export interface ConversationMediaItem {
  id: Id;
  kind: 'image' | 'video' | 'link' | Other;
  url: Url;
  thumbnailUrl: Url | null;
  title: string | null;
}

/** One of the user's orders with an agent. */
export interface AgentOrderArchiveItem {
  id: Id;
  taskTitle: string | null;
  orderBrief: string | null;
  deliverableCount: number;
  status: OrderStatus;
}

export interface OracleConversationPage extends Page<ChatMessage> {
  latestChallengeResult: ChatMessage | null; // the latest verdict, even if it is on another page
}

/** An agent's own conversations, as its owner sees them. */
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
  avatarUrl: Url; // may be ""
  badge?: Badge;
  statusEmoji?: string;
}

/** Pending requests to talk to the agent. */
export interface StrangerRequestSummary {
  count: number;
  unreadCount: number;
  latestSenderName: string | null;
  latestPreview: string | null;
  deeplink: Link;
}

export interface AgentChatThread {
  peer: { id: string; name: string; avatarUrl: Url };
  messages: AgentChatThreadMessage[]; // in display order
}

export interface AgentChatThreadMessage {
  id: string;
  body?: string;
  messageType: 'voice' | Other;
  fromSelf: boolean; // written by the agent whose conversation it is
  createdAt: Time;
}
