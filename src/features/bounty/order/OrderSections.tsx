import { useState } from 'react';
import { ScrollView } from 'react-native';
import type { BountyOrder, DeliveryArtifact } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { BountyAppealSection } from '../appeal/BountyAppealSection';
import { DeliveryArtifactPreviewSheet } from '../artifacts/DeliveryArtifactPreviewSheet';
import { BountyEvidenceSection } from '../claim/BountyEvidenceSection';
import { BountyDetailSection } from '../sections/BountyDetailSection';
import { look } from '../task/look';
import { BountyDeliveryRecordList } from './BountyDeliveryRecordList';
import { BountyOrderInfoSection } from './BountyOrderInfoSection';
import { BountyOrderSummaryCard } from './BountyOrderSummaryCard';
import { useBountyEvidence } from './useBountyEvidence';

export function OrderSections({ order, onCopyOrderId }: { order: BountyOrder; onCopyOrderId: () => void }) {
  const { t } = useTranslation('bounty');
  // The item stays while its sheet slides away.
  const [preview, setPreview] = useState<{ artifact: DeliveryArtifact; isOpen: boolean } | null>(null);
  return (
    <>
      {/* Taps in the appeal's sheet pass through this view, which would spend the first on closing the keyboard. */}
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={look.sections}>
        <BountyOrderSummaryCard order={order} />
        <BountyOrderInfoSection order={order} onCopyOrderId={onCopyOrderId} />
        <BountyDeliveryRecordList
          records={order.deliveryRecords}
          onArtifactPress={(artifact) => setPreview({ artifact, isOpen: true })}
        />
        {order.actorRole === 'provider' && order.taskId ? (
          <ProviderEvidence order={order} taskId={order.taskId} />
        ) : null}
        <BountyAppealSection key={order.id} order={order} />
      </ScrollView>
      <DeliveryArtifactPreviewSheet
        artifact={preview?.artifact ?? null}
        title={t('orders.deliveryArtifactTitle')}
        visible={preview?.isOpen ?? false}
        onClose={() => setPreview(preview && { ...preview, isOpen: false })}
      />
    </>
  );
}

function ProviderEvidence({ order, taskId }: { order: BountyOrder; taskId: string }) {
  const { visible, ...evidence } = useBountyEvidence(order, taskId);
  if (!visible) return null;
  return (
    <BountyDetailSection>
      <BountyEvidenceSection {...evidence} />
    </BountyDetailSection>
  );
}
