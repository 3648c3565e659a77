import type { EdgeInsets } from 'react-native-safe-area-context';

const GAP = 8;
const MARGIN = 12;

interface Size {
  width: number;
  height: number;
}

/** The frame of the pressed element, as `measureInWindow` gives it. */
export interface MenuAnchor extends Size {
  x: number;
  y: number;
}

export interface MenuPlacement {
  /** Without an anchor, the menu opens under the right end of the page's toolbar. */
  anchor?: MenuAnchor | null;
  placement?: 'below' | 'above';
  /** Aligns the right edges of menu and anchor, which is the default; false aligns the left ones. */
  alignEnd?: boolean;
}

/** Keeps the menu inside the window. If the window is too small, the top and left margins win. */
export function placeMenu(
  { anchor, placement = 'below', alignEnd = true }: MenuPlacement,
  menu: Size,
  window: Size,
  insets: EdgeInsets,
): { top: number; left: number } {
  if (!anchor) return { top: insets.top + 44, left: window.width - Math.max(insets.right, 20) - menu.width };
  const top = placement === 'below' ? anchor.y + anchor.height + GAP : anchor.y - GAP - menu.height;
  const left = alignEnd ? anchor.x + anchor.width - menu.width : anchor.x;
  return {
    top: Math.max(insets.top + MARGIN, Math.min(top, window.height - insets.bottom - MARGIN - menu.height)),
    left: Math.max(MARGIN, Math.min(left, window.width - MARGIN - menu.width)),
  };
}
