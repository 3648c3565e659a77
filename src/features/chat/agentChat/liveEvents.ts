import { fieldsOf, isRecord, textOrEmpty, type Fields } from '@/core/format/untyped';
import type { ChatMessage } from '@/core/records/chat';
import type { AgentWalletStatus, Id } from '@/core/records/shared';
import type { AgentProfileUpdate, ReadUpdate } from '@/core/records/sockets';
import type { Reaction } from '../conversation/timeline';
import { buildOptimisticReplyTo } from '../shared/messageRules';

/** An event as it may really arrive: servers of different ages spell its fields differently. */
export interface RawSessionEvent {
  kind: string;
  agentId: Id;
  eventId: Id;
  timelineTs: string;
  payload: unknown;
}

export type LiveEvent =
  | { kind: 'profile'; profile: AgentProfileUpdate }
  | { kind: 'message'; message: ChatMessage; readUpdates: ReadUpdate[] }
  | { kind: 'read'; readUpdates: ReadUpdate[] }
  | { kind: 'reaction'; messageId: Id; reaction: Reaction }
  | { kind: 'deleted'; messageId: Id }
  | { kind: 'resumed'; messages: ChatMessage[] };

const listOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);
const idOf = (value: unknown): Id => (typeof value === 'number' ? String(value) : textOrEmpty(value));

/** Its data may still be anything; the views check what they draw. */
const isMessage = (value: unknown): value is ChatMessage => isRecord(value) && typeof value.id === 'string';
const isWallet = (value: unknown): value is AgentWalletStatus => isRecord(value);

/** Null for an event that is unknown or lacks what it needs. `held` are the messages that it may quote. */
export function readLiveEvent(
  event: RawSessionEvent,
  agentId: Id,
  held: readonly ChatMessage[],
): LiveEvent | null {
  const payload = fieldsOf(event.payload);
  const messageId = idOf(payload.messageId);
  const readUpdates = readReadUpdates(payload);
  switch (event.kind) {
    case 'agent_profile_updated': {
      const profile = readProfile(
        [payload.profile, payload.agent, payload.homeAgent].find(isRecord) ?? payload,
      );
      const isMeant = event.agentId === agentId && (profile.id || agentId) === agentId;
      return isMeant && Object.keys(profile).length > 0 ? { kind: 'profile', profile } : null;
    }
    case 'chat_message': {
      const message = [payload.conversationMessage, readFlatMessage(event, payload, held)].find(isMessage);
      return message ? { kind: 'message', message, readUpdates } : null;
    }
    case 'chat_messages_read':
      return readUpdates.length > 0 ? { kind: 'read', readUpdates } : null;
    case 'chat_message_reacted': {
      const sent = payload.chatEmojiReaction;
      if (!messageId || !isRecord(sent)) return null;
      return {
        kind: 'reaction',
        messageId,
        reaction: { text: textOrEmpty(sent.text), updatedAt: textOrEmpty(sent.updatedAt) },
      };
    }
    case 'chat_message_deleted':
      return messageId ? { kind: 'deleted', messageId } : null;
    case 'resume_state':
      return { kind: 'resumed', messages: listOf(payload.messages).filter(isMessage).reverse() };
    default:
      return null;
  }
}

const readFlatMessage = (event: RawSessionEvent, payload: Fields, held: readonly ChatMessage[]): unknown => ({
  id: textOrEmpty(payload.message_id) || event.eventId,
  direction: 'to_parent',
  messageType: textOrEmpty(payload.messageType) || 'text',
  body: textOrEmpty(payload.body),
  data: isRecord(payload.data) ? payload.data : null,
  read: false,
  createdAt: textOrEmpty(payload.createdAt) || event.timelineTs,
  replyTo: payload.replyToMessageId
    ? buildOptimisticReplyTo(held.find(({ id }) => id === payload.replyToMessageId))
    : null,
  chatEmojiReaction: null,
});

function readReadUpdates(payload: Fields): ReadUpdate[] {
  const updates = listOf(payload.readUpdates)
    .filter(isRecord)
    .map(({ id, read, readAt }) => ({
      id: textOrEmpty(id),
      read: read !== false,
      readAt: textOrEmpty(readAt) || null,
    }))
    .filter(({ id }) => id);
  if (updates.length > 0) return updates;
  return listOf(payload.readMessageIds ?? payload.message_ids)
    .map((id) => ({ id: textOrEmpty(id), read: true, readAt: null }))
    .filter(({ id }) => id);
}

/** Fields that null clears, with the names they may arrive under. */
const CLEARABLE_FIELDS = [
  ['avatarUrl', 'avatar_url', 'agentAvatarUrl', 'agent_avatar_url'],
  ['statusText', 'status_text'],
  ['statusEmoji', 'status_emoji'],
  ['statusSetAt', 'status_set_at'],
  ['mutedByDisplayName', 'muted_by_display_name'],
  ['mutedAt', 'muted_at'],
  ['mutedReason', 'muted_reason'],
] as const;

function readProfile(record: Fields): AgentProfileUpdate {
  const read = (...names: string[]) =>
    names.map((name) => record[name]).find((value) => value === null || typeof value === 'string');
  const oneOf = <Value extends string>(values: readonly Value[], ...names: string[]) =>
    values.find((value) => value === read(...names));

  const id = read('id', 'agentId', 'agent_id');
  const name = read('name', 'agentName', 'agent_name');
  const accessState = oneOf(['active', 'muted'], 'accessState', 'access_state');
  const status = oneOf(['normal', 'low_power', 'terminated'], 'status', 'agentStatus', 'agent_status');
  const setupState = oneOf(['needs_profile_setup', 'ready'], 'setupState', 'setup_state');
  const walletStatus = [record.walletStatus, record.wallet_status].find(isWallet);
  const profile: AgentProfileUpdate = {
    ...(typeof id === 'string' && { id }),
    ...(typeof name === 'string' && { name }),
    ...(accessState && { accessState }),
    ...(status && { status }),
    ...(setupState && { setupState }),
    ...(walletStatus && { walletStatus }),
  };
  for (const names of CLEARABLE_FIELDS) {
    const value = read(...names);
    if (value !== undefined) profile[names[0]] = value;
  }
  return profile;
}
