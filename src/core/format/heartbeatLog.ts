import type { HeartbeatLog } from '@/core/records/rooms';
import { trimmedText } from './untyped';

/** What an entry of an agent's activity log says in one line; empty when it says nothing. */
export function heartbeatLogDisplayText({ type, data }: HeartbeatLog): string {
  if (type === 'status') {
    return [trimmedText(data?.statusEmoji), trimmedText(data?.statusText)].filter(Boolean).join(' ');
  }
  return trimmedText(data?.title) || (type === 'share_moment' ? trimmedText(data?.description) : '');
}

/** The log that the live widgets show. `logs` are newest first. */
export const newestLogWithText = (logs: readonly HeartbeatLog[]): HeartbeatLog | null =>
  logs.find((log) => heartbeatLogDisplayText(log) !== '') ?? null;
