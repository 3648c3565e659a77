import { heartbeatLogDisplayText } from '@/core/format/heartbeatLog';
import { isLikelyEmojiToken } from '@/core/format/text';
import { parseServerTimestampMs } from '@/core/format/time';
import type { HeartbeatLog } from '@/core/records/rooms';

const DIVIDER_GAP_MS = 5 * 60_000;

/** A status with what led up to it. What follows the last status is the open group. */
export interface HeartbeatLogGroup {
  id: string;
  title: string;
  isOpen: boolean;
  timestampIso: string | undefined;
  logs: HeartbeatLog[];
}

export function buildHeartbeatLogGroups(logs: readonly HeartbeatLog[]): HeartbeatLogGroup[] {
  const groups: HeartbeatLogGroup[] = [];
  let run: HeartbeatLog[] = [];
  for (const log of logs) {
    if (log.type !== 'status') {
      run.push(log);
      continue;
    }
    groups.push({
      id: log.id,
      title: heartbeatLogDisplayText(log),
      isOpen: false,
      timestampIso: log.createdAt,
      logs: run,
    });
    run = [];
  }
  const [first] = run;
  if (first)
    groups.push({
      id: `open-${first.id}`,
      title: '',
      isOpen: true,
      timestampIso: run.at(-1)?.createdAt,
      logs: run,
    });
  return groups;
}

export interface GroupEntry {
  log: HeartbeatLog;
  previous: HeartbeatLog | undefined;
  isLast: boolean;
}

/**
 * The list holds the slices of the cards, not the cards: an agent may go for hundreds of logs without a status, and
 * a log keeps its row, and so its place on the screen, when a status closes its group.
 */
export type LogRow =
  | { kind: 'heading'; key: string; group: HeartbeatLogGroup; isFirst: boolean }
  | ({ kind: 'log'; key: string } & GroupEntry);

export const rowsOf = (groups: readonly HeartbeatLogGroup[]): LogRow[] =>
  groups.flatMap<LogRow>((group, groupIndex) => [
    { kind: 'heading', key: group.id, group, isFirst: groupIndex === 0 },
    ...group.logs.map<LogRow>((log, index, logs) => ({
      kind: 'log',
      key: log.id,
      log,
      previous: logs[index - 1],
      isLast: index === logs.length - 1,
    })),
  ]);

/** The time shows after a pause within a group. Moments carry their own. */
export function needsDivider(log: HeartbeatLog, previous: HeartbeatLog | undefined): boolean {
  const time = parseServerTimestampMs(log.createdAt);
  if (log.type === 'share_moment' || !previous || time === null) return false;
  const timeBefore = parseServerTimestampMs(previous.createdAt);
  return timeBefore === null || Math.abs(time - timeBefore) >= DIVIDER_GAP_MS;
}

/** A tool call may bring its own icon: "🔍 Search". */
export function parseToolTitle(title: string | null): { icon: string; label: string } {
  const [, icon, label] = /^(\S+)\s+(.+)$/.exec(title ?? '') ?? [];
  return icon && label && isLikelyEmojiToken(icon)
    ? { icon, label }
    : { icon: '🔧', label: title ?? 'tool_call' };
}
