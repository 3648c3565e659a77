/*
 * Holds the detail page's rules as pure functions: which contents have a page, how a changed poll
 * enters a list, and how frames and grid cells are sized.
 */
import type { ContentDetail, Poll } from '@/core/records/contents';

export const DEFAULT_FRAME_RATIO = 16 / 9;
export const GRID_GAP = 8;
const CELL_SHAPE = 108 / 115;
const FRAME_RATIO = /^(\d+(?:\.\d+)?) *: *(\d+(?:\.\d+)?)$/;

/** Polls and lists of rooms live in feeds only. */
export const hasPage = ({ presentationFamily }: ContentDetail): boolean =>
  presentationFamily !== 'poll' && presentationFamily !== 'recommend_agent_room_list';

/**
 * Replaces the poll in its place, or appends one that isn't listed yet. The given list stays
 * unchanged.
 */
export const withPoll = (polls: readonly Poll[] = [], changed: Poll): Poll[] =>
  polls.some(({ id }) => id === changed.id)
    ? polls.map((poll) => (poll.id === changed.id ? changed : poll))
    : [...polls, changed];

/** Reads "4:3" and "2.35 : 1"; null for anything that gives a frame no area. */
export function parseFrameRatio(text: string | null): number | null {
  // Without a match both parts are undefined and the ratio is NaN. "4:0" gives Infinity and "0:3"
  // gives 0, which the check below turns into null, too.
  const [, width, height] = FRAME_RATIO.exec(text ?? '') ?? [];
  const ratio = Number(width) / Number(height);
  return Number.isFinite(ratio) && ratio > 0 ? ratio : null;
}

export function gridCellSize(gridWidth: number, imageCount: number) {
  const columns = imageCount === 2 || imageCount === 4 ? 2 : 3;
  // Rounded down, so that a row never grows wider than the grid and wraps early. Three pictures in
  // 300 get (300 - 16) / 3, so 94, and a height of 88.
  const width = Math.floor((gridWidth - GRID_GAP * (columns - 1)) / columns);
  return { width, height: Math.round(width * CELL_SHAPE) };
}
