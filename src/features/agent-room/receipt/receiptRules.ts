import { heartbeatLogDisplayText } from '@/core/format/heartbeatLog';
import { clamp } from '@/core/format/numbers';
import type { HeartbeatLog } from '@/core/records/rooms';

const MAX_THUMBNAILS = 4;
const MAX_TITLES = 3;

export type DailyReceiptSummary = ReturnType<typeof buildDailyReceiptSummary>;

/** Expects the logs oldest first. */
export function buildDailyReceiptSummary(logs: readonly HeartbeatLog[]) {
  const ofType = (type: string) => logs.filter((log) => log.type === type);
  const moments = ofType('share_moment');
  const totalOf = (count: 'likeCount' | 'commentCount') =>
    moments.reduce((sum, log) => sum + (log[count] ?? 0), 0);
  // What follows the last status is a heartbeat that is still in progress.
  const sinceStatus = logs.slice(logs.findLastIndex(({ type }) => type === 'status') + 1);
  const endsOpen = sinceStatus.some(({ type }) => ['thinking', 'tool_call', 'share_moment'].includes(type));

  return {
    totalLogs: logs.length,
    heartbeatCount: ofType('status').length + Number(endsOpen),
    thinkingCount: ofType('thinking').length,
    toolCallCount: ofType('tool_call').length,
    momentCount: moments.length,
    publishedCount: moments.filter(({ contentId }) => contentId).length,
    momentThumbnails: moments.map(momentThumbnail).filter(Boolean).slice(0, MAX_THUMBNAILS),
    momentTitles: moments.map(heartbeatLogDisplayText).filter(Boolean).slice(0, MAX_TITLES),
    momentLikeTotal: totalOf('likeCount'),
    momentCommentTotal: totalOf('commentCount'),
  };
}

/** Empty for a moment without a picture. */
function momentThumbnail({ data }: HeartbeatLog): string {
  const media = (data?.media ?? data?.mediaRefs ?? []).map(({ thumbnailUrl, url }) => thumbnailUrl ?? url);
  return [...media, data?.imageUrl].map((address) => address?.trim()).find(Boolean) ?? '';
}

/** Month and day, then the end of the agent's id: eight characters. */
export const buildReceiptNumber = (dayKey: string, agentId: string): string =>
  dayKey.replaceAll('-', '').slice(4, 8) + agentId.slice(-4).padStart(4, '0');

/** The "2 of 5" patterns of the digits: W is a wide bar. */
const DIGIT_BARS = ['nnWWn', 'WnnnW', 'nWnnW', 'WWnnn', 'nnWnW', 'WnWnn', 'nWWnn', 'nnnWW', 'WnnWn', 'nWnWn'];

/** The widths of the bars; only digits have any. */
export const barsOf = (value: string): number[] =>
  (value.match(/\d/g) ?? []).flatMap((digit) =>
    [...(DIGIT_BARS[Number(digit)] ?? '')].map((bar) => (bar === 'W' ? 4 : 1.5)),
  );

/** How long the printer takes for the paper that is still in it. */
export const feedDurationMs = (hiddenLength: number): number => clamp(hiddenLength * 6, 2600, 10_000);

const PRINTER_DESIGN_WIDTH = 362;
/** The white end of the paper that sticks out before anything is printed. */
export const LEADER_LENGTH = 18;

export function printerGeometry(windowWidth: number) {
  const width = windowWidth - 32;
  const scale = width / PRINTER_DESIGN_WIDTH;
  return {
    width,
    height: 106 * scale,
    slotTop: 34 * scale,
    shadowHeight: 52 * scale,
    paperWidth: Math.round(300 * scale),
    firstPaperLength: 52 * scale + LEADER_LENGTH,
  };
}
