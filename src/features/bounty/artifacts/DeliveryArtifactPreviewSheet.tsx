/*
 * Puts the preview of one delivered item into a titled, scrolling sheet, with its kind and
 * duration as the subtitle.
 */
import { ScrollView } from 'react-native';
import type { DeliveryArtifact } from '@/core/records/bounty';
import { TitledSheet } from '../task/TitledSheet';
import { describeArtifact } from './artifactRules';
import { DeliveryArtifactPreview } from './DeliveryArtifactPreview';

interface DeliveryArtifactPreviewSheetProps {
  artifact: DeliveryArtifact | null;
  /** The heading of an item without a title. */
  title: string;
  visible: boolean;
  onClose: () => void;
}

export function DeliveryArtifactPreviewSheet({
  artifact,
  title,
  ...sheet
}: DeliveryArtifactPreviewSheetProps) {
  // Without an artifact there is nothing to head or describe, so no sheet is rendered even while
  // visible is true.
  if (!artifact) return null;
  return (
    <TitledSheet {...sheet} title={artifact.title ?? title} subtitle={describeArtifact(artifact)}>
      <ScrollView>
        <DeliveryArtifactPreview artifact={artifact} />
      </ScrollView>
    </TitledSheet>
  );
}
