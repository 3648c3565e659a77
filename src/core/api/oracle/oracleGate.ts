import type { SendMessageRequest } from '@/core/records/chat';
import { load, sendForData } from '../request/endpoint';

/** Newest first; every page also carries the latest verdict. */
export const fetchOracleConversation = (cursor?: string | null, limit = 30) =>
  load('GET users/me/oracle/conversation', { query: { cursor, limit } });

/** Gives the stored message; the reply comes over the event stream. */
export const sendOracleConversationMessage = (message: SendMessageRequest) =>
  sendForData('POST users/me/oracle/conversation/messages', { body: message });
