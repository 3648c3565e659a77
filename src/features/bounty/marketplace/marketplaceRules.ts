import { toHttpUrl } from '@/core/format/httpUrl';
import type { BountyTask } from '@/core/records/bounty';
import { snapToAllowedAspect, TALL_ASPECT } from '@/ui/surfaces/tileAspect';
import { LOCAL_TYPE_ICONS, type ALL_TYPES_ICON } from '../task/pictures';

export const snapPreviewAspect = (width: number, height: number): number =>
  width > 0 && height > 0 ? snapToAllowedAspect(width / height) : TALL_ASPECT;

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
