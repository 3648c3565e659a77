/*
 * Works out the sizes of cards and thumbnails from text estimates and the window's width, without
 * measuring a laid-out view. The views in MessageCards draw with the same constants, so a changed
 * gap or tile changes both the sum and the drawing.
 */
import { clamp } from '@/core/format/numbers';
import type { ChatMaterialData } from '@/core/records/chat';
import { estimateMultilineTextWidth, estimateTextWidth } from './textWidth';

export const CARD_PICTURE = 120;
export const CARD_TILE = 72;
export const CARD_GAP = 10;
export const CARD_MAX_HEIGHT = 150;
const THUMBNAIL = 220;
const TEXT_SLACK = 16;

const widthLimit = (windowWidth: number) => windowWidth * 0.8 - 24;
const titleWidth = (title: string) => estimateMultilineTextWidth(title, 2) + TEXT_SLACK;

/**
 * Fits the longer side to 220: 900 by 1600 gives a ratio of 0.5625 and so 123.75 by 220. Missing
 * or non-positive sizes give a square.
 */
export function thumbnailSize({ width, height }: Pick<ChatMaterialData, 'width' | 'height'>) {
  const ratio = width && height && width > 0 && height > 0 ? width / height : 1;
  return ratio >= 1
    ? { width: THUMBNAIL, height: THUMBNAIL / ratio }
    : { width: THUMBNAIL * ratio, height: THUMBNAIL };
}

export function materialCardWidth(name: string, hasPicture: boolean, windowWidth: number): number {
  const width = hasPicture ? CARD_PICTURE + 132 : CARD_TILE + clamp(titleWidth(name), 112, 176);
  return Math.min(widthLimit(windowWidth), width + CARD_GAP);
}

export interface CreationPreview {
  title: string;
  description: string;
  imageUrl: string;
}

export function creationPreviewWidth(
  { title, description, imageUrl }: CreationPreview,
  windowWidth: number,
): number {
  const limit = widthLimit(windowWidth);
  // The lower bound wins over the window here: a window of 300 gives a limit of 216, which is
  // raised to 226.
  if (imageUrl) return clamp(limit, 226, 262);
  if (!description) return clamp(titleWidth(title), 88, limit);
  const wanted = Math.max(titleWidth(title), estimateTextWidth(description) + TEXT_SLACK);
  return Math.min(limit, clamp(wanted, 140, 220));
}
