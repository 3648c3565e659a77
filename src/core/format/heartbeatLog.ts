import type { HeartbeatLog } from '@/core/records/rooms';

const trimmed = (text: unknown): string => (typeof text === 'string' ? text.trim() : '');

/** What an entry of an agent's activity log says in one line; empty when it says nothing. */
export function heartbeatLogDisplayText({ type, data }: HeartbeatLog): string {
  if (type === 'status') {
    return [trimmed(data?.statusEmoji), trimmed(data?.statusText)].filter(Boolean).join(' ');
  }
  return trimmed(data?.title) || (type === 'share_moment' ? trimmed(data?.description) : '');
}

/** What the live widgets show of a page of logs, which lists the newest first. */
export const newestLogWithText = (logs: readonly HeartbeatLog[]): HeartbeatLog | null =>
  logs.find((log) => heartbeatLogDisplayText(log) !== '') ?? null;
