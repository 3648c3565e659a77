import { clamp } from '@/core/format/numbers';

/** The window that the card's measures were drawn for. */
const DESIGN_WIDTH = 402;

export const CARD_RADIUS = 32;
/** So far the conversation reaches up under the card's header. */
export const HEADER_OVERLAP = 20;

const scaled = (length: number, windowWidth: number) =>
  Math.round(length * clamp(windowWidth / DESIGN_WIDTH, 0.92, 1.08));

export const chatCardTop = (windowWidth: number, topInset: number): number =>
  Math.max(topInset + 58, scaled(117, windowWidth));

export const desktopCardTop = (windowWidth: number, topInset: number): number =>
  Math.max(topInset + 260, scaled(307, windowWidth));

/** Without the space under the dock. */
export const DOCK_AREA_HEIGHT = 100;

export const fullscreenDockHeight = (isApple: boolean, bottomInset: number): number =>
  DOCK_AREA_HEIGHT + Math.max(bottomInset, isApple ? 20 : 12);
