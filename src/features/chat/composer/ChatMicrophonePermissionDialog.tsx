import { StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { openSystemSettings } from '@/navigation/links/openDeeplink';
import { PillButton } from '@/ui/buttons/PillButton';
import { ScreenModal } from '@/ui/sheets/ScreenModal';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, Radius, Spacing } from '@/ui/tokens';

/** Once the microphone has been refused, only the system's settings can allow it. */
export function ChatMicrophonePermissionDialog({
  visible,
  onClose,
}: {
  visible: boolean;
  onClose: () => void;
}) {
  const { t } = useTranslation('chat');
  const text = useTextStyles();
  const title = t('chat.voice.permission.title');
  const openSettings = () => {
    onClose();
    openSystemSettings().catch(() => undefined);
  };
  return (
    <ScreenModal visible={visible} label={title} onClose={onClose}>
      <View style={styles.backdrop}>
        <View role="alertdialog" aria-label={title} style={styles.card}>
          <Text role="heading" style={text.title}>
            {title}
          </Text>
          <Text style={text.bodyQuiet}>{t('chat.voice.permission.body')}</Text>
          <View style={styles.buttons}>
            <PillButton
              label={t('common:buttons.cancel')}
              tone="light"
              onPress={onClose}
              style={styles.half}
            />
            <PillButton
              label={t('chat.voice.permission.openSettings')}
              onPress={openSettings}
              style={styles.half}
            />
          </View>
        </View>
      </View>
    </ScreenModal>
  );
}

const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: Spacing.xxl,
    backgroundColor: 'rgba(0, 0, 0, 0.32)',
  },
  card: {
    width: '100%',
    maxWidth: 340,
    gap: Spacing.md,
    padding: Spacing.xl,
    borderRadius: Radius.buttonLg,
    backgroundColor: Colors.cardBackground,
  },
  buttons: { flexDirection: 'row', gap: Spacing.md, marginTop: Spacing.xs },
  half: { flex: 1 },
});
