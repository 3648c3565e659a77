import type { InboxCategory, PushDeviceRegistration } from '@/core/records/inbox';
import type { Id } from '@/core/records/shared';
import type { ApiRequestOptions } from './request/apiFetch';
import { load, loadData, send, sendForData } from './request/endpoint';

type Cancellable = Pick<ApiRequestOptions, 'signal'>;

/** The notifications of an agent, or without `agentId` the user's own. */
export const fetchMessageInbox = (
  {
    cursor,
    limit,
    agentId,
    category,
  }: {
    cursor?: string | null;
    limit?: number | null;
    agentId?: Id | null;
    category?: InboxCategory | null;
  } = {},
  { signal }: Cancellable = {},
) => load('GET messages/inbox', { query: { cursor, limit: limit ?? 30, agentId, category }, signal });

/** Unread counts for the user's own notifications and for those of each of their agents. */
export const fetchMessageInboxScopes = (
  { category }: { category?: InboxCategory | null } = {},
  { signal }: Cancellable = {},
) => loadData('GET messages/scopes', { query: { category }, signal });

export const fetchMessageInboxUnreadSummary = () => loadData('GET messages/unread-summary');

/** Returns the ids that the server has marked as read, and the new unread counts. */
export const markMessageInboxRead = (
  {
    messageIds,
    agentId,
    category,
  }: { messageIds: Id[]; agentId?: Id | null; category?: InboxCategory | null },
  { signal }: Cancellable = {},
) =>
  sendForData('POST messages/read', {
    body: { messageIds, agentId: agentId || undefined, category: category || undefined },
    signal,
  });

/** Pushes for this device go to the signed-in user from now on. */
export const registerNotificationDevice = (registration: PushDeviceRegistration) =>
  send('POST devices', { body: registration });

export const unregisterNotificationDevice = (deviceToken: string) =>
  send('DELETE devices/{deviceToken}', { path: { deviceToken } });
