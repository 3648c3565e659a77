/*
 * Decides which pages the desktop has, which items each one shows and how many fit, from the
 * window's size and the item list alone. The appsPerPage that pageGeometry returns is what
 * composePages cuts the list by.
 */
import { inGroupsOf } from '@/core/format/inGroupsOf';
import type { AgentDesktopItem } from '@/core/records/home';
import { CONTENT_TOP, contentWidth } from '../desktopGeometry';

export const COLUMNS = 4;
export const APP_CELL = { width: 72, height: 99 };
export const APP_ROW_GAP = 12;
export const APPLE_TILE = 64;
const COLLAGE_APPS = 7;
/** The dots, and the free space above them. */
const DOTS_ROOM = 8 + 24;

interface Size {
  width: number;
  height: number;
}

export interface DesktopPage {
  id: string;
  kind: 'clock' | 'apple' | 'collage' | 'apps';
  appItems: readonly AgentDesktopItem[];
}

export function pageGeometry(window: Size, isApple: boolean) {
  const dotOffset = isApple ? 10 : 19;
  const height = Math.max(window.height - CONTENT_TOP - (isApple ? 120 : 134), 0);
  const gridHeight = Math.max(0, height - dotOffset - DOTS_ROOM);
  // A number of rows needs one gap fewer, so a gap is added before dividing: a height of 321 gives
  // (321 + 12) / 111 = 3 rows.
  const rows = Math.floor((gridHeight + APP_ROW_GAP) / (APP_CELL.height + APP_ROW_GAP));
  // At least one row, so that the group size cannot fall to 0.
  return { width: contentWidth(window.width), height, dotOffset, appsPerPage: Math.max(1, rows) * COLUMNS };
}

export function composePages(
  isApple: boolean,
  apps: readonly AgentDesktopItem[],
  appsPerPage: number,
): DesktopPage[] {
  const clock: DesktopPage = { id: 'desktop-page-clock', kind: 'clock', appItems: [] };
  if (isApple) return [clock, { id: 'desktop-page-apple', kind: 'apple', appItems: apps }];
  // With 20 apps and 12 to a page, seven go to the collage, 12 to `desktop-page-apps-2` and one to
  // `desktop-page-apps-3`; the number is the page's index.
  return [
    clock,
    { id: 'desktop-page-collage', kind: 'collage', appItems: apps.slice(0, COLLAGE_APPS) },
    ...inGroupsOf(appsPerPage, apps.slice(COLLAGE_APPS)).map((appItems, at): DesktopPage => ({
      id: `desktop-page-apps-${at + 2}`,
      kind: 'apps',
      appItems,
    })),
  ];
}

/** The side of a widget on the apple page, as phones of these sizes draw theirs. */
export function appleSlotSide({ width, height }: Size): number {
  // The first match wins, so the widths must stay in falling order.
  if (width >= 428) return 170;
  if (width >= 414) return 169;
  if (width >= 402) return 170;
  if (width >= 390) return 158;
  if (width >= 375) return height >= 700 ? 155 : 148;
  return width >= 360 ? 155 : 141;
}

/**
 * A width of 343 gives (343 - 256) / 3 = 29; below 304 the minimum of 16 takes over.
 */
export const appleColumnGap = (pageWidth: number): number =>
  Math.max(16, Math.floor((pageWidth - COLUMNS * APPLE_TILE) / (COLUMNS - 1)));
