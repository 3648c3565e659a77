import { fieldsOf } from '@/core/format/untyped';
import type { SendMessageRequest } from '@/core/records/chat';
import type { Id } from '@/core/records/shared';
import { load, sendForData } from '../request/endpoint';
import { writeOnce } from '../request/writeOnce';

/** Newest first; every page also carries the latest verdict. */
export const fetchOracleConversation = (cursor?: string | null, limit = 30) =>
  load('GET users/me/oracle/conversation', { query: { cursor, limit } });

/** Messages whose answers may still come. */
const awaited = new Set<SendMessageRequest>();

/**
 * Returns the stored message; the reply arrives on the event stream. Unlike in an agent's chat, each try has a request
 * id of its own and would be stored. So `clientRequestId` only tells a retry from the same words said again.
 * `shown`: the messages on screen before the first try.
 */
export async function sendOracleConversationMessage(
  message: SendMessageRequest,
  clientRequestId: string,
  shown?: readonly { id: Id }[],
) {
  const readsLikeIt = (other: { body?: string | null; data?: unknown }) =>
    (other.body ?? '') === message.body && fieldsOf(other.data).sourceUrl === message.data?.sourceUrl;
  const conversationMessage = await writeOnce({
    key: ['oracleMessage', clientRequestId],
    shown,
    // The key is this message's own, so a second call with it can be nothing else.
    isRetry: true,
    async send() {
      awaited.add(message);
      try {
        return (await sendForData('POST users/me/oracle/conversation/messages', { body: message }))
          ?.conversationMessage;
      } finally {
        awaited.delete(message);
      }
    },
    async find(since) {
      const found = (await fetchOracleConversation()).data.find(
        (said) => said.direction === 'to_agent' && readsLikeIt(said) && since.isNew(said.id, said.createdAt),
      );
      // The same words said again may be what was found, and only their answer will tell.
      if (found && [...awaited].some(readsLikeIt)) throw new Error('Another message reads the same.');
      return found;
    },
  });
  return { conversationMessage };
}
