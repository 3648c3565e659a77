import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { DeliveryArtifact } from '@/core/records/bounty';
import { CloseButton } from '@/ui/buttons/CloseButton';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, inkBlackAlpha, Spacing } from '@/ui/tokens';
import { look } from '../task/look';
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
  visible,
  onClose,
}: DeliveryArtifactPreviewSheetProps) {
  const text = useTextStyles();
  if (!artifact) return null;
  const heading = artifact.title ?? title;
  return (
    <BottomSheet
      visible={visible}
      label={heading}
      handle="dragsHandle"
      maxHeightShare={0.88}
      onClose={onClose}
      style={styles.sheet}
    >
      <View style={[look.spread, styles.header]}>
        <View style={look.fill}>
          <Text role="heading" numberOfLines={2} style={text.title}>
            {heading}
          </Text>
          <Text numberOfLines={1} style={text.captionQuiet}>
            {describeArtifact(artifact)}
          </Text>
        </View>
        <CloseButton
          accessibilityLabel="Close"
          size={32}
          color={inkBlackAlpha(0.07)}
          crossColor={Colors.text}
          onPress={onClose}
        />
      </View>
      <ScrollView>
        <DeliveryArtifactPreview artifact={artifact} />
      </ScrollView>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({ sheet: { paddingTop: 0 }, header: { marginBottom: Spacing.md } });
