/*
 * Checks the one-line text of log entries: a status joins its trimmed emoji and text and ignores
 * the title, while other types read the title, and only `share_moment` falls back on the
 * description.
 */
import type { HeartbeatLog } from '@/core/records/rooms';
import { heartbeatLogDisplayText } from './heartbeatLog';

test.each<[Omit<HeartbeatLog, 'id'>, string]>([
  [{ type: 'status', data: { statusEmoji: ' 🌙 ', statusText: 'Asleep', title: 'ignored' } }, '🌙 Asleep'],
  [{ type: 'status', data: { statusEmoji: '🌙', statusText: '  ' } }, '🌙'],
  [{ type: 'thinking', data: { title: ' On tides ' } }, 'On tides'],
  [{ type: 'thinking', data: { description: 'ignored' } }, ''],
  [{ type: 'share_moment', data: { title: ' ', description: ' A walk ' } }, 'A walk'],
  [{ type: 'share_moment' }, ''],
])('%j reads "%s"', (log, text) => {
  expect(heartbeatLogDisplayText({ id: '1', ...log })).toBe(text);
});
