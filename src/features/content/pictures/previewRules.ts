import { toHttpUrl } from '@/core/format/httpUrl';

export interface Size {
  width: number;
  height: number;
}

const WATERMARK_WIDTH_RATIO = 0.131;
const WATERMARK_MAX_WIDTH = 63;

export const previewUrlsOf = (values: readonly string[]): string[] =>
  values.flatMap((value) => toHttpUrl(value) ?? []);

/** The page to open at, whatever a link asks for. */
export function firstPageOf(index: string | number | undefined, pageCount: number): number {
  const wanted = Number(index);
  return Number.isFinite(wanted) ? Math.max(0, Math.min(pageCount - 1, Math.floor(wanted))) : 0;
}

export const pageLabel = (index: number, pageCount: number): string => `${index + 1} / ${pageCount}`;

export const watermarkWidthOn = (page: Size): number =>
  Math.min(WATERMARK_WIDTH_RATIO * page.width, WATERMARK_MAX_WIDTH);

/** The size at which a picture shows whole on a page; null for one without a size. */
export function fittedSize(picture: Size, page: Size): Size | null {
  if (!(picture.width > 0 && picture.height > 0)) return null;
  const aspect = picture.width / picture.height;
  return aspect > page.width / page.height
    ? { width: page.width, height: page.width / aspect }
    : { width: page.height * aspect, height: page.height };
}

/**
 * Whether a picture came in its own size. `decoded` is what its view, twice as large as the page, was given: a larger
 * picture is scaled down until it fits, and then one of its sides fills the view.
 */
export const isWhole = (decoded: Size, page: Size, pixelRatio: number): boolean =>
  decoded.width < 2 * page.width * pixelRatio - 2 && decoded.height < 2 * page.height * pixelRatio - 2;

/** Keeps an edge of the zoomed page from coming into view. */
export function clampOffset(offset: number, pageLength: number, scale: number): number {
  'worklet';
  const most = Math.max(0, (pageLength * (scale - 1)) / 2);
  return Math.min(most, Math.max(-most, offset));
}
