/*
 * Pins down how logs are grouped, when a time is shown between them, how a tool title is split and
 * how two lists of logs merge. The functions under test are pure, so each case builds its logs
 * with `log` and compares plain values.
 */
import type { HeartbeatLog } from '@/core/records/rooms';
import { buildHeartbeatLogGroups, needsDivider, parseToolTitle } from './logGroups';
import { mergeLogs } from './logOrder';

/**
 * The default `createdAt` is a label and not a date, which lets a group's time be traced to its
 * log. Cases about time pass their own.
 */
const log = (id: string, type: string, fields: Partial<HeartbeatLog> = {}): HeartbeatLog => ({
  id,
  type,
  createdAt: `at ${id}`,
  ...fields,
});

it('puts a status over what led up to it, and the rest into an open group', () => {
  const status = log('3', 'status', { data: { statusEmoji: '🌙', statusText: 'Asleep' } });
  const logs = [
    log('1', 'thinking'),
    log('2', 'dream'),
    status,
    log('4', 'status'),
    log('5', 'thinking'),
    log('6', 'tool_call'),
  ];
  // The open group takes its id from its first log, 5, and its time from its last, 6. Status 4
  // follows another status directly, so its group is empty.
  expect(buildHeartbeatLogGroups(logs)).toEqual([
    { id: '3', title: '🌙 Asleep', isOpen: false, timestampIso: 'at 3', logs: logs.slice(0, 2) },
    { id: '4', title: '', isOpen: false, timestampIso: 'at 4', logs: [] },
    { id: 'open-5', title: '', isOpen: true, timestampIso: 'at 6', logs: logs.slice(4) },
  ]);
});

// The gap counts from exactly five minutes and in both directions. An unreadable time before
// brings a divider, an unreadable time of the log itself doesn't.
it.each([
  ['thinking', '2026-01-01T10:04:59.999Z', '2026-01-01T10:00:00Z', false],
  ['thinking', '2026-01-01T10:05:00Z', '2026-01-01T10:00:00Z', true],
  ['thinking', '2026-01-01T09:55:00Z', '2026-01-01T10:00:00Z', true],
  ['share_moment', '2026-01-01T11:00:00Z', '2026-01-01T10:00:00Z', false],
  ['thinking', '2026-01-01T10:00:00Z', 'unreadable', true],
  ['thinking', 'unreadable', '2026-01-01T10:00:00Z', false],
])('a %s of %s after a log of %s has a divider: %p', (type, createdAt, before, expected) => {
  expect(needsDivider(log('2', type, { createdAt }), log('1', 'thinking', { createdAt: before }))).toBe(
    expected,
  );
});

it.each([
  ['🔍 Search the web', '🔍', 'Search the web'],
  ['Search the web', '🔧', 'Search the web'],
  ['🔍', '🔧', '🔍'],
  ['🔍 Search\nthe web', '🔧', '🔍 Search\nthe web'],
  [null, '🔧', 'tool_call'],
])('the tool call %j shows %s and %j', (title, icon, label) =>
  expect(parseToolTitle(title)).toEqual({ icon, label }),
);

it.each([
  ['prepend', 1],
  ['append', 2],
] as const)('merging by %s keeps likes and the order of numbers', (mode, commentCount) => {
  const shown = log('100', 'share_moment', { likeCount: 4, commentCount: 1 });
  // The explicit `undefined` would erase the 4 in a plain spread. Id 99 also has to come before
  // 100, although it sorts after it as text.
  const again = log('100', 'share_moment', { likeCount: undefined, commentCount: 2, deeplink: '/world' });
  expect(mergeLogs([shown], [again, log('99', 'status')], mode)).toMatchObject([
    { id: '99' },
    { id: '100', likeCount: 4, commentCount, deeplink: '/world' },
  ]);
});
