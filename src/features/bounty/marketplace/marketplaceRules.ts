import { toHttpUrl } from '@/core/format/httpUrl';
import type { BountyTask } from '@/core/records/bounty';
import { LOCAL_TYPE_ICONS, type ALL_TYPES_ICON } from '../task/pictures';

export const TALL_ASPECT = 0.75;
const ASPECTS = [TALL_ASPECT, 1, 4 / 3];

/** The nearest of the three shapes that a service's picture may take; of two equally near the narrower. */
export function snapPreviewAspect(width: number, height: number): number {
  if (width <= 0 || height <= 0) return TALL_ASPECT;
  const distance = (aspect: number) => Math.abs(aspect - width / height);
  return ASPECTS.reduce((nearest, aspect) => (distance(aspect) < distance(nearest) ? aspect : nearest));
}

/** Empty for a task without one. */
export const categoryOf = (task: BountyTask): string => task.deliverableTag ?? task.tags[0] ?? '';

export const cardTitleOf = (task: BountyTask): string => task.title?.trim() || task.brief.trim();

export type CategoryIcon =
  { kind: 'picture'; source: typeof ALL_TYPES_ICON | string } | { kind: 'glyph'; text: string };

/** The app's own picture comes before whatever the server sends: an address, or a text such as an emoji. */
export function categoryIconOf({ key, icon }: { key: string; icon?: string | null }): CategoryIcon | null {
  const source = LOCAL_TYPE_ICONS.get(key) ?? toHttpUrl(icon);
  if (source !== null) return { kind: 'picture', source };
  const text = icon?.trim();
  return text ? { kind: 'glyph', text } : null;
}
