import type { EdgeInsets } from 'react-native-safe-area-context';

const GAP = 8;
const MARGIN = 12;

interface Size {
  width: number;
  height: number;
}

/** The frame of what was pressed, as `measureInWindow` gives it. */
export interface MenuAnchor extends Size {
  x: number;
  y: number;
}

export interface MenuPlacement {
  /** Without one the menu hangs under the right end of the page's toolbar. */
  anchor?: MenuAnchor | null;
  placement?: 'below' | 'above';
  /** The right edges of menu and anchor meet, unless this is false: then the left ones do. */
  alignEnd?: boolean;
}

/** Where the window is too small for both of its margins, the upper and the left one hold. */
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
