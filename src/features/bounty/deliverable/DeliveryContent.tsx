import { useRouter } from 'expo-router';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { BountyDeliveryRecord, DeliveryArtifact } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { settings } from '@/platform/settings';
import { RemoteImage } from '@/ui/surfaces/RemoteImage';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, Radius, Spacing } from '@/ui/tokens';
import { ArtifactLine } from '../artifacts/ArtifactLine';
import { pictureOf } from '../artifacts/artifactRules';
import { BountyDetailSection } from '../sections/BountyDetailSection';
import { look } from '../task/look';
import { viewerPathOf } from './deliverableRules';

const FADE_IN_MS = 100;

interface DeliveryContentProps {
  record: BountyDeliveryRecord | undefined;
  completionNote: string | null;
}

/** The delivered items, or what was said about a delivery without any. */
export function DeliveryContent({ record, completionNote }: DeliveryContentProps) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  const router = useRouter();
  const artifacts = record?.artifacts ?? [];
  const open = (artifact: DeliveryArtifact) => {
    const path = viewerPathOf(artifact, artifacts, settings.mediaOrigin);
    if (path) router.navigate(path);
  };
  return (
    <BountyDetailSection title={t('orders.deliverable.contentTitle')}>
      {artifacts.map((artifact, position) => (
        <ArtifactCard
          key={`${position}:${artifact.url}`}
          artifact={artifact}
          onPress={() => open(artifact)}
        />
      ))}
      {artifacts.length === 0 ? (
        <View style={look.card}>
          <Text style={text.body}>
            {record?.description?.trim() || completionNote?.trim() || t('orders.deliverable.empty')}
          </Text>
        </View>
      ) : null}
    </BountyDetailSection>
  );
}

function ArtifactCard({ artifact, onPress }: { artifact: DeliveryArtifact; onPress: () => void }) {
  const { t } = useTranslation('bounty');
  const picture = artifact.kind === 'image' ? pictureOf(artifact) : null;
  return (
    <Pressable
      role="button"
      aria-label={artifact.title || t(`orders.deliverable.kinds.${artifact.kind}`)}
      onPress={onPress}
      style={({ pressed }) => [look.card, styles.card, pressed && look.pressed]}
    >
      {picture ? (
        <RemoteImage
          aria-hidden
          url={picture}
          cachePolicy="disk"
          transition={FADE_IN_MS}
          style={styles.picture}
        />
      ) : (
        <ArtifactLine artifact={artifact} numberOfLines={2} />
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: { padding: Spacing.md },
  picture: { width: '100%', aspectRatio: 1, borderRadius: Radius.image, backgroundColor: Colors.borderLight },
});
