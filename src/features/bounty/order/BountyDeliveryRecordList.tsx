import { Pressable, Text, View } from 'react-native';
import type { BountyDeliveryRecord, DeliveryArtifact } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { useTitleLines } from '@/ui/text/useTitleLines';
import { ArtifactLine } from '../artifacts/ArtifactLine';
import { pictureOf } from '../artifacts/artifactRules';
import { BountyDetailSection } from '../sections/BountyDetailSection';
import { look } from '../task/look';
import { Tag } from '../task/Tag';

interface BountyDeliveryRecordListProps {
  records: readonly BountyDeliveryRecord[];
  onArtifactPress: (artifact: DeliveryArtifact) => void;
}

export function BountyDeliveryRecordList({ records, onArtifactPress }: BountyDeliveryRecordListProps) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  return (
    <BountyDetailSection title={t('orders.deliveryTitle')}>
      {records.map((record) => (
        <DeliveryRecordCard key={record.id} record={record} onArtifactPress={onArtifactPress} />
      ))}
      {records.length === 0 ? (
        <View style={look.card}>
          <Text style={text.bodyQuiet}>{t('orders.deliveryEmpty')}</Text>
        </View>
      ) : null}
    </BountyDetailSection>
  );
}

interface DeliveryRecordCardProps extends Pick<BountyDeliveryRecordListProps, 'onArtifactPress'> {
  record: BountyDeliveryRecord;
}

function DeliveryRecordCard({ record, onArtifactPress }: DeliveryRecordCardProps) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  const titleLines = useTitleLines();
  const first = record.artifacts?.[0];
  const words = (
    <View style={look.stack}>
      <View style={look.spread}>
        <Text numberOfLines={titleLines} style={[text.bodyStrong, look.fill]}>
          {record.title}
        </Text>
        <Tag label={t(`orders.deliveryStatus.${record.status}`)} />
      </View>
      {record.description ? (
        <Text numberOfLines={3} style={text.bodyQuiet}>
          {record.description}
        </Text>
      ) : null}
    </View>
  );
  if (!first) return <View style={look.card}>{words}</View>;
  return (
    <Pressable
      role="button"
      onPress={() => onArtifactPress(first)}
      style={({ pressed }) => [look.card, pressed && look.pressed]}
    >
      {words}
      <ArtifactLine artifact={first} picture={pictureOf(first)} numberOfLines={1} />
    </Pressable>
  );
}
