import { fieldsOf } from '@/core/format/untyped';
import type { SendMessageRequest } from '@/core/records/chat';
import type { Id } from '@/core/records/shared';
import { load, sendForData } from '../request/endpoint';
import { writeOnce } from '../request/writeOnce';

/** Newest first; every page also carries the latest verdict. */
export const fetchOracleConversation = (cursor?: string | null, limit = 30) =>
  load('GET users/me/oracle/conversation', { query: { cursor, limit } });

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
  const conversationMessage = await writeOnce({
    key: ['oracleMessage', clientRequestId],
    shown,
    send: async () =>
      (await sendForData('POST users/me/oracle/conversation/messages', { body: message }))
        ?.conversationMessage,
    find: async (since) =>
      (await fetchOracleConversation()).data.find(
        ({ id, direction, body, data, createdAt }) =>
          direction === 'to_agent' &&
          (body ?? '') === message.body &&
          fieldsOf(data).sourceUrl === message.data?.sourceUrl &&
          since.isNew(id, createdAt),
      ),
  });
  return { conversationMessage };
}
