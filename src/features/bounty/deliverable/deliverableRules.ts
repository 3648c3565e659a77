import { parseServerTimestampMs } from '@/core/format/time';
import type { BountyDeliveryRecord, DeliveryArtifact } from '@/core/records/bounty';
import { buildImagePreviewPath, buildPlayerPath, buildWebViewPath } from '@/navigation/paths';
import { Colors, inkBlackAlpha } from '@/ui/tokens';
import { pictureOf } from '../artifacts/artifactRules';

const SOURCE = 'deliverable-detail';

export interface ShownDelivery {
  record: BountyDeliveryRecord;
  /** "1.0" for the earliest. */
  version: string;
}

/** The record that is asked for, else the latest with something to open, else the latest. */
export function shownDeliveryOf(
  records: readonly BountyDeliveryRecord[],
  recordId: string | undefined,
): ShownDelivery | null {
  const instantOf = ({ createdAt }: BountyDeliveryRecord) => parseServerTimestampMs(createdAt) ?? 0;
  const inTime = [...records].sort((a, b) => instantOf(a) - instantOf(b));
  const record =
    inTime.find(({ id }) => id === recordId) ??
    inTime.findLast(({ artifacts }) => artifacts?.length) ??
    inTime.at(-1);
  return record ? { record, version: `${inTime.indexOf(record) + 1}.0` } : null;
}

/** The viewer of one of a delivery's items. A page opens only over https, or from the app's own media origin. */
export function viewerPathOf(
  artifact: DeliveryArtifact,
  delivered: readonly DeliveryArtifact[],
  mediaOrigin: string,
): string | null {
  const { kind, url, title } = artifact;
  if (kind === 'image') {
    const gallery = delivered.filter((item) => item.kind === 'image' && pictureOf(item)).map(wholePictureOf);
    return buildImagePreviewPath(gallery, {
      index: gallery.indexOf(wholePictureOf(artifact)),
      title,
      from: SOURCE,
    });
  }
  if (kind === 'video' || kind === 'audio') return buildPlayerPath(url, { kind, from: SOURCE });
  return /^https:\/\//i.test(url) || url.startsWith(`${mediaOrigin}/`) ? buildWebViewPath(url, title) : null;
}

/** An empty address would drop out of the gallery and shift the pictures behind it. */
const wholePictureOf = ({ url, thumbnailUrl }: DeliveryArtifact) => url || thumbnailUrl;

export function deliveryStatusColor(status: BountyDeliveryRecord['status']): string {
  if (status === 'submitted' || status === 'approved') return Colors.success;
  if (status === 'revision_requested') return Colors.warning;
  return status === 'rejected' ? Colors.error : inkBlackAlpha(0.3);
}
