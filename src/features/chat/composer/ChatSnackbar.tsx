import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { CloseButton } from '@/ui/buttons/CloseButton';
import { SpokenText } from '@/ui/text/SpokenText';
import { useTextFace } from '@/ui/text/useTextFace';
import { inkBlackAlpha, Spacing, Typography, WoodBrown } from '@/ui/tokens';

/** So far it reaches down behind what follows it. */
const TUCKED = 48;
/** So far its close button stands out at the top. */
const OVERHANG = 10;

interface ChatSnackbarProps {
  title: string;
  /** Something else stands between it and the bar, which it must not show through. */
  standsAlone?: boolean;
  onClose: () => void;
}

/** An error as a tab behind the composer's bar. It stays until it is closed. */
export function ChatSnackbar({ title, standsAlone = false, onClose }: ChatSnackbarProps) {
  const { t } = useTranslation('common');
  const face = useTextFace();
  return (
    <View style={[styles.frame, standsAlone && styles.frameAlone]}>
      <View style={[styles.panel, standsAlone && styles.panelAlone]}>
        <SpokenText role="alert" numberOfLines={2} style={[styles.title, face('700')]}>
          {title}
        </SpokenText>
      </View>
      <CloseButton
        accessibilityLabel={t('buttons.close')}
        size={20}
        color={inkBlackAlpha(0.4)}
        reach={8}
        onPress={onClose}
        style={styles.close}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  // Android takes no touches outside of a parent, so the frame holds the whole button.
  frame: { marginHorizontal: Spacing.md, marginBottom: -TUCKED, paddingTop: OVERHANG },
  panel: {
    paddingTop: Spacing.sm,
    paddingBottom: Spacing.sm + TUCKED,
    paddingHorizontal: Spacing.lg,
    borderRadius: 12,
    borderBottomLeftRadius: 22,
    borderBottomRightRadius: 22,
    backgroundColor: 'rgba(248, 242, 220, 0.92)',
  },
  frameAlone: { marginBottom: Spacing.sm },
  panelAlone: { paddingBottom: Spacing.sm, borderBottomLeftRadius: 12, borderBottomRightRadius: 12 },
  title: { ...Typography.Caption, color: WoodBrown },
  close: { position: 'absolute', top: 0, right: 0 },
});
