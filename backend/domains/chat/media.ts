/*
 * Lists the links, pictures, films and sounds of one conversation, a page at a time. The handler
 * turns messages into items through mediaOf, drops those of other types and cuts the rest into a
 * page keyed by sending time. A person who has no conversation with the agent gets an empty list.
 */
import type { ChatMessage, ConversationMediaItem } from '../../../src/core/records/chat.ts';
import { operations } from '../../operations.ts';
import { invalid } from '../../refusals.ts';
import { agentOf } from '../lookups.ts';
import { cut, latest, page } from '../pages.ts';
import { findConversation } from './conversations.ts';

const TYPES: readonly string[] = ['all', 'image', 'video', 'link'];

/** Files and web pages are links; so is something that the agent made, which leads into the app. */
function mediaOf(message: ChatMessage): ConversationMediaItem | null {
  const { id } = message;
  if (message.messageType === 'creation_preview') {
    const { deeplink, imageUrl = null, title } = message.data;
    return { id, kind: 'link', url: deeplink, thumbnailUrl: imageUrl, title };
  }
  if (message.messageType !== 'material') return null;
  const { kind, sourceUrl, previewImageUrl, fileName } = message.data;
  return {
    id,
    kind: ['image', 'video', 'audio'].includes(kind) ? kind : 'link',
    url: sourceUrl,
    thumbnailUrl: previewImageUrl,
    title: fileName,
  };
}

export const conversationMedia = operations({
  'GET home/agents/{id}/conversation/media': ({ me, state, params, query }) => {
    const { type = 'all' } = query;
    if (!TYPES.includes(type)) throw invalid('There is no such type of media.');
    const messages = findConversation(state, me, agentOf(state, params.id).id)?.messages ?? [];
    // Audio is not among the types that can be asked for, so an audio item shows up only under
    // "all". A message without media gives null and vanishes in the same pass.
    const found = messages.flatMap((message) => {
      const item = mediaOf(message);
      return item && (type === 'all' || item.kind === type) ? [{ item, sentAt: message.createdAt }] : [];
    });
    // An item has no time of its own, so sentAt travels beside it for the paging key and is taken
    // off again below.
    const { items, next } = cut(found, ({ item, sentAt }) => latest(sentAt, item.id), query, 30);
    return page({ items: items.map(({ item }) => item), next });
  },
});
