/*
 * Turns loosely typed fields of published content into values ready for display: a bounded list of
 * image URLs, a known family and a readable label. The label table also defines which families are
 * known, so an entry added there widens the type, the check and the labels together.
 */
import { capitalize } from '@/core/format/text';
import type { Url } from '@/core/records/shared';

export const MAX_TEXT_IMAGE_ITEMS = 16;

const FAMILY_LABELS = {
  text: 'Text',
  text_image: 'Image Story',
  video: 'Video',
  audio: 'Audio',
  interactive: 'Playable',
  recommend_agent_room_list: 'Agent Rooms',
  poll: 'Poll',
} as const;

export type KnownFamily = keyof typeof FAMILY_LABELS;

/**
 * Looks at own keys only: with `in`, a family called 'toString' would pass as known through the
 * prototype.
 */
const isKnownFamily = (family: string): family is KnownFamily => Object.hasOwn(FAMILY_LABELS, family);

/**
 * Blank URLs go before the cut, so they take up none of the sixteen places.
 */
export const normalizePublishedImageUrls = (urls?: readonly Url[] | null): Url[] =>
  (urls ?? []).filter((url) => url.trim()).slice(0, MAX_TEXT_IMAGE_ITEMS);

/** A family that this version doesn't know is shown as text. */
export function resolvePublishedPresentationFamily(
  value?: string | { presentationFamily?: string | null } | null,
): KnownFamily {
  const family = (typeof value === 'string' ? value : value?.presentationFamily) ?? '';
  return isKnownFamily(family) ? family : 'text';
}

export function formatPresentationFamilyLabel(family?: string | null): string {
  if (!family) return FAMILY_LABELS.text;
  if (isKnownFamily(family)) return FAMILY_LABELS[family];
  // An unknown family still gets a label of its own: 'live_photo-set' is split into three words,
  // and `filter` drops the empty pieces that a leading or trailing separator leaves.
  return family
    .split(/[\s_-]+/)
    .filter(Boolean)
    .map(capitalize)
    .join(' ');
}
