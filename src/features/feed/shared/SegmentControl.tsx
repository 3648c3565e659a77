/*
 * Maps a fixed pair of segments to header tabs with translated labels. The selection lives in the
 * parent: a press only reports its key, and the highlight moves once `active` comes back changed.
 */
import { useTranslation } from '@/i18n/i18n';
import { PageHeaderTabs } from '@/ui/headers/PageHeaderTabs';

export type WorldSegment = 'for-you' | 'follow';

export const DEFAULT_WORLD_SEGMENT: WorldSegment = 'for-you';

export const isPublicWorldSegment = (segment: WorldSegment): boolean => segment === 'for-you';

/**
 * `as const` keeps the keys as literals, which lets `onPress` accept them as a `WorldSegment`.
 */
const SEGMENTS = [
  { key: 'for-you', labelKey: 'feed.forYou' },
  { key: 'follow', labelKey: 'feed.following' },
] as const;

interface SegmentControlProps {
  active: WorldSegment;
  onPress: (segment: WorldSegment) => void;
}

export function SegmentControl({ active, onPress }: SegmentControlProps) {
  const { t } = useTranslation('world');
  return (
    <PageHeaderTabs
      segments={SEGMENTS.map(({ key, labelKey }) => ({
        key,
        label: t(labelKey),
        isActive: key === active,
        onPress: () => onPress(key),
      }))}
    />
  );
}
