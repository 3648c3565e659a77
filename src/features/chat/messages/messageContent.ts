/*
 * Reads messages for the views: it decides what a tap opens, how a receipt stands, which picture
 * serves and how a quote sums up. Data may be malformed, so many texts are fetched through textIn,
 * and a missing or wrong value turns into undefined, null or an empty string instead of an error.
 * Nothing here keeps state between calls or draws anything.
 */
import { formatDuration } from '@/core/format/time';
import { isRecord } from '@/core/format/untyped';
import type { ChatMaterialData, ChatMessage, ChatReplyTo } from '@/core/records/chat';
import { buildImagePreviewPath, buildPlayerPath, buildWebViewPath } from '@/navigation/paths';
import type { OutboundReceipt } from '@/ui/icons/OutboundReceiptIcon';
import { isOptimisticMessageId } from '../shared/messageRules';
import { normalizeChatVoiceData } from '../voice/voiceData';
import type { CreationPreview } from './cardSizes';

/** Whose message it is: the user's are drawn light on dark. */
export type Side = 'user' | 'agent';

/** A text among the data of a message, which may be missing or malformed whatever its type says. */
function textIn(data: unknown, name: string): string | undefined {
  const value = isRecord(data) ? data[name] : undefined;
  return typeof value === 'string' ? value : undefined;
}

export function receiptOf({ id, read }: ChatMessage, isFailed: boolean): OutboundReceipt {
  // While the id is optimistic, read is ignored; once it isn't, isFailed is.
  if (isOptimisticMessageId(id)) return isFailed ? 'failed' : 'sending';
  return read ? 'read' : 'sent';
}

const REFERENCE = { name: 'Reference', tile: 'REF' };
const KINDS = new Map([
  ['image', { name: 'Image', tile: 'IMG' }],
  ['video', { name: 'Video', tile: 'VID' }],
  ['audio', { name: 'Audio', tile: 'AUD' }],
  ['file', { name: 'File', tile: 'FILE' }],
  ['reference', REFERENCE],
]);

export const kindWordsOf = (kind: string) => KINDS.get(kind) ?? REFERENCE;

export function pictureOf({ kind, previewImageUrl, sourceUrl }: ChatMaterialData): string | null {
  // The operator is || and not ??, so that an empty preview address gives way to the sourceUrl.
  if (kind === 'image') return previewImageUrl || sourceUrl || null;
  return kind === 'video' || kind === 'audio' ? previewImageUrl || null : null;
}

export const readCreationPreview = (data: unknown): CreationPreview => ({
  title: textIn(data, 'title') ?? '',
  description: textIn(data, 'description') ?? '',
  imageUrl: textIn(data, 'imageUrl') ?? '',
});

/** Null for any message but a valid transfer. */
export function transferAmountOf(message: ChatMessage): number | null {
  // textIn also checks that data is a record, so reading amount below can't fail on null. An empty
  // transferId counts as missing.
  if (message.messageType !== 'token_transfer' || !textIn(message.data, 'transferId')) return null;
  const { amount } = message.data;
  // Number.isFinite doesn't convert, so the string "1" is turned down as well as NaN and infinity.
  return Number.isFinite(amount) && amount > 0 ? amount : null;
}

/**
 * The six places put a point behind the whole digits, which keeps their zeros: 100 becomes
 * "100.000000" and then "100", while 1.5 becomes "1.500000" and then "1.5".
 */
export const formatTransferAmount = (amount: number): string => amount.toFixed(6).replace(/\.?0+$/, '');

/** Where a tap on a message leads, and a picture worth fetching on the way. */
export function tapTargetOf(
  message: ChatMessage,
  mediaOrigin: string,
): { link: string; picture?: string } | null {
  if (message.messageType === 'voice' || message.messageType === 'oracle_verdict_card') return null;
  if (message.messageType !== 'material') {
    const link = textIn(message.data, 'deeplink');
    return link ? { link } : null;
  }
  const url = textIn(message.data, 'sourceUrl');
  if (!url) return null;
  const { kind, fileName } = message.data;
  if (kind === 'reference')
    return /^https:\/\//i.test(url) ? { link: buildWebViewPath(url, fileName) } : null;
  // The slash is part of the check, so the origin must end there. References were dealt with above
  // and may lead elsewhere.
  if (!url.startsWith(`${mediaOrigin}/`)) return null;
  if (kind === 'image')
    return { link: buildImagePreviewPath(url, { title: fileName, from: 'chat' }), picture: url };
  if (kind === 'audio' || kind === 'video') return { link: buildPlayerPath(url, { kind, from: 'chat' }) };
  return kind === 'file' ? { link: buildWebViewPath(url, fileName) } : null;
}

export type QuoteSource = Pick<ChatReplyTo, 'messageType' | 'body' | 'data'> & { deleted?: boolean };

/** A quoted message in one line. */
export function summarizeQuote(
  { messageType, body, data }: QuoteSource,
  voiceLabel: string,
): { text: string; thumbnail?: string } {
  switch (messageType) {
    case 'text':
      return { text: body ?? '' };
    case 'material': {
      const kind = textIn(data, 'kind') ?? '';
      // The first text present wins: file name, body, the word for the kind, then "Image" for an
      // unknown kind or missing data.
      return {
        text: textIn(data, 'fileName') ?? body ?? KINDS.get(kind)?.name ?? 'Image',
        thumbnail:
          textIn(data, 'previewImageUrl') ?? (kind === 'image' ? textIn(data, 'sourceUrl') : undefined),
      };
    }
    case 'voice': {
      const voice = normalizeChatVoiceData(data);
      // Missing parts drop out before joining: 75.4 seconds and the transcript "see you" with
      // spaces around it give "Voice · 1:15 · see you".
      const parts = [voiceLabel, formatDuration(voice?.durationSeconds), voice?.transcript?.trim()];
      return { text: parts.filter(Boolean).join(' · ') };
    }
    default:
      return { text: textIn(data, 'title') ?? body ?? '', thumbnail: textIn(data, 'imageUrl') };
  }
}
